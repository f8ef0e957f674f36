/*
 * Lists how a tour reaches the VIP and friend windows. Each row names a function that brings the
 * game into the needed state and hands back the window. Requests to the server are followed by
 * Settle(), so that the answers are in before the window is looked at.
 */
#include "data/stores/CHero.h"
#include "data/stores/DataMgr.h"
#include "gameUI/shop/vip/VipLayer.h"
#include "gameUI/shop/vip/WendaLayer.h"
#include "gameUI/shop/vip/ZhiZunLayer.h"
#include "gameUI/shop/welfare/FriendGavingLayer.h"
#include "gameUI/shop/welfare/FriendListLayer.h"
#include "net/shop/Vip.h"
#include "shell/GameScene.h"
#include "tests/support/Tour.h"

template <class Window> static Window* AfterAwards(GameTest& game) {
	MsgDealMgr::QueryVipInfo(VipOp::kAwards);
	game.Settle();
	return Opens<Window>(game);
}

static engine::Node* AtTheTop(GameTest& game) {
	// The level is set in the client's own store, without a request.
	DataMgr::GetInstance()->GetHero().vip.vipLevel = 15;
	return Opens<ZhiZunLayer>(game);
}

static engine::Node* Recharge(GameTest& game) {
	// The scene opens the window itself, so it is looked up afterwards and is null if none came.
	GameScene::Current()->ChongZhi(nullptr);
	game.Settle();
	return FindWindow<ZhiZunLayer>();
}

static void WithCard(GameTest& game) {
	game.Play();
	// The card is bought before its gift is taken.
	MsgDealMgr::QueryVipInfo(VipOp::kBuyMonthCard);
	MsgDealMgr::QueryVipInfo(VipOp::kTakeGift);
	game.Settle();
	for (int second = 0; second < 8; ++second) game.Leap(1); // until the gifts have flown into the bag
}

static engine::Node* Friends(GameTest&) {
	FriendListLayer* list = Shows(FriendListLayer::create());
	list->setPosition(350, 120);
	list->loadData();
	return list;
}

static const Tour kVip{
	TourRow{"ZhiZunLayer", AfterAwards<ZhiZunLayer>}.Changes({101}, "it turns to the other page and back").Keeps("", "it opens at the page of the level, and turns none while that is read"),
	TourRow{"ZhiZunLayer_top", AtTheTop}.Changes({101}, "likewise").Keeps("", "the server knows nothing of that level"),
	{"ZhiZunLayer_recharge", Recharge, TourRow::kNewcomer},
	{"VipLayer", AfterAwards<VipLayer>},
	{"VipLayer_held", Opens<VipLayer>, WithCard},
	{"WendaLayer", Opens<WendaLayer>},
	{"FriendGavingLayer", Opens<FriendGavingLayer>},
	{"FriendListLayer", Friends},
};
