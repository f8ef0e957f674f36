#pragma once
#include "control/LayerEx.h"
#include "data/records/Hero.h"
#include "engine/Label.h"
#include "engine/Menu.h"
#include "engine/Sprite.h"

// What the hero wears, around his figure, and the buttons for all that adds to it (HeroEquipPagePanels.cpp).
// It takes no touch but those of its buttons.
class HeroEquipPage : public LayerEx {
public:
	static constexpr int kTag = -2; // in HeroStatePage
	enum ButtonTag {
		kFirstSlot = 200, // the icons have their slots' tags
		kRing = 209,
		kMedals = 300,
		kSet,
		kSpiritCore,
		kToSpiritCore,
		kToMarriage,
		kShape,
		kEndShape,
		kShare,
		kAscendedLook
	};

	static HeroEquipPage* create();
	static HeroEquipPage* Find(); // null unless the hero window shows it
	bool init() override;

	void ReLoadData(const HeroData& hero);
	void UpdateData(const HeroData& hero); // many in a row draw once
	void setShapeState(int state);
	void updateFsModel();
	void ShowTransformTips(int shapeId, int seconds);

private:
	void DelayUpdateData();
	void ShowGear();
	void ShowFigure();
	void LookAtSlot(engine::Node* button);
	void OpenMedals();
	void Share();
	void SwitchAscendedLook();

	void ShowRingPanel();
	void ShowSetPanel();
	void ShowSpiritCorePanel();
	void ShowShapeTime(LayerEx* panel, int seconds);
	void ClosePanel();
	void ToSpiritCore();
	void ToMarriage();
	void AskForShape();
	void SwitchShape();
	void AskToEndShape();
	void EndShape();

	WIDGET(Menu, m_equipMenu);
	WIDGET(Menu, m_medalMenu);
	WIDGET(Label, m_nameLabel);
	WIDGET(Sprite, m_bkgSprite0); // what an empty slot shows
	WIDGETS(Sprite, m_bkgSprite, 8); // of the other slots

	HeroData m_hero;
	std::string m_shapeName; // once its panel was shown
};
