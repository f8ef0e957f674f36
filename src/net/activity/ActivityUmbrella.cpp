// Msg::kActivity, which all timed activities share.
#include "control/kit/Level.h"
#include "control/kit/Money.h"
#include "data/stores/CHero.h"
#include "data/stores/CMainMenu.h"
#include "data/stores/DataMgr.h"
#include "gameUI/activity/events/KunLunMainLayer.h"
#include "gameUI/activity/games/AnimaDonateLayer.h"
#include "gameUI/activity/games/DailySignInLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/MenuButtons.h"
#include "gameUI/main/menu/MenuRules.h"
#include "gameUI/shop/welfare/WelFareExchangeLayer.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "net/activity/Activity.h"
#include "net/activity/BaiHuaAward.h"
#include "net/activity/Daily.h"
#include "net/activity/Escort.h"
#include <algorithm>

namespace {

CMainMenu& MenuStore() { return DataMgr::GetInstance()->GetMainMenu(); }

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
	const int seconds = std::min(int(body.ReadUInt()), 1 << 30);
	MenuStore().marriageStart = Deadline::In(seconds);
	MenuStore().setActive(on, MenuFlag::kWeddingStart);
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->TurnOnMarriageStartBtn(on, seconds);
}

// ---- Kunlun

KunLunMainLayer* KunLunPanel() { return FindChild<KunLunMainLayer>(FindWindow<GameMenu>(), KunLunMainLayer::kTag); }

void ReadKunLun(qov_Stream& body) {
	KunLunMainLayer* panel = KunLunPanel();
	switch (body.ReadByte()) {
	case KunLunOp::kEnter:
		body.ReadByte(); // the text says how it went
		return TipText(body);
	case KunLunOp::kRanking:
		if (panel) panel->ReadKunLunShanPaiHang(body);
		return;
	case KunLunOp::kInfo:
		if (panel) panel->ReadKunLunShanInfo(body);
		return;
	case KunLunOp::kRooms: return MsgDealMgr::ReadRoomInfo(body);
	case KunLunOp::kChangeRoom:
		body.ReadWord(); // the room
		return TipText(body);
	}
}

// ---- Donations

void ReadDonations(qov_Stream& body) {
	AnimaInfo info;
	info.spirit = int(body.ReadUInt());
	info.donationsLeft = body.ReadByte();
	for (AnimaInfo::Level& level : info.levels) {
		level.token = body.ReadWord();
		level.reward = int64_t(body.ReadULongInt());
	}
	MenuStore().setActive(info.donationsLeft != 0, kDonationFlag);
	MenuStore().animaNum = IsOpen(MenuRules::kDonationGate) ? info.donationsLeft : 0;
	if (auto* window = FindWindow<AnimaDonateLayer>()) window->ReLoadAnimaInfo(info);
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->SetGamePlayButtonNum(MenuButton::kDonation);
}

void ReadDonated(qov_Stream& body) {
	static const std::vector<int> kTokenSources{13, 1, 14};
	body.ReadByte(); // the level
	const int result = body.ReadByte();
	if (result == Result::kFailed) return ShowWhereToGet(body.ReadString(), kTokenSources);
	auto* window = FindWindow<AnimaDonateLayer>();
	if (window && result == Result::kDone) window->SetAnimaVal(int(body.ReadUInt()));
}

// ---- Signing in

void ReadCalendar(qov_Stream& body) {
	DailySignInfo calendar;
	calendar.isSignedToday = body.ReadByte() != 0;
	calendar.signedDays = body.ReadByte();
	ReadList(body, body.ReadByte(), [&](int) {
		DailyAwardInfo& day = calendar.days.emplace_back();
		body.ReadByte(); // nothing shows it
		day.id = int(body.ReadUInt());
		day.count = body.ReadUInt();
		day.badge = body.ReadByte();
		day.badgeValue = body.ReadByte();
	});
	if (auto* window = FindWindow<DailySignInLayer>()) window->LoadData(calendar);
}

void ReadSigned(qov_Stream& body) {
	constexpr size_t kSignInAward = 2; // among those of the welfare
	if (ReadResultAndTip(body) != Result::kDone) return;
	std::vector<int>& awards = MenuStore().welfareAwards;
	if (awards.size() > kSignInAward) awards[kSignInAward] = 0;
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->addEffectToMenuItem(MenuButton::kSignIn, false, MenuButton::kLight);
	if (auto* window = FindWindow<DailySignInLayer>()) window->UpdateScrollLayer();
}

void ReadSignIn(qov_Stream& body) {
	const int op = body.ReadByte();
	if (op == SignInOp::kPage) ReadCalendar(body);
	if (op == SignInOp::kSign) ReadSigned(body);
}

// ---- The rest

void ReadCart(qov_Stream& body) {
	HeroData& me = MyHero();
	me.ConvoyState = body.ReadByte() == 1 ? HeroData::kMineEscort : 0;
	me.ConvoyFollow = {};
	me.ConvoyFollow.Quality = body.ReadByte();
	MsgDealMgr::ShowEscort();
}

void ReadExchanged(qov_Stream& body) {
	body.ReadUInt(); // the gift
	if (ReadResultAndTip(body) == Result::kDone) MsgDealMgr::QueryExCangeInfo();
}

void DealMsgActivity(qov_Stream& body) {
	switch (const int op = body.ReadWord()) {
	case ActivityOp::kEnterBaiHua: ReadResult(body); return;
	case ActivityOp::kKunLun: return ReadKunLun(body);
	case ActivityOp::kKunLunUpdate:
		if (KunLunMainLayer* panel = KunLunPanel()) panel->UpdateKunLunShanData(body);
		return;
	case ActivityOp::kLingQi: return ReadDonations(body);
	case ActivityOp::kDonateLingQi: return ReadDonated(body);
	case ActivityOp::kSignIn: return ReadSignIn(body);
	case ActivityOp::kEscortCarts: return ReadCart(body);
	case ActivityOp::kBaiHuaAward: return MsgDealMgr::DealMsgBaiHuaAward(body);
	case ActivityOp::kGiftList:
		if (auto* window = FindWindow<WelFareExchangeLayer>()) window->UpdateLayerInfo(body);
		return;
	case ActivityOp::kExchangeGift: return ReadExchanged(body);
	case ActivityOp::kTakeGift:
		body.ReadWord(); // which, and how it went: the text says so
		return TipText(body);
	case ActivityOp::kWeddingButton: return ReadWeddingButton(body);
	default: return ReadSwitch(op, body);
	}
}

const Replies kActivity{{Msg::kActivity, DealMsgActivity}};

}
