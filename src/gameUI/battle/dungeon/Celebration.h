#pragma once
#include "engine/Menu.h"

// What the panels after a victory share. Their layouts have the same buttons: close, slots for awards, and share among these.
namespace Celebration {

enum {
	kClose = 100,
	kFirstSlot = 101,
	kShare = 104
};

void AddShine(engine::Node* root); // behind the title; it is the root's child kShineTag
constexpr int kShineTag = -300;

// Only the official editions share. In the others, the close button takes the middle.
void FitShareButton(engine::Node* root, const engine::Menu* menu);
void OfferToShare(engine::Node* panel, int moment);

engine::Node* AwardSlot(const engine::Menu* menu, int award); // counted from 0; null where the layout has none

}
