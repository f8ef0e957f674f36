/*
 * Lists the windows of the master and marriage features for a tour, which brings each of them up
 * in turn. A row names the window, a function that opens it and returns its node, and where needed
 * a function that first puts the player into the right state. Most windows are filled by requests
 * that the sample server answers, so Settle has to follow a request before the window is looked
 * up. A few popups are created here and given their data directly.
 */
#include "data/stores/CHero.h"
#include "data/stores/DataMgr.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/social/friends/SocialMainLayer.h"
#include "gameUI/social/marriage/ApplyMarriageCardListPage.h"
#include "gameUI/social/marriage/MarriageCardPage.h"
#include "gameUI/social/marriage/MarriageListPage.h"
#include "gameUI/social/marriage/MarriageMenu.h"
#include "gameUI/social/marriage/MarriagePage.h"
#include "gameUI/social/marriage/MarriageSelectPage.h"
#include "gameUI/social/marriage/MarriageTrialPage.h"
#include "gameUI/social/master/ShiTuQingchuYulan.h"
#include "gameUI/social/master/ShiTuXiangruYimo.h"
#include "gameUI/social/master/ShituPage.h"
#include "gameUI/social/master/ShituTaskCell.h"
#include "net/social/Marriage.h"
#include "net/social/Masters.h"
#include "sample/server/Npcs.h"
#include "tests/support/Reading.h"
#include "tests/support/Tour.h"

using namespace engine;

// Returns the open page, or null if the window couldn't be opened or is gone after the replies.
// The master page's list is asked for explicitly, since the picture depends on it.
static LayerEx* Page(GameTest& game, int page) {
	if (SocialMainLayer* window = OpenWindow<SocialMainLayer>()) {
		window->SetFirstEnter(false);
		window->SelPageByIndex(page);
	}
	if (page == SocialMainLayer::kMasterPage) MsgDealMgr::QueryShituList();
	game.Settle();
	const SocialMainLayer* window = FindWindow<SocialMainLayer>();
	return window ? window->OpenPage() : nullptr;
}

// Gives the whole window instead of the page, so the tabs are in the picture too, but only if the
// page itself came up.
template <int Tab> static Node* Window(GameTest& game) { return Page(game, Tab) ? FindWindow<SocialMainLayer>() : nullptr; }

// What the task in that row opens.
template <int Tab, int Row> static Node* Task(GameTest& game) {
	LayerEx* page = Page(game, Tab);
	auto* list = FindChild<ObjScrollView>(page ? page->childByTag(0) : nullptr, ShituPage::kTasksTag);
	if (!list || !list->getCellByIndex(Row)) return nullptr;
	// The tap and the replies can remove the page; the weak pointer then turns null instead of
	// dangling.
	const WeakPtr<LayerEx> kept = page;
	// Rows from index 3 on lie further down the list, so it is scrolled first, and the step below
	// lets that take effect before the tap. Row 4 of the master page needs this, row 1 doesn't.
	if (Row > 2) list->showBottom();
	game.Step();
	game.Tap(FindIn<ShituTaskCell>(list->getCellByIndex(Row)), ShituTaskCell::kButton);
	game.Settle();
	// The page's own content is its first child, so a popup exists only if there is a second, and
	// the newest child is the last.
	return kept && kept->children().size() > 1 ? kept->children().back() : nullptr;
}

// Takes a plain function pointer, so a lambda passed here can't capture anything.
template <class Popup> static Node* Answer(GameTest& game, void (*ask)()) {
	ask();
	game.Settle();
	return FindWindow<Popup>();
}

// Sends the same request as AsMaster; the hero's state, here level 32, decides which side of the
// relation he gets.
static void AsApprentice(GameTest& game) {
	game.Play([](sample::Hero& hero) { hero.level = 32; });
	MsgDealMgr::QueryBeShitu(1);
	game.Settle();
}

static void AsMaster(GameTest& game) {
	game.PlayVeteran();
	MsgDealMgr::QueryBeShitu(1);
	game.Settle();
}

// The proposal must go out before the ring is raised, because only a married player has a ring to
// raise. One Settle then waits for both answers.
static void AsMarried(GameTest& game) {
	game.PlayVeteran();
	MsgDealMgr::QueryMarriageInfo(MarriageOp::kProposal, 1);
	MsgDealMgr::QueryMarriageInfo(MarriageOp::kInfo, 10); // raises the ring to the grade of the vows
	game.Settle();
}

// The booking builds on the marriage, and the list of applicants for cards in turn needs a booked
// wedding.
static void AsBooked(GameTest& game) {
	AsMarried(game);
	MsgDealMgr::RequestReserverMarrage(MarriageOp::kBook, 2, 10);
	game.Settle();
}

static Node* Stages(GameTest& game) {
	LayerEx* page = Page(game, SocialMainLayer::kMasterPage);
	if (page) game.Tap(page, 200);
	return FindChild<Node>(page, ShituPage::kPopupTag);
}

static Node* Shares(GameTest&) {
	ShiTuXiangruYimo* popup = Shows(ShiTuXiangruYimo::create());
	popup->onReloadData(2, 12000, 35);
	return popup;
}

// The three lists run in step: entry i of task, stage and altake describes one goal. At level 34
// the pupil is past the goals for 30 and 33 but short of 40, so the picture has both sorts.
static Node* Outgrowing(GameTest&) {
	ShiTuQcyl pupil;
	pupil.name = "Little Lin";
	pupil.herLevel = 34;
	pupil.herPwoer = 2100;
	pupil.task = {"Reach level 30", "Reach level 33", "Reach level 40"};
	pupil.stage = {30, 33, 40};
	pupil.altake = {0, 1, 2};
	ShiTuQingchuYulan* popup = Shows(ShiTuQingchuYulan::create());
	popup->onReloadData(pupil);
	return popup;
}

// Goes through the villager's second choice, as a player would, instead of opening the window
// directly.
static Node* Booking(GameTest& game) {
	sample::FindNpc(132)->choices[1].act(game.Play());
	game.Settle();
	return FindWindow<MarriageSelectPage>();
}

// Fills the bar through its setters, without a server.
static Node* Bar(GameTest&) {
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->HideMenuMenuExceptChatMenu(true); // as the map does
	MarriageMenu* bar = OpenWindow<MarriageMenu>();
	bar->setData(false, false);
	bar->openMenuNianshou(true);
	bar->setCDTime(MarriageMenu::kTorch, Deadline::In(30));
	return bar;
}

// Rows with Keeps or Changes depart from what the tour expects by default, and the text with them
// gives the reason. A row without a third entry needs no preparation of the player.
static const Tour kRelations{
	{"ShituPage_master", Window<SocialMainLayer::kMasterPage>, AsMaster},
	TourRow{"ShituPage_apprentice", Window<SocialMainLayer::kMasterPage>, AsApprentice}.Keeps("", "the server tells the way to go when the page asks"),
	{"ShiTuLevelLayer", Stages, AsMaster},
	{"ShiTuLiLian", Task<SocialMainLayer::kMasterPage, 1>, AsMaster},
	{"ShiTuJinduanZhilian", Task<SocialMainLayer::kMasterPage, 4>, AsMaster},
	{"ShiTuXiangruYimo", Shares},
	{"ShiTuQingchuYulan", Outgrowing},
	TourRow{"MarriagePage", Window<SocialMainLayer::kMarriagePage>, AsMarried}.Changes({103}, "the guild's name makes way for the title once"),
	{"HejiShuangxiu", Task<SocialMainLayer::kMarriagePage, 0>, AsMarried},
	{"ChangxiangSishou", Task<SocialMainLayer::kMarriagePage, 1>, AsMarried},
	{"MarriageTrialPage", Opens<MarriageTrialPage>, AsMarried},
	{"MarriageSelectPage", Booking, AsMarried},
	{"MarriageListPage", [](GameTest& game) { return Answer<MarriageListPage>(game, MsgDealMgr::RequestMarriageItemList); }},
	{"ApplyMarriageCardListPage", [](GameTest& game) { return Answer<ApplyMarriageCardListPage>(game, MsgDealMgr::RequestApplyMarriageCardList); }, AsBooked},
	{"MarriageCardPage", [](GameTest& game) { return Answer<MarriageCardPage>(game, [] { MsgDealMgr::ApplyMarrageCard(MarriageOp::kApplyForCard, 1); }); }},
	{"MarriageMenu", Bar},
};
