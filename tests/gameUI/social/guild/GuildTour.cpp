/*
 * Builds the guild's pages and dialogs for the tour, mostly on the sample's server. A row of
 * kGuild gives a name and a function that returns the node to show, and where needed also the kind
 * of player and a function that tidies up afterwards. The pages go through OpenGuild, and the
 * dialogs behind a button start from MyGuildPage.
 */
#include "gameUI/social/guild/BangPaiAdjustPostLayer.h"
#include "gameUI/social/guild/BangPaiApplyToJoinLayer.h"
#include "gameUI/social/guild/BangPaiBattlePage.h"
#include "gameUI/social/guild/BangPaiBattleScorePage.h"
#include "gameUI/social/guild/BangPaiCreateLayer.h"
#include "gameUI/social/guild/BangPaiInfoPage.h"
#include "gameUI/social/guild/BangPaiListPage.h"
#include "gameUI/social/guild/BangPaiManorPage.h"
#include "gameUI/social/guild/CTextInputDialog.h"
#include "gameUI/social/guild/NearPlayerListLayer.h"
#include "tests/gameUI/social/guild/Guild.h"
#include "tests/support/Tour.h"

using namespace engine;

static BangPaiInfoPage* MyGuildPage(GameTest& game) { return OpenGuild<BangPaiInfoPage>(game, BangPaiLayer::kMyGuild); }

// Taps a button on the player's own guild page and waits, since a dialog may need the server's
// answer. The dialog is searched for everywhere, not just below that page, and null is returned if
// none has appeared.
template <class Dialog, int Button> static Node* Behind(GameTest& game) {
	game.Tap(MyGuildPage(game), Button);
	game.Settle();
	const std::vector<Dialog*> shown = All<Dialog>();
	return shown.empty() ? nullptr : shown.front();
}

// This dialog needs no server: the two posts are handed to it directly.
static Node* PostDialog(GameTest&) {
	BangPaiAdjustPostLayer* dialog = Shows(BangPaiAdjustPostLayer::create());
	dialog->LoadData(GuildPost::kElder, GuildPost::kDeputy);
	return dialog;
}

// The founding window isn't opened here. It comes with the server's answer about the cost, so it
// can be found only after Settle.
static Node* Founding(GameTest& game) {
	MsgDealMgr::QueryBangPaiCreateCost();
	game.Settle();
	return FindWindow<BangPaiCreateLayer>();
}

static void CloseGuild(GameTest&) { RemoveWindow<BangPaiLayer>(); }

// The rows that open BangPaiLayer end with CloseGuild, so that the next one starts with a fresh
// window. The last three open none and need no such step.
static const Tour kGuild{
	{"BangPaiListPage", [](GameTest& game) { return OpenGuild<BangPaiListPage>(game, BangPaiLayer::kList); }, TourRow::kVeteran, CloseGuild},
	{"BangPaiListPageOfNewcomer", [](GameTest& game) { return OpenGuild<BangPaiListPage>(game, BangPaiLayer::kList); }, TourRow::kNewcomer, CloseGuild},
	{"BangPaiInfoPage", MyGuildPage, TourRow::kVeteran, CloseGuild},
	{"BangPaiManorPage", [](GameTest& game) { return OpenGuild<BangPaiManorPage>(game, BangPaiLayer::kManor); }, TourRow::kVeteran, CloseGuild},
	TourRow{"BangPaiBattlePage", [](GameTest& game) { return OpenGuild<BangPaiBattlePage>(game, BangPaiLayer::kBattle); }, TourRow::kVeteran, CloseGuild}.Keeps("", "the server ranks the guilds when it asks"),
	{"BangPaiApplyToJoinLayer", Behind<BangPaiApplyToJoinLayer, 104>, TourRow::kVeteran, CloseGuild},
	TourRow{"NearPlayerListLayer", Behind<NearPlayerListLayer, 103>, TourRow::kVeteran, CloseGuild}.Changes({101}, "who is invited leaves the list"),
	{"CTextInputDialog", Behind<CTextInputDialog, 105>, TourRow::kVeteran, CloseGuild},
	{"BangPaiAdjustPostLayer", PostDialog},
	{"BangPaiCreateLayer", Founding, TourRow::kNewcomer},
	{"BangPaiBattleScorePage", Opens<BangPaiBattleScorePage>},
};
