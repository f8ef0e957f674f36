/*
 * Tells the tour how to reach the windows of daily activities, escorts, fishing and small games.
 * Most rows go through Asked, which calls a request and returns the window found after the game
 * has settled, or through Opens, which needs no more than the window's type. The others have a
 * function of their own, because the window depends on an NPC, a question or the owner of a
 * basket. They all run against the sample server, whose hero game.Play gives.
 */
#include "gameUI/activity/daily/CangBaotuPage.h"
#include "gameUI/activity/daily/DailyTaskLayer.h"
#include "gameUI/activity/daily/PrivilegeCardLayer.h"
#include "gameUI/activity/daily/ShakeMoneyTree.h"
#include "gameUI/activity/daily/WorshipPage.h"
#include "gameUI/activity/daily/XiuXianLayer.h"
#include "gameUI/activity/escort/ConvoyLayer.h"
#include "gameUI/activity/escort/ConvoyQualityDialog.h"
#include "gameUI/activity/fishing/FishBasket.h"
#include "gameUI/activity/fishing/FishControlLayer.h"
#include "gameUI/activity/fishing/FishOtherInfoLayer.h"
#include "gameUI/activity/fishing/FishRomeLayer.h"
#include "gameUI/activity/games/AdvancePathLayer.h"
#include "gameUI/activity/games/AnimaDonateLayer.h"
#include "gameUI/activity/games/DailyQuestionLayer.h"
#include "gameUI/activity/games/DailySignAwardCell.h"
#include "gameUI/activity/games/DailySignInLayer.h"
#include "gameUI/activity/games/FingerGuessLayer.h"
#include "gameUI/main/menu/GoTo.h"
#include "net/activity/Fishing.h"
#include "net/activity/Worship.h"
#include "sample/server/Npcs.h"
#include "sample/server/World.h"
#include "tests/support/Reading.h"
#include "tests/support/Tour.h"

// Returns null if the window didn't come, which Quiz uses to see that it has to help.
template <class Window> static Window* Settled(GameTest& game) {
	game.Settle();
	return FindWindow<Window>();
}

// The request is a template argument, so that Asked with its two arguments is a plain function and
// can stand in a row as it is.
template <class Window, Destination Ask> static Window* Asked(GameTest& game) {
	Ask();
	return Settled<Window>(game);
}

// These three give a request the form that Asked takes, a function without parameters; the fishing
// ones have their op and room fixed inside.
static void OpenHub() { GoTo::DailyActivities(); }
static void AskForRooms() { AskFishing(FishingOp::kRooms); }
static void EnterLake() { AskFishing(FishingOp::kEnter, 1); }

// The sample's quiz is over after five answers.
static DailyQuestionLayer* Quiz(GameTest& game) {
	if (auto* quiz = Asked<DailyQuestionLayer, GoTo::Quiz>(game)) return quiz;
	// With the quiz over, asking brings no window, so the server is made to send one more question
	// with four answers.
	game.Play().Send(Msg::kQuiz, Body().Byte(1).Byte(1).Byte(1).Byte(4).Text("One more?").Text("Yes|No|Maybe|Later"));
	return Settled<DailyQuestionLayer>(game);
}

static ConvoyLayer* Escort(GameTest& game) {
	constexpr int kKeeper = 23;
	// Calls the NPC's first choice directly, which spares the walk to him and the talk.
	sample::FindNpc(kKeeper)->choices[0].act(game.Play());
	return Settled<ConvoyLayer>(game);
}

static FishBasket* BasketOf(GameTest& game, const sample::Hero& owner) {
	// A basket is opened from the lake, so the hero is brought there first, unless a row before
	// has left him there.
	if (!FindWindow<FishControlLayer>()) Asked<FishControlLayer, EnterLake>(game);
	FishBasket::OpenOf(int(owner.id), owner.name);
	game.Settle();
	return FishBasket::Find(int(owner.id));
}

// The quiz row is written as a TourRow because Changes is called on it: its four answer buttons
// don't look the same from one run to the next.
static const Tour kDaily{
	{"DailyTaskLayer", Asked<DailyTaskLayer, OpenHub>},
	{"WorshipPage", [](GameTest& game) {
		 // The page's data is asked for before the window opens.
		 MsgDealMgr::QueryWorshipInfo(WorshipOp::kPage, 1, 0, 0);
		 return Opens<WorshipPage>(game);
	 }},
	{"CangBaotuPage", Opens<CangBaotuPage>},
	{"ShakeMoneyTree", Asked<ShakeMoneyTree, GoTo::MoneyTree>},
	{"PrivilegeCardLayer", Opens<PrivilegeCardLayer>},
	{"XiuXianLayer", Opens<XiuXianLayer>},
	{"AdvancePathLayer", Asked<AdvancePathLayer, GoTo::DiceBoard>},
	{"AnimaDonateLayer", Opens<AnimaDonateLayer>},
	TourRow{"DailyQuestionLayer", Quiz}.Changes({101, 102, 103, 104}, "each question is answered once, and the server marks it when it likes"),
	{"DailySignInLayer", Opens<DailySignInLayer>},
	{"DailySignAwardCell", [](GameTest&) { return Shows(DailySignAwardCell::create()); }},
	{"FingerGuessLayer", [](GameTest&) {
		 FingerGuessLayer* game = OpenWindow<FingerGuessLayer>();
		 game->SetSpaicialGuessType();
		 return game;
	 }},
	{"ConvoyLayer", Escort},
	{"ConvoyQualityDialog", [](GameTest& game) {
		 // Goes through the whole escort window, as the dialog is reached by its button 104.
		 game.Tap(Escort(game), 104);
		 return FindIn<ConvoyQualityDialog>(InGameLayer());
	 }},
	{"FishRomeLayer", Asked<FishRomeLayer, AskForRooms>},
	{"FishControlLayer", Asked<FishControlLayer, EnterLake>},
	{"FishOtherInfoLayer", Asked<FishOtherInfoLayer, EnterLake>},
	{"FishSelfBasketLayer", [](GameTest& game) { return BasketOf(game, game.Play()); }},
	{"FishOtherBasketLayer", [](GameTest& game) { return BasketOf(game, *sample::Crowd(*game.Play().server)[2]); }},
};
