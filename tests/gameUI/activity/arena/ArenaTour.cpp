#include "data/records/Shop.h"
#include "gameUI/activity/arena/CompeteMainLayer.h"
#include "gameUI/activity/arena/CompeteMarket.h"
#include "gameUI/activity/arena/LeiTaiLayer.h"
#include "gameUI/activity/boss/DailyBossLayer.h"
#include "gameUI/activity/boss/DailyBossRewardLayer.h"
#include "gameUI/activity/boss/MultiServerBossLayer.h"
#include "gameUI/activity/boss/QunXianZBRewardLayer.h"
#include "gameUI/activity/events/MultiSerBangPaiLayer.h"
#include "gameUI/activity/goals/ShenQiLayer.h"
#include "gameUI/activity/goals/StageGoalLayer.h"
#include "net/Escort.h"
#include "net/Rank.h"
#include "net/ShenQi.h"
#include "tests/support/Tour.h"

template <int Page> static engine::Node* Arena(GameTest& game) {
	MsgDealMgr::QueryArenaList(ArenaOp::kOpen);
	game.Settle();
	if (CompeteMainLayer* window = FindWindow<CompeteMainLayer>()) window->SelPageByIndex(Page);
	game.Settle();
	return FindWindow<CompeteMainLayer>();
}

// Asks for what fills it.
template <class Window, void (*Request)()> static engine::Node* Filled(GameTest& game) {
	OpenWindow<Window>();
	Request();
	return Opens<Window>(game);
}

static engine::Node* GuildWar(GameTest& game) {
	if (auto* window = OpenWindow<MultiSerBangPaiLayer>()) window->loadLayerByIndex(0);
	return Opens<MultiSerBangPaiLayer>(game);
}

static engine::Node* MedalShop(GameTest&) {
	CompeteMarket* shop = Shows(CompeteMarket::create());
	MarketGoodsInfo goods;
	goods.itemId = 612;
	goods.price = 20;
	shop->ReloadGoods({goods, goods});
	return shop;
}

static const Tour kArenaTour{
	{"CompeteRankWarPage", Arena<CompeteMainLayer::kRankWar>},
	{"CompeteHeroList", Arena<CompeteMainLayer::kRanking>},
	{"CompeteRecord", Arena<CompeteMainLayer::kRecords>},
	{"CompeteMarket", MedalShop},
	{"LeiTaiLayer", Opens<LeiTaiLayer>},
	{"MultiSerBangPaiLayer", GuildWar},
	{"MultiServerBossLayer", Filled<MultiServerBossLayer, MsgDealMgr::QueryMsBossInfo>},
	{"DailyBossLayer", Opens<DailyBossLayer>},
	{"DailyBossRewardLayer", Opens<DailyBossRewardLayer>},
	{"QunXianZBRewardLayer", Opens<QunXianZBRewardLayer>},
	{"StageGoalLayer", Filled<StageGoalLayer, MsgDealMgr::QueryStageGoalsInfo>},
	{"ShenQiLayer", Filled<ShenQiLayer, MsgDealMgr::QueryStageGoalsInfo>},
};
