#pragma once
#include "gameUI/pet/window/PetListPage.h"
#include <array>

// A list of pets beside the field on which five of them stand with the hero: the formation, and the tournament's line-up.
class PetFieldPage : public PetListPage {
public:
	static constexpr int kTag = -8; // in its window
	static constexpr int kSlots = 5;
	using Slots = std::array<PetRef, kSlots>;

protected:
	enum {
		kSwitchButton = 111,
		kRefineButton = 112,
		kArmourButton = 113,
		kInheritButton = 114
	};
	enum LayoutChild {
		kSecondFormationMark = 8,
		kFirstFormationMark = 9,
		kFormationName = 20,
		kRefineCaption = 21,
		kInheritCaption = 25
	};
	static constexpr int kLowestQuality = 2;

	bool InitField(); // after the buttons' table
	void ShowSlots(const Slots& slots);
	const PetData* PetInSlot(int slot) const { return m_shown[size_t(slot)].pet.Get(); } // the one that is seen there; null
	virtual void OnTouchSlot(int slot) = 0;

private:
	struct Shown {
		PetRef pet;
		int kind = 0, quality = 0; // of its model
	};
	template <class T = engine::Node> T* OfSlot(int group, int number) const;
	void ShowSlotNumbers();
	void ShowSpiritBeast();
	void ShowHero();
	void ShowSlot(int slot, const PetData* pet);
	void touchEnded(const engine::Touch& touch) override;

	WIDGET(Menu, m_menu);
	std::array<Shown, kSlots> m_shown;
};
