#pragma once
#include <vector>

struct PetData;
struct PItem;

// Which skills a pet can learn.

int OpenSkillSlots(const PetData& pet); // its own four included

// No page uses these two.
int GetCanLearnSkillNum(int quality);
int ColorIdx(int index);

enum BookUse {
	kBookReplaces = 0,
	kBookFills = 1 // an empty slot
};
// Slots of the bag, one for each book that teaches the pet something new. Filling looks at so many of the pet's slots.
std::vector<int> UsableBooks(const std::vector<PItem>& bag, const PetData& pet, int use, int slots);

// For the hint: its last open slot is empty, and the hero can pay for raising a skill of that level.
bool canPetLevelUpSkill(const PetData& pet, int level);
