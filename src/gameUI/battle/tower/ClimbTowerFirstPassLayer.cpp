/*
 * Shows a floor of the tower and up to three awards for it, with one button to share and the
 * others to close. init only lays out the window; ShowAwardInfo has to follow it, once the tower
 * store holds the floor and its awards.
 */
#include "gameUI/battle/tower/ClimbTowerFirstPassLayer.h"
#include "boot/device/gameShareShowLayer.h"
#include "control/kit/Digits.h"
#include "control/kit/Items.h"
#include "data/stores/CClimbTower.h"
#include "gameUI/battle/dungeon/Celebration.h"
#include <climits>

using namespace engine;

constexpr int kFloorDigits = 12;
constexpr int kIconTag = 1; // in its slot

ClimbTowerFirstPassLayer* ClimbTowerFirstPassLayer::create() { return Create<ClimbTowerFirstPassLayer>(); }

bool ClimbTowerFirstPassLayer::init() {
	static const Button<ClimbTowerFirstPassLayer> kButtons[] = {
		{Celebration::kShare, &ClimbTowerFirstPassLayer::Share},
		{INT_MIN, INT_MAX, &ClimbTowerFirstPassLayer::Close},
	};
	SetButtons("touchanjianMenu", kButtons);
	if (!InitWindow("ccb/huodong_tongtianta2.ccbi", {-140})) return false;
	Celebration::AddShine(Root());
	Celebration::FitShareButton(Root(), m_anjianMenu);
	return true;
}

void ClimbTowerFirstPassLayer::ShowAwardInfo() {
	const CClimbTower& tower = TowerStore();
	ShowDigits(m_Label4, tower.floor, kFloorDigits);
	for (int i = 0; i < int(tower.awards.size()); ++i) {
		const itemInfoStr& award = tower.awards[size_t(i)];
		Node* slot = Celebration::AwardSlot(m_anjianMenu, i);
		// The slot is tested first because Middle reads it. An award without a slot or a picture
		// is skipped, and its count label isn't touched.
		if (!slot || !AddPicture(slot, ItemPicture(award.itemId), {Middle(slot), Anchor::kCentre, 1, kIconTag})->hasPicture()) continue;
		m_Ldbel[i]->setVisible(true);
		ShowDigits(m_Ldbel[i], award.count);
	}
}

void ClimbTowerFirstPassLayer::Share() { Celebration::OfferToShare(this, gameShareShowLayer::kTowerFloor); }

void ClimbTowerFirstPassLayer::Close() {
	PlayClick();
	removeFromParent();
}
