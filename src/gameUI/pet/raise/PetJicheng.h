#pragma once
#include "engine/NineSlice.h"
#include "gameUI/pet/raise/PetPairPage.h"

class qov_Stream;

// Inheritance: the sub pet passes its strength on to the main pet.
class PetJicheng : public PetPairPage {
public:
	static PetJicheng* create();
	bool init() override;
	static bool isFuPetStrong(const PetData& pet, const PetData& other); // the other one is better in nothing

	// Behind the operation.
	void DealJiChengInfo(qov_Stream& body);
	void DealCheckZhuPetInfo(qov_Stream& body);

private:
	enum Side {
		kSub,
		kMain
	};
	using Positions = std::pair<int, int>; // of the main and the sub pet

	void updataUiInfo() override;
	void ShowSide(Side side, const PetData* pet);
	void ShowFigures(Side side, const PetData* pet, const PetData* before);
	engine::Label* Line(Side side, int line) const;
	Positions Chosen() const;

	bool MayPair(const PetData& main, const PetData& sub, bool isMainNew) const override;
	void OnPaired() override;
	void touchEnded(const engine::Touch& touch) override;
	void Inherit();
	void ShowHelp();
	void ToggleOption();
	void ShowItem();

	WIDGET(Menu, m_jichengMenu);
	WIDGET(Label, m_jichengLabel);
	WIDGETS(NineSlice, m_headSprite, 2); // these by Side
	WIDGETS(Label, m_nameLabel, 2);
	WIDGETS(Label, m_desLabel, 2); // what to do while it is empty
	WIDGETS(Sprite, m_starSprite, 6);
	WIDGET(Label, deslab0); // seven lines of each side
	WIDGETS(Label, deslab, 13);
	int m_option = 0; // goes with a preview's request
	Positions m_sent{-1, -1}; // by the time of the reply the sub pet may have left
};
