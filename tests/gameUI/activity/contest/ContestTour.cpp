/*
 * Tells the tour how to bring each contest and Kunlun window onto the screen. A row has a name and
 * a function that asks the server, waits for the answer and returns the window; some rows add a
 * step that prepares the game and one that cleans up. The helpers build on each other: Settled
 * waits and searches, Solo, Tournament and Panel open a page, and Behind taps a button on it to
 * reach the popup.
 */
#include "gameUI/activity/contest/PopAwardBox.h"
#include "gameUI/activity/contest/SingleImmortalGrouRank.h"
#include "gameUI/activity/contest/SingleImmortalLayer.h"
#include "gameUI/activity/contest/WWDXBetDialog.h"
#include "gameUI/activity/contest/WeiWoDuXianLayer.h"
#include "gameUI/activity/events/KunLunMainLayer.h"
#include "gameUI/activity/events/KunLunRankLayer.h"
#include "gameUI/activity/events/KunLunRoomLayer.h"
#include "net/activity/KunLun.h"
#include "net/activity/Tournament.h"
#include "tests/support/Reading.h"
#include "tests/support/Tour.h"

// The window may come with the server's answer, so it is searched for only after the game has
// settled. The result is null if it isn't there, which Panel relies on.
template <class T> static T* Settled(GameTest& game) {
	game.Settle();
	return FindIn<T>(InGameLayer());
}

static SingleImmortalLayer* Solo(GameTest& game, int op = TournamentOp::kOpenSolo) {
	MsgDealMgr::QuerySingleImmortalInfo(op, 0);
	return Settled<SingleImmortalLayer>(game);
}

static WeiWoDuXianLayer* Tournament(GameTest& game, int page) {
	OpenWindow<WeiWoDuXianLayer>()->SelPageByIndex(page);
	return Settled<WeiWoDuXianLayer>(game);
}

static void OnKunLun(GameTest& game) {
	game.PlayVeteran();
	MsgDealMgr::QueryEnterKunlun();
	game.Settle();
}

// Enters Kunlun again if the panel is gone, and only then asks for its contents, so that the info
// finds a panel to fill.
static KunLunMainLayer* Panel(GameTest& game) {
	if (!Settled<KunLunMainLayer>(game)) MsgDealMgr::QueryEnterKunlun();
	game.Settle();
	MsgDealMgr::QueryKunLunShanInfo();
	return Settled<KunLunMainLayer>(game);
}

template <class Popup> static Popup* Behind(GameTest& game, engine::Node* page, int button) {
	game.Tap(page, button);
	return Settled<Popup>(game);
}

// A popup's row has to open this window first, so it is also the one that must go afterwards.
static void CloseSolo(GameTest&) { RemoveWindow<SingleImmortalLayer>(); }

static const Tour kContest{
	{"SingleImmortalLayerInvites", [](GameTest& game) { return Solo(game, TournamentOp::kOpen); }},
	{"SingleImmortalLayer", [](GameTest& game) { return Solo(game); }},
	{"SingleImmortalGrouRank", [](GameTest& game) { return Behind<SingleImmortalGrouRank>(game, Solo(game), SingleImmortalLayer::kRanking); }, TourRow::kVeteran, CloseSolo},
	{"PopAwardBox", [](GameTest& game) { return Behind<PopAwardBox>(game, Solo(game), SingleImmortalLayer::kBox); }, TourRow::kVeteran, CloseSolo},
	{"WWDXSemiFinalPage", [](GameTest& game) { return Tournament(game, 0); }},
	{"WWDXFinalPage", [](GameTest& game) { return Tournament(game, 2); }},
	{"WWDXBetDialog", [](GameTest& game) { return Behind<WWDXBetDialog>(game, Tournament(game, 1)->OpenPage(), 19); }, TourRow::kVeteran, [](GameTest&) { RemoveWindow<WeiWoDuXianLayer>(); }},
	{"KunLunMainLayer", Panel, OnKunLun},
	{"KunLunRankLayer", [](GameTest& game) { return Behind<KunLunRankLayer>(game, Panel(game), KunLunMainLayer::kRanking); }, OnKunLun},
	{"KunLunTaskLayer", [](GameTest& game) { return Behind<KunLunTaskLayer>(game, Panel(game), KunLunMainLayer::kFirstTasks); }, OnKunLun},
	{"KunLunRoomLayer", [](GameTest& game) { Panel(game); KunLunRoomLayer::OpenAndAsk(); return Settled<KunLunRoomLayer>(game); }, OnKunLun},
};
