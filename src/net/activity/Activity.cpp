#include "net/activity/Activity.h"
#include "data/stores/CMainMenu.h"
#include "gameUI/activity/arena/CompeteMainLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/MenuButtons.h"
#include "gameUI/main/menu/MenuRules.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "net/activity/Arena.h"
#include "net/activity/BaiHua.h"
#include "net/activity/DailyBoss.h"
#include "net/activity/DiceBoard.h"
#include "net/activity/Escort.h"
#include "net/activity/KunLun.h"
#include "net/activity/LingQi.h"
#include "net/activity/SignIn.h"
#include "net/shop/GiftExchange.h"
#include "shell/link/Request.h"

namespace MsgDealMgr {
void QueryHuoDongInfo() { Request(Msg::kActivity).Word(ActivityOp::kBaiHuaButton).Send(); }
void QueryXunChaShiInfo() { Request(Msg::kActivity).Word(ActivityOp::kXunChaShi).Send(); }
void QueryChanlengeLingmo() { Request(Msg::kActivity).Word(ActivityOp::kLingMo).Send(); }
}

namespace {

// ---- The main menu's buttons

template <void (GameMenu::*TurnOn)(bool)> void Turn(GameMenu& menu, bool on) { (menu.*TurnOn)(on); }
template <int State> void TurnDebate(GameMenu& menu, bool on) { menu.TurnOnLundaoBtn(on, State); }

void TurnExchange(GameMenu& menu, bool on) {
	if (!on) return menu.RemoveMenuItemByTag(MenuButton::kExchange);
	menu.AddHrMenuItem("welfare_change_button.qelp", "welfare_change_button.qelp", {}, MenuButton::kExchange, false);
	menu.addEffectToMenuItem(MenuButton::kExchange, false, MenuButton::kLight);
}

const struct {
	int op, flag;
	void (*turn)(GameMenu& menu, bool on);
} kSwitches[] = {
	{ActivityOp::kBaiHuaButton, MenuFlag::kFlowerFairy, Turn<&GameMenu::TurnOnBaiHuaButton>},
	{ActivityOp::kKunLunButton, MenuFlag::kKunLun, Turn<&GameMenu::TurnOnKunLunShanButton>},
	{ActivityOp::kEscortButton, MenuFlag::kEscort, Turn<&GameMenu::TurnOnConvoyButton>},
	{ActivityOp::kLingMo, MenuFlag::kDemon, Turn<&GameMenu::TurnOnLingMoButton>},
	{ActivityOp::kFairyFieldButton, MenuFlag::kFlyingFairies, Turn<&GameMenu::TurnOnFlyFaryButton>},
	{ActivityOp::kXunChaShi, MenuFlag::kGuildRaid, Turn<&GameMenu::TurnOnRobButton>}, // as a reply, the number is the raid's
	{ActivityOp::kGiftButton, MenuFlag::kExchange, TurnExchange},
	{ActivityOp::kDiceBoardButton, MenuFlag::kDiceBoard, Turn<&GameMenu::TurnOnChuangGuanBtn>},
	{ActivityOp::kGuildBattleButton, MenuFlag::kGuildBattle, Turn<&GameMenu::TurnOnFactionWarBtn>},
	{ActivityOp::kLunDaoButton, MenuFlag::kDebate, TurnDebate<0>},
	{ActivityOp::kLunDaoButton2, MenuFlag::kDebate, TurnDebate<1>},
	{ActivityOp::kWeddingCardButton, MenuFlag::kWeddingInvite, Turn<&GameMenu::TurnOnMarriageCardBtn>},
	{ActivityOp::kWeddingApplicationsButton, MenuFlag::kWeddingAsk, Turn<&GameMenu::TurnOnMarriageCardOtherBtn>},
};

void ReadSwitch(int op, qov_Stream& body) {
	if (op == ActivityOp::kKunLunButton && !InGameLayer()) return;
	const bool on = body.ReadByte() == 1;
	for (const auto& row : kSwitches) {
		if (row.op != op) continue;
		MenuStore().setActive(on, row.flag);
		if (GameMenu* menu = FindWindow<GameMenu>()) row.turn(*menu, on);
	}
}

void ReadWeddingButton(qov_Stream& body) {
	const bool on = body.ReadByte() == 1;
	const Deadline start = MenuStore().marriageStart = ReadDeadline(body);
	MenuStore().setActive(on, MenuFlag::kWeddingStart);
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->TurnOnMarriageStartBtn(on, start.SecondsLeft());
}

// A new day: the numbers on them are asked for again, and the open arena's challenges.
void DealNewDay(qov_Stream& body) {
	if (body.ReadByte() != 1) return;
	MsgDealMgr::QueryArenaList(ArenaOp::kCount);
	MsgDealMgr::QueryRushGateInfo(DiceOp::kCount, 0);
	MsgDealMgr::QueryDailyBossInfo(DailyBossOp::kList, 0, 0);
	if (IsWindowOpen<CompeteMainLayer>()) MsgDealMgr::QueryArenaList(ArenaOp::kOpen);
}

// ---- The message

void DealMsgActivity(qov_Stream& body) {
	switch (const int op = body.ReadWord()) {
	case ActivityOp::kEnterBaiHua: ReadResult(body); return;
	case ActivityOp::kKunLun: return DealKunLun(body);
	case ActivityOp::kKunLunUpdate: return DealKunLunUpdate(body);
	case ActivityOp::kLingQi: return DealDonations(body);
	case ActivityOp::kDonateLingQi: return DealDonated(body);
	case ActivityOp::kSignIn: return DealSignIn(body);
	case ActivityOp::kEscortCarts: return DealEscortCart(body);
	case ActivityOp::kBaiHuaAward: return MsgDealMgr::DealMsgBaiHuaAward(body);
	case ActivityOp::kGiftList: return DealExchangeGifts(body);
	case ActivityOp::kExchangeGift: return DealGiftExchanged(body);
	case ActivityOp::kTakeGift: return DealExchangeTaken(body);
	case ActivityOp::kWeddingButton: return ReadWeddingButton(body);
	default: return ReadSwitch(op, body);
	}
}

const Replies kActivity{{Msg::kActivity, DealMsgActivity}, {Msg::kRefreshDaily, DealNewDay}};

}
