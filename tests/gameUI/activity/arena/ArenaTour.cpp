/*
 * Rows for a tour of the arena, boss and goal windows, each pairing a name with a function that
 * brings the window up and returns it. Most of these functions are templates over a page, a
 * window, a request or a button, so that a row can name its variant without a function of its own.
 * They ask the server for the content and settle before they return, because the replies fill the
 * windows. Some rows also name a function that closes the window afterwards.
 */
#include "gameUI/activity/arena/CompeteMainLayer.h"
#include "gameUI/activity/arena/CompeteMarket.h"
#include "gameUI/activity/arena/LeiTaiLayer.h"
#include "gameUI/activity/arena/qov_LeiTai_PaiHangLayer.h"
#include "gameUI/activity/boss/DailyBossLayer.h"
#include "gameUI/activity/boss/DailyBossRewardLayer.h"
#include "gameUI/activity/boss/MultiServerBossLayer.h"
#include "gameUI/activity/boss/QunXianZBRewardLayer.h"
#include "gameUI/activity/events/MultiSerBangPaiLayer.h"
#include "gameUI/activity/goals/ShenQiLayer.h"
#include "gameUI/activity/goals/StageGoalLayer.h"
#include "gameUI/activity/goals/StageShenQiInfoLayer.h"
#include "gameUI/main/menu/GoTo.h"
#include "gameUI/social/guild/BangPaiLayer.h"
#include "net/activity/Arena.h"
#include "net/activity/LeiTai.h"
#include "net/activity/ServerBoss.h"
#include "net/activity/ShenQi.h"
#include "tests/support/Reading.h"
#include "tests/support/Tour.h"

template <int Page> static engine::Node* Arena(GameTest& game) {
	MsgDealMgr::QueryArenaList(ArenaOp::kOpen);
	game.Settle();
	// The window comes with the reply, so it may be missing if the list was refused. The second
	// Settle is for what the chosen tab asks for.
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

template <int Page> static engine::Node* GuildWar(GameTest& game) {
	if (auto* window = OpenWindow<MultiSerBangPaiLayer>()) window->loadLayerByIndex(Page);
	return Opens<MultiSerBangPaiLayer>(game);
}

static engine::Node* MedalShop(GameTest& game) {
	GoTo::Guild(BangPaiLayer::kShop);
	game.Settle();
	return FindIn<CompeteMarket>(InGameLayer());
}

static engine::Node* DailyBosses(GameTest& game) {
	Opens<DailyBossLayer>(game);
	game.Step(1); // they appear one after the other
	return FindWindow<DailyBossLayer>();
}

static engine::Node* Ring(GameTest& game) {
	// The ranking's row calls this again, perhaps with the panel already open. Then asking for the
	// state is enough, and the hero needn't be sent there twice.
	MsgDealMgr::QueryLeiTaiInfo(FindWindow<LeiTaiLayer>() ? LeiTaiOp::kState : LeiTaiOp::kGoThere);
	game.Settle();
	return FindWindow<LeiTaiLayer>();
}

// Open has to return a window that holds the tag Button. The popup is then searched for in the
// whole game layer, since it needn't be a child of that window.
template <class Popup, engine::Node* (*Open)(GameTest&), int Button> static engine::Node* Behind(GameTest& game) {
	game.Tap(Open(game), Button);
	game.Settle();
	return FindIn<Popup>(InGameLayer());
}

// Serves as a row of its own and as the way to the window behind its button 104. It is constexpr
// because Behind takes it as a template argument.
static constexpr auto kStageGoals = Filled<StageGoalLayer, MsgDealMgr::QueryStageGoalsInfo>;

template <class Window> static void Close(GameTest&) { RemoveWindow<Window>(); }

static const Tour kArenaTour{
	{"CompeteRankWarPage", Arena<CompeteMainLayer::kRankWar>},
	TourRow{"CompeteHeroList", Arena<CompeteMainLayer::kRanking>}.Keeps("", "the server ranks the heroes when it asks"),
	TourRow{"CompeteRecord", Arena<CompeteMainLayer::kRecords>}.Keeps("ago", "it tells how long ago that was when it asked"),
	{"CompeteMarket", MedalShop, TourRow::kVeteran, Close<BangPaiLayer>},
	{"LeiTaiLayer", Ring},
	{"qov_LeiTai_PaiHangLayer", Behind<qov_LeiTai_PaiHangLayer, Ring, 100>},
	{"MultiSerBangPaiLayer", GuildWar<0>},
	{"MultiSerBangPaiLayerFinal", GuildWar<1>},
	{"MultiServerBossLayer", Filled<MultiServerBossLayer, MsgDealMgr::QueryMsBossInfo>},
	{"DailyBossLayer", DailyBosses},
	{"DailyBossRewardLayer", Opens<DailyBossRewardLayer>},
	{"QunXianZBRewardLayer", Opens<QunXianZBRewardLayer>},
	{"StageGoalLayer", kStageGoals},
	{"StageShenQiInfoLayer", Behind<StageShenQiInfoLayer, kStageGoals, 104>, TourRow::kVeteran, Close<StageGoalLayer>},
	{"ShenQiLayer", Filled<ShenQiLayer, MsgDealMgr::QueryStageGoalsInfo>},
};
