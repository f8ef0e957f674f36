#pragma once
#include "control/kit/Level.h"
#include <cstdint>

// The ways to grow stronger that the game looks for by itself.
namespace Improvement {

enum Kind {
	kRaiseSkill,
	kLearnSkill, // scripts find these
	kUpgradeEquip,
	kInlayEquip,
	kStrengthenEquip,
	kSpiritCore,
	kPetForm,
	kLearnPetSkill,
	kRaisePetSkill,
	kPetArmour,
	kAdvanceMount,
	kStrengthenMount,
	kPetLevel,
	kMedal,
	kFightingPet,
	kEvolvePet,
	kKinds
};

// What a check has found: a place in the list that it walked, or just 1.
constexpr int kNothing = -1;
constexpr int kNoText = 0;

struct Row {
	int slot; // where CheckImproveMgr keeps what was found
	Gate gate;
	int (*check)(int foundBefore); // looks at the stores; null: others report this kind, or nobody
	int text; // without one it is neither listed nor lights the menu's button
	void (*open)(int found);
};
const Row& RowOf(Kind kind);

int FindMedal();
bool CanPaySkill(int potential, int money, int heroLevel);

}
