#pragma once
#include "control/LayerEx.h"
#include "control/lists/ScrollViewCell.h"
#include "gameUI/pet/stance/ArmourRules.h"

// Strengthens the armour of a fighting position, a piece and a step at a time.
class PetArmourPage : public LayerEx {
public:
	static constexpr int kTag = -2; // in PetStanceLayer
	static PetArmourPage* create();
	bool init() override;

	void UpdatePetKaiJiaLayer();
	void UpdateJieStoneNum(); // what the next step takes, after a change of the bag

private:
	const ArmourSet& Pieces() const;
	const PetKaiJiaInfo& Piece() const { return Pieces()[m_piece]; }
	std::optional<ArmourStep> NextStep() const; // none at the top rank
	void LoadPetList();
	void SetTaoZhuangBtn();
	void UpdateDescShowInfo();
	void ShowValue(engine::Label* label, const engine::Node* powerPlace, int tag, int plusTag, std::optional<int> value);

	void OnTouchPetList(int position, int);
	void ChoosePiece(int button);
	void ShowMaterialInfo();
	void ShowAutoUseInfo();
	void ToggleAutoUse();
	void Strengthen();
	void ShowSetBonus();
	void ShowOverview();

	WIDGET(Menu, m_kaijiaMenu);
	WIDGETS(Sprite, m_Sprite, 4); // frames of the pieces
	WIDGET(Sprite, m_Sprite9); // of the chosen one
	WIDGET(Sprite, m_Sprite10); // and its picture
	WIDGET(Label, m_cailiaoLab);
	WIDGET(Label, m_shuzhiLabel1);
	WIDGET(Label, m_moneyLabel);
	WIDGET(Label, m_Label1); // level now
	WIDGET(Label, m_Label2); // and after the step
	WIDGET(Label, m_valueLabel1); // attribute, likewise
	WIDGET(Label, m_valueLabel3);
	WIDGET(Sprite, m_zhandouliSprite1);
	WIDGET(Sprite, m_zhandouliSprite2);
	engine::RefPtr<ScrollViewCell> m_list;
	int m_position = 0, m_piece = 0;
	bool m_autoUse = false;
};
