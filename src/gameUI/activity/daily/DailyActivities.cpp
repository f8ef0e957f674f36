/*
 * Turns an activity's id, or the tag of an extra button, into the action that takes the player
 * there. Both entry points end in Follow, which asks the row's condition and then either taps a
 * main menu button or runs the row's own destination. Ids are positions in kTable, so the order of
 * its rows is part of the agreement with the server. Destinations that walk, and the market, close
 * the hub themselves.
 */
#include "gameUI/activity/daily/DailyActivities.h"
#include "data/records/Task.h"
#include "data/stores/CGuide.h"
#include "data/stores/CHero.h"
#include "gameUI/activity/daily/DailyTaskLayer.h"
#include "gameUI/activity/daily/XiuXianLayer.h"
#include "gameUI/activity/games/AnimaDonateLayer.h"
#include "gameUI/activity/games/FingerGuessLayer.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/GoTo.h"
#include "gameUI/main/menu/MenuButtons.h"
#include "gameUI/shop/welfare/OffLineExpLayer.h"
#include "net/activity/Activity.h"
#include "net/activity/Quiz.h"
#include "world/paths/AutoPathMgr.h"
#include <iterator>

using namespace MenuButton;

namespace {

// What an activity's button does: the same as one of the main menu, or something of its own.
struct Way {
	// Leaves destination null, which is how Follow recognises a row that stands for a main menu
	// button. Both constructors are implicit so that a row can name just a tag or a function.
	Way(Tag menuButton) : menuButton(menuButton) {}
	Way(Destination destination, bool (*isOpen)() = nullptr) : destination(destination), isOpen(isOpen) {}
	int menuButton = 0;
	Destination destination = nullptr;
	bool (*isOpen)() = nullptr;
};

// While a guide runs nothing else closes the hub.
template <class Target> void WalkTo(const Target& target) {
	GoTo::Walk(target);
	RemoveWindow<DailyTaskLayer>();
}

// The condition of activities 2 and 25. With any other value a tap on them does nothing, not even
// a tip.
bool HasSect() { return MyHero().professional == 1 || MyHero().professional == 2 || MyHero().professional == 5; }
void ToSectMaster() { WalkTo(AutoPathMgr::GetTaskTrackShifu(MyHero().professional)); }
void ToSectDisciple() { WalkTo(AutoPathMgr::GetTaskTrackDizhi(MyHero().professional)); }
void ToConvoyMaster() { WalkTo(GoTo::kConvoyMaster); }
void ToGhostHunter() { WalkTo(GoTo::Npc{11, 1625, 973, 184}); }
void ToTownSquare() { WalkTo(GoTo::Npc{11, 1950, 1200, -1}); }
void ToGuild() { GoTo::Guild(); }
void ToGuildBattle() { GoTo::Guild(GoTo::kGuildBattle); }
void ToQuiz() { MsgDealMgr::QueryQuestion(QuizOp::kBegin); }

void ToMarket() {
	GoTo::Market();
	RemoveWindow<DailyTaskLayer>();
}

// The guess type is set whether or not a guide runs. A pending guide is cleared only after the
// window has opened and been told, so a failed opening leaves it pending for the next try.
void ToFingerGuess() {
	FingerGuessLayer* game = OpenWindow<FingerGuessLayer>();
	if (!game) return;
	game->SetSpaicialGuessType();
	CGuide& guide = GuideStore();
	if (!guide.isPending) return;
	game->IsGuideMode();
	guide.ClearPending();
}

// By id, from 1.
const struct {
	// The row at index i serves id i + 1. A row put in the middle would shift every later activity
	// to the wrong icon and action, so new ones go at the end.
	const char* icon;
	Way way;
} kTable[] = {
	{"rchangBoss.qelp", kDailyBoss},
	{"shimenrenwuIcon_nor.qelp", {ToSectMaster, HasSect}},
	{"chuangguan_tubiao.qelp", GoTo::DiceBoard},
	{"linqi_tubiao.qelp", GoTo::Open<AnimaDonateLayer>},
	{"kunlunshan.qelp", kKunLun}, // 5
	{"diaoyu.qelp", kFishing},
	{"meiridatiIcon_nor.qelp", ToQuiz},
	{"baihuaxianzi.qelp", kFlowerFairy},
	{"lookingforpet_button.qelp", kPetDungeons},
	{"qianhuafubenIcon_nor.qelp", kPetDungeons}, // 10
	{"shengjiefubenIcon_nor.qelp", kPetDungeons},
	{"jinqianfubenIcon_nor.qelp", kPetDungeons},
	{"qiannengbenIcon_nor.qelp", kPetDungeons},
	{"pata.qelp", kTower},
	{"jingji.qelp", kArena}, // 15
	{"husongshenshou.qelp", kEscort},
	{"tiaozhanlingmo_nor.qelp", kDemon},
	{"caiquan_nor.qelp", ToFingerGuess},
	{"chongwuxunfang_nor.qelp", ToMarket},
	{"yunbiao_Icon.qelp", ToConvoyMaster}, // 20
	{"xiangqianfubenIcon_nor.qelp", kPetDungeons},
	{"xilianfubenIcon_nor.qelp", kPetDungeons},
	{"chongkaifubenIcon_nor.qelp", kPetDungeons},
	{"shadiqubaoIcon_nor.qelp", ToConvoyMaster},
	{"weihudanyuanIcon_nor.qelp", {ToSectDisciple, HasSect}}, // 25
	{"gerenleita.qelp", kRing},
	{"paihangbang_nor.qelp", kRanking},
	{"bangpaiIcon_wanfa.qelp", ToGuild},
	{"wanfa_cangbaotu.qelp", kTreasureMap},
	{"wanfa_yinyongshilian.qelp", kTrial}, // 30
	{"mainIcn_feixian.qelp", kFlyingFairies},
	{"zhuoguei_Icon.qelp", ToGhostHunter},
	{"liujieshizhe_button.qelp", MsgDealMgr::QueryXunChaShiInfo},
	{"cm_bangpai_rob.qelp", kManorGuild},
	{"huodong_yaoqianshu.qelp", GoTo::MoneyTree}, // 35
	{"faction_war_button_Icon.qelp", ToGuildBattle},
	{"xiuxianlilian_Icon.qelp", GoTo::Open<XiuXianLayer>},
};

const struct {
	// A tag without a row here, such as 216, does nothing.
	int tag;
	Destination destination;
} kOtherButtons[] = {{214, ToConvoyMaster}, {215, ToTownSquare}, {219, GoTo::Open<OffLineExpLayer>}};

bool IsKnown(int id) { return id >= 1 && id <= int(std::size(kTable)); }

void Follow(const Way& way) {
	// Asked before anything else, so a refused tap neither advances the guide nor changes the
	// layer.
	if (way.isOpen && !way.isOpen()) return;
	if (!way.destination) {
		// Needs the main menu's window; without it the tap is dropped. This branch returns before
		// the guide step and the layer change below, which belong to a row's own destination.
		if (GameMenu* menu = FindWindow<GameMenu>()) menu->Tap(way.menuButton);
		return;
	}
	GuideStep();
	// Comes before the destination, so that a layer or window which that one picks has the last
	// word.
	if (GameLayer* layer = GameLayer::Current()) layer->ChooseLayer(-1);
	way.destination();
}

}

// Id 37 reads index 36, the last row. Ids 0 and 38 would fall outside the table, so they read
// index 0.
const char* DailyActivities::Icon(int id) { return kTable[IsKnown(id) ? id - 1 : 0].icon; }

void DailyActivities::Start(int id) {
	if (IsKnown(id)) Follow(kTable[id - 1].way);
}

void DailyActivities::StartByButton(int tag) {
	// The bare destination becomes a Way without a condition, so these buttons are never refused
	// here.
	for (const auto& button : kOtherButtons)
		if (button.tag == tag) Follow(button.destination);
}
