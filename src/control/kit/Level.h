#pragma once
#include <string>

// What keeps a feature closed: a text "level|message", or a level of its own with the message alone.
//   constexpr Gate kRefineGate{22605}, kSpiritCoreGate{15834, 35};
struct Gate {
	int text = 0; // 0: always open
	int level = 0;
};

bool IsOpen(Gate gate); // to the player
bool IsOpen(Gate gate, int level);
// The same, and a closed one shows its message as a tip:
//   if (Passes(kTeamGate)) OpenWindow<TeamLayer>();
bool Passes(Gate gate);

// Beyond this level heroes and pets have ascended, and count from 1 again.
constexpr int kLastMortalLevel = 120;
std::string LevelNumber(int level); // "35", or "Ascended 1" for 121
std::string LevelText(int level); // the same as "Lv.35"
