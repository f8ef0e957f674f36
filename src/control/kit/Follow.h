#pragma once
#include "engine/Callback.h"
#include <cstdint>
#include <functional>

namespace engine {
class Label;
class Node;
}

// What is the player's own, by what the server tells of it.
namespace Own {
enum {
	kValues = 1, // money, points, level, VIP level, attributes
	kItems = 2, // of the bag
	kGuild = 4,
	kFriends = 8,
	kSteps = 16 // by which his skills, his gear and his pets' armour have grown, as a repeated login tells them anew
};
}

// Shows something of that: now, and again when it has changed, as long as the page lives. Several changes in a frame are shown
// once; while the page is off the stage it hears nothing.
//   Follow(Own::kValues | Own::kGuild, {this, &HeroStatePage::UpdateState});
void Follow(int what, const engine::Callback<>& show);

// The same for a part of a page, such as a row. A node follows one thing at a time. What the function uses must live as long as it.
//   Follow(Own::kItems, row, [=] { count->setText(std::to_string(CountInBag(gem))); });
void Follow(int what, engine::Node* node, std::function<void()> show);

// A balance in digits: ShowBalance(myMoney, Ingots);
void ShowBalance(engine::Label* label, int64_t (*balance)());

// Said by the handlers that store what the server tells.
void OwnChanged(int what);
void ShowChanges(); // the scene's, after a frame's messages
