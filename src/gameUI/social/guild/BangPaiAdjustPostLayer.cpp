/*
 * Lets the user choose one of three guild posts. The caller sets the callback and then calls
 * LoadData, which hides the posts that aren't offered and ticks the present one. A tap only moves
 * the tick; Confirm reports the row and closes the layer.
 */
#include "gameUI/social/guild/BangPaiAdjustPostLayer.h"
#include "control/kit/Place.h"
#include "net/social/Guild.h"

using namespace engine;

namespace {

constexpr int kRows = 3;
constexpr float kRowHeight = 60;
constexpr int kPanel = 0;
constexpr int kFirstButton = 101, kFirstName = 11, kFirstStripe = 21; // of the rows

}

BangPaiAdjustPostLayer* BangPaiAdjustPostLayer::create() { return Create<BangPaiAdjustPostLayer>(); }

bool BangPaiAdjustPostLayer::init() {
	static const Button<BangPaiAdjustPostLayer> kButtons[] = {
		{100, &BangPaiAdjustPostLayer::CloseWindow},
		{kFirstButton, kFirstButton + kRows - 1, &BangPaiAdjustPostLayer::OnRow},
		{104, &BangPaiAdjustPostLayer::Confirm},
	};
	SetButtons("touchShezhiMenu", kButtons);
	return InitWindow("ccb/bangpai_tiaozhengzhiwei.ccbi");
}

void BangPaiAdjustPostLayer::LoadData(int post, int firstOffered) {
	Node* panel = Child<Node>(kPanel);
	// Makes up for the hidden rows: if post 3 is the first offered, one row is hidden and the
	// panel moves by 60. The shift is added to the present position, so a second call would move
	// it further.
	panel->setPosition(panel->position() + Point{0, kRowHeight * float(firstOffered - GuildPost::kDeputy)});
	// Stays hidden if no row matches the post.
	m_OKSprite->setVisible(false);
	for (int row = 0; row < kRows; ++row) {
		const bool isOffered = GuildPost::kDeputy + row >= firstOffered;
		Item(kFirstButton + row)->setVisible(isOffered);
		for (int first : {kFirstName, kFirstStripe})
			if (Node* part = panel->childByTag(first + row)) part->setVisible(isOffered);
		if (GuildPost::kDeputy + row == post) Tick(row);
	}
}

void BangPaiAdjustPostLayer::Tick(int row) {
	m_row = row;
	MenuItem* button = Item(kFirstButton + row);
	if (!m_OKSprite) return;
	// A node has one parent at a time, so the tick must leave its old button before it goes to the
	// new one.
	m_OKSprite->removeFromParent();
	Put<Node>(button, m_OKSprite, {Middle(button), Anchor::kCentre, 10, 200})->setVisible(true);
}

void BangPaiAdjustPostLayer::OnRow(int button) {
	PlayClick();
	Tick(button - kFirstButton);
}

void BangPaiAdjustPostLayer::Confirm() {
	// The callback gets the row, 0 to 2, and not the post. The layer is removed only after it.
	m_chosen(m_row);
	removeFromParent();
}
