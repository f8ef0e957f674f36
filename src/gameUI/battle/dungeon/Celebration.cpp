/*
 * Fits the common parts of a victory panel to its layout: the shine, the share and close buttons
 * and the award slots.
 */
#include "gameUI/battle/dungeon/Celebration.h"
#include "boot/device/gameShareShowLayer.h"
#include "boot/update/qov_Download.h"
#include "control/kit/Once.h"
#include "world/UrvaAnim.h"

using namespace engine;

namespace Celebration {

void AddShine(Node* root) { AddLoop(root, "UI/titlesunshine", {480, 400, Anchor::kBottomLeft, -1, kShineTag})->setScale(2.5f); }

void FitShareButton(Node* root, const Menu* menu) {
	constexpr int kShareCaption = 1, kCloseCaption = 2; // in the root
	Node* share = menu->item(kShare);
	if (!share || qov_Download::IsBrelmOfficial()) return;
	share->setVisible(false);
	if (Node* caption = root->childByTag(kShareCaption)) caption->setVisible(false);
	// This is button 102, the second slot; the close button and its caption both take over its x.
	const Node* middle = menu->item(kFirstSlot + 1);
	for (Node* node : {menu->childByTag(kClose), root->childByTag(kCloseCaption)})
		if (node && middle) SetX(node, middle->position().x);
}

void OfferToShare(Node* panel, int moment) {
	if (Node* offer = gameShareShowLayer::create(moment)) panel->addChild(offer, 100);
}

// Award 3 would land on 101 + 3 = 104, which is the share button, so it gets null.
Node* AwardSlot(const Menu* menu, int award) { return kFirstSlot + award == kShare ? nullptr : menu->item(kFirstSlot + award); }

}
