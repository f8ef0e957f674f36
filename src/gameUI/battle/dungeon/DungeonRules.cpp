/*
 * Decides from the records and levels passed in which buttons work, why a sweep or an entry is
 * refused, and whether a pet dungeon's card has a dot. Nothing is kept between calls. The refusals
 * are tested in order and the first that applies is returned, so the order decides which text the
 * player reads.
 */
#include "gameUI/battle/dungeon/DungeonRules.h"
#include "data/Texts.h"

namespace DungeonRules {

enum {
	kTextClearItFirst = 14203,
	kTextNotOpen = 14206,
	kTextNoRoundsLeft = 14212,
	kTextNeverSwept = 14223,
	kTextNoPetRoundsLeft = 14224,
	kTextNoPetSweeping = 14225,
	kTextLocked = 18201,
	kTextNothingLeft = 28255
};
constexpr int kMaterialLevel = 70, kSweepButtonLevel = 35;

CardButtons ButtonsOf(int card, const CopyInfo* dungeon, int heroLevel) {
	CardButtons buttons;
	buttons.showsSweep = card != kMaterialCard;
	if (!dungeon) return buttons;
	buttons.canEnter = card != kMaterialCard || heroLevel >= kMaterialLevel;
	buttons.canPressSweep = buttons.showsSweep;
	// The button can be pressed before it is lit: with a sweepLevel of 40, a hero of level 38 sees
	// it unlit but can still press it.
	buttons.isSweepLit = buttons.showsSweep && heroLevel >= kSweepButtonLevel && heroLevel >= dungeon->sweepLevel;
	return buttons;
}

int SweepRefusal(const CopyInfo& dungeon, int heroLevel, int sweepLevel) {
	if (dungeon.grade == 0) return kTextNotOpen;
	if (!dungeon.canSweep) return heroLevel < sweepLevel ? kTextSweepLevel : kTextClearItFirst;
	return RoundsLeft(dungeon) < 1 ? kTextNoRoundsLeft : 0;
}

bool IsSweepable(const MineInfo& dungeon) { return dungeon.id < 3; }

int PetSweepRefusal(const MineInfo& dungeon, bool anyHasRounds) {
	if (!anyHasRounds) return kTextNoPetSweeping;
	if (!IsSweepable(dungeon)) return kTextNeverSwept;
	return RoundsLeft(dungeon) < 1 ? kTextNoPetRoundsLeft : 0;
}

int PetEnterRefusal(const MineInfo& dungeon) { return dungeon.isLocked ? kTextLocked : 0; }

bool HasDot(int card, const MineInfo& dungeon, const Means& means) {
	constexpr int kCoinsForDot = 7500;
	if (dungeon.isLocked) return false;
	// A redDot other than 255 overrules the rules below: 0 means no dot, whatever the player owns.
	if (dungeon.redDot != kDotByRule) return dungeon.redDot != 0;
	switch (card) {
	case 0: return dungeon.detail2 != Str(kTextNothingLeft);
	case 1: return means.coins > kCoinsForDot;
	case 2: return means.tickets > 0;
	case 3: return means.listValue > 0;
	// Card 4 has a dot whenever it isn't locked, and later cards have none by rule.
	default: return card == 4;
	}
}

}
