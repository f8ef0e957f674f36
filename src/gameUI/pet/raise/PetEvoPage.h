#pragma once
#include "control/kit/Items.h"
#include "engine/NineSlice.h"
#include "gameUI/pet/raise/PetFood.h"
#include "gameUI/pet/window/PetListPage.h"

// Evolution: the selected pet eats pills and other pets, and a full bar brings its next star or quality.
class PetEvoPage : public PetListPage {
public:
	static constexpr int kTag = -3; // in the pet window
	static PetEvoPage* create();
	bool init() override;

	void LoadPetList() override;
	void UpdateEvoPillNum(); // the materials, after a change of the bag

	// ---- Replies
	void SetNextPower(int64_t power);
	void ClearEatenPetList() { m_food = {}; } // it has eaten
	void OnEatPetLoseCallBack(); // it hasn't

private:
	void OnTouchPetList(int row) override;
	void UpdateStateInfo();
	void ShowNextStep(const PetData& pet);
	void ShowFood();
	void ShowExp();
	void ExpBarUpdate();
	void ShowBars(float now, float preview);

	void ShowHelp();
	void AddSinglePet(int button);
	void PetSelCallBack(int item, const PetData& pet);
	void AddMultiplePet();
	void DealEvoPet();
	void ShowEssence();
	const PetData* Eater() const; // the selected pet; null and a tip when it has finished

	WIDGET(Menu, m_jinhuaMenu);
	WIDGET(Label, m_Label3); // what the food adds
	WIDGET(Label, m_Label4); // experience
	WIDGET(Label, m_Label9); // and how much is needed
	WIDGET(Label, m_Label5); // quality now
	WIDGET(Label, m_Label6); // and afterwards
	WIDGETS(Label, m_shuziLabel, 2); // power, likewise
	WIDGETS(NineSlice, m_headSprite, 2);
	WIDGET(Sprite, m_Sprite1); // the bar with the food
	WIDGET(Sprite, m_Sprite2); // and without
	WIDGETS(Sprite, m_starSprite, 6); // they blink
	WIDGETS(Sprite, m_anSprite, 6);
	WIDGETS(Sprite, m_jiaSprite, PetFood::kMostPlaces);
	engine::RefPtr<engine::Sprite> m_barEnd;
	float m_barWidth = 0;
	float m_shownRatio = 0, m_previewRatio = 0;

	PetFood m_food;
	int m_place = 0; // that the open popup picks for
	bool m_animates = false; // from a request to the next refresh
};
