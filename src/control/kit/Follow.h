#pragma once
#include "engine/Callback.h"
#include <cstdint>

namespace engine {
class Label;
}

// What is the player's own, by the messages that change it.
namespace Mine {
enum {
	kValues = 1, // money, points, level, attributes
	kItems = 2, // of the bag
	kPets = 4,
	kGuild = 8,
	kFriends = 16
};
}

// Whoever shows something of that says so where he shows it. The function shows it anew when it has changed: once for all the
// messages of a frame, and only while its page is on the screen. To say it again changes nothing.
//   Follow(Mine::kValues | Mine::kItems, {this, &PetEvoPage::ShowCost});
void Follow(int what, const engine::Callback<>& show);

// The same for a label that shows a balance in digits, from now on and in place of another one.
//   ShowBalance(myMoney, Ingots);
void ShowBalance(engine::Label* label, int64_t (*balance)());

// Said by the handlers that store it.
void MineChanged(int what);
void ShowChanges(); // the scene's, after a frame's messages
