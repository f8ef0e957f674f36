// The people who belong to no feature.
#include "sample/server/Npcs.h"
#include "sample/server/World.h"

namespace sample {

static constexpr int kVillage = 1, kLake = 54;

// The lambda keeps the bare pointer, not a copy of the text, so the answer has to outlive
// kVillagers; string literals do.
static Choice Asks(const char* question, const char* answer) {
	return {question, [answer](Hero& hero) { Say(hero, answer); }};
}

static Choice Travels(const char* text, int scene) {
	return {text, [scene](Hero& hero) { MoveToScene(hero, scene); }};
}

// Ids begin with the number of the scene: 201 stands in scene 2, 541 in scene 54. Ferrywoman Lan
// has two entries, one at each end of her crossing, and each one travels to the other's scene. A
// choice with text alone, such as "Thank you.", has no action of its own.
static const Npcs kVillagers{
	{101, kVillage, 1120, 660, 1, "Elder Song", "Welcome to Willow village! 欢迎！\nTap the ground to walk.\nThe gate in the east leads to the bamboo path.",
		{Asks("What is there to see?", "The well, the old willow, and the quarry behind the bamboo.\nMind the foxes."), {"Thank you."}}},
	{102, kVillage, 1500, 900, 2, "Smith Tie", "My hammer is hot. Come back when you have some ore.", {{"I will."}}},
	{103, kVillage, 1700, 560, 3, "Ferrywoman Lan", "Lotus lake is at its best today. Shall I take you there?", {Travels("Yes, please.", kLake), {"Another time."}}},
	{201, 2, 900, 700, 2, "Hunter Mu", "Be quiet, or you will scare them all away.", {{"(Nod)"}}},
	{301, 3, 900, 640, 1, "Mason Gu", "Nobody has cut a stone here for thirty years.", {Asks("Why not?", "The last one talked back."), {"I see."}}},
	{541, kLake, 910, 650, 3, "Ferrywoman Lan", "Back to the village?", {Travels("Yes, please.", kVillage), {"Not yet."}}},
};

}
