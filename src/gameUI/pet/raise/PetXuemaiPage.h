#pragma once
#include "gameUI/pet/window/PetListPage.h"

// Bloodlines: one for each of a pet's own skills. Each strengthening is a step, and a full level raises the skill and its bonus.
class PetXuemaiPage : public PetListPage {
public:
	static constexpr int kTag = -4; // in the pet window
	static PetXuemaiPage* create();
	bool init() override;

	void LoadPetList() override;
	void OnRefused() { m_hasGrown = false; }

private:
	void OnTouchPetList(int row) override;
	void StartOver();
	void UpdateLayerInfo();
	void ShowNobody();
	void UpdateSkillInfo(const PetData& pet);
	void UpdateMeterialNum(const PetData& pet);
	void ShowProgress(const PetData& pet);
	void OnExpUpdate();

	void ChooseBloodline(int button);
	void ShowItem(int button);
	void Strengthen();

	WIDGET(Menu, xuemaiMenu);
	int m_bloodline = 0;
	bool m_hasGrown = false; // the next drawing moves the bar
	float m_shownRatio = 0, m_targetRatio = 0;
};
