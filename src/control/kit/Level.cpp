/*
 * Compares a level with what a gate demands, and writes levels as text. Passes goes through the
 * one-argument IsOpen, which takes the player's level, and shows a tip only on refusal.
 */
#include "control/kit/Level.h"
#include "control/Page.h"
#include "data/Texts.h"
#include "data/stores/CHero.h"
#include "data/tables/DataConsts.h"

constexpr int kTextAscendedLevelLine = 28297; // a text and a number

bool IsOpen(Gate gate) { return IsOpen(gate, MyHero().level); }

bool IsOpen(Gate gate, int level) {
	if (!gate.text) return true;
	return level >= (gate.level ? gate.level : DataConsts::GetLimitLevel(Str(gate.text)));
}

bool Passes(Gate gate) {
	if (IsOpen(gate)) return true;
	Tip(gate.level ? Str(gate.text) : DataConsts::GetLimitedMsg_Lua(Str(gate.text), MyHero().level));
	return false;
}

std::string LevelNumber(int level) {
	// 120 still prints as "120"; 121 is the first to get the prefix, and prints 1 after it.
	return level > kLastMortalLevel ? Str(kTextAscendedLevel) + std::to_string(level - kLastMortalLevel) : std::to_string(level);
}

std::string LevelText(int level) {
	return level > kLastMortalLevel ? Str(kTextAscendedLevelLine, Str(kTextAscendedLevel), level - kLastMortalLevel) : Str(kTextLevel, level);
}
