#pragma once
#include "gameUI/pet/window/PetListPage.h"
#include "gameUI/pet/window/PetLook.h"

// All about the selected pet, and the way to its level, its awakening and the catalogue.
class PetStatePage : public PetListPage {
public:
	static constexpr int kTag = -2; // in the pet window
	static PetStatePage* create();
	bool init() override;
	static std::string GetLogoNameByQuality(int qualityIndex, int typeIndex) { return PetLogo(qualityIndex + 1, typeIndex + 1); }

	void LoadPetList() override;
	void showPetInfo(bool isShown); // it makes way for the awakening

private:
	void OnTouchPetList(int row) override;
	void UpdateStateInfo();
	void ShowValues(const PetData& pet);
	void ShowButtons(const PetData& pet);
	void ShowIllusion(const PetData& pet);

	void OnTouchStateMenu(int button);
	void OpenUpgrade(const PetData& pet);
	void OpenAwakening(const PetData& pet);
	void AskText(int mode, const PetData& pet);
	void OnEditBoxReturn(int mode, const std::string& text);

	WIDGET(Menu, m_stateMenu);
	WIDGETS(Label, m_Label, 6); // the level, then five values
	WIDGET(Label, m_Label9); // name
	WIDGET(Label, m_Label10); // aptitude
	WIDGET(Label, m_LabLevUp);
	WIDGETS(Sprite, m_starSprite, 3);
	WIDGET(Sprite, m_yanseSprite);
	WIDGET(Sprite, m_zhandouliSprite);
	WIDGET(Label, m_petmaneSprite); // name of its illusion
	WIDGETS(Label, m_jinengLabel, 4);
	WIDGET(Label, m_btnLabel1);
	PetRef m_asked; // whose name or password is being typed
	float m_shareY = 0;
};
