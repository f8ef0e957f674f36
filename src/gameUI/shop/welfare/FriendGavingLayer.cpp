/*
 * Shows two sets of up to three rewards under one price and starts the payment for them. init
 * draws the window from an empty gift and then asks the server for the real one. updateData stores
 * the price that Pay uses later, so a press before that does nothing.
 */
#include "gameUI/shop/welfare/FriendGavingLayer.h"
#include "control/kit/RewardIcon.h"
#include "data/Texts.h"
#include "data/records/Friends.h"
#include "net/social/Mail.h"
#include "shell/GameScene.h"
#include "shell/Recharge.h"
#include <algorithm>

using namespace engine;

namespace {

constexpr int kTextPrice = 27016;
constexpr int kSlots = 3; // of a set
constexpr float kSlotY = 300;
// The row is picked by count - 1. A set of two around the middle 620 has its slots at 570 and 680.
constexpr float kSlotX[kSlots][kSlots] = {{0}, {-50, 60}, {-95, 0, 95}}; // from the set's middle, by how many there are

const RewardLook& Look() {
	static const RewardLook kLook = [] {
		RewardLook look{{{Reward::kCoins, RewardLook::kUsual, RewardLook::kUsual, 0.75f}}};
		look.leastCount = 2;
		look.popupPlace = {243, 80};
		return look;
	}();
	return kLook;
}

}

struct FriendGavingLayer::SetPlace {
	int firstButton;
	float middle;
	Spot title;
};

FriendGavingLayer* FriendGavingLayer::create() { return Create<FriendGavingLayer>(); }

bool FriendGavingLayer::init() {
	static const Button<FriendGavingLayer> kButtons[] = {
		{100, &FriendGavingLayer::CloseWindow},
		{102, &FriendGavingLayer::Pay},
	};
	SetClickingButtons("touchMenu", kButtons);
	if (!InitWindow("ccb/friend_gift.ccbi")) return false;
	// The empty gift has no rewards, so this hides the slots until the answer comes.
	updateData({});
	MsgDealMgr::QueryFriendGavingMsg();
	return true;
}

void FriendGavingLayer::updateData(const SendGiftData& gift) {
	constexpr int kTitleTag = 1001;
	m_price = gift.price;
	m_Label3->setText(m_price > 0 ? Str(kTextPrice, m_price) : "");
	// The first set uses the buttons 106 to 108, the second 103 to 105. Their titles need
	// different tags, as both are children of the same root.
	ShowSet(gift.first, {106, 620, {630, 205, Anchor::kCentre, 0, kTitleTag}});
	ShowSet(gift.second, {103, 307, {310, 205, Anchor::kCentre, 0, kTitleTag + 1}});
}

void FriendGavingLayer::ShowSet(const GiftSet& set, const SetPlace& place) {
	// Cutting at three keeps count - 1 inside kSlotX. An empty set hides each slot and never reads
	// the table.
	const size_t count = std::min<size_t>(set.ids.size(), kSlots);
	for (size_t i = 0; i < kSlots; ++i) {
		MenuItem* slot = Item(place.firstButton + int(i));
		slot->setVisible(i < count);
		if (i >= count) continue;
		slot->setPosition(place.middle + kSlotX[count - 1][i], kSlotY);
		// counts is read by the index of ids, so it needs an entry for each id shown.
		ShowReward(slot, {set.ids[i], set.counts[i]}, Look());
	}
	AddPicture(Root(), RewardPicture({set.titleKind, set.titleId}), place.title);
}

bool FriendGavingLayer::touchBegan(const Touch& touch) {
	removeChildByTag(kPopupTag);
	return LayerEx::touchBegan(touch);
}

void FriendGavingLayer::Pay() {
	if (m_price > 0) GameScene::sharedGameScene()->IosOfficialPayPage_onTouchMenu(m_price, StoreProductId(m_price));
}
