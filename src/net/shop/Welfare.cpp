/*
 * Sends the requests of the events that share Msg::kWelfare and gives each reply to its handler.
 * DealMsgKaifuHuodong reads the event's byte and then the operation's, walks kEvents and calls the
 * first row that fits; the handler reads the rest of the body, so its reads have to keep the
 * message's order. What it learns goes to the stores, the main menu's buttons, a note or tip, or a
 * window elsewhere. Some handlers send the next request themselves: the starter's gift is claimed
 * from its state's reply, and the second payment is asked about once the first one's gift is gone.
 */
#include "net/shop/Welfare.h"
#include "control/dialogs/NoteDialog3.h"
#include "data/Texts.h"
#include "data/stores/CActivity.h"
#include "data/stores/CHero.h"
#include "data/stores/CMainMenu.h"
#include "data/stores/CWelfare.h"
#include "engine/platform/Clock.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/MenuButtons.h"
#include "gameUI/main/menu/MenuRules.h"
#include "net/Common.h"
#include "net/RecordReaders.h"
#include "net/Replies.h"
#include "net/ScriptCalls.h"
#include "net/activity/MoneyTree.h"
#include "net/activity/NianShou.h"
#include "net/main/NpcTalk.h"
#include "net/shop/Awards.h"
#include "net/shop/OpeningEvents.h"
#include "shell/link/Request.h"

// The table at the end says who reads which event. Awards and packs with windows are in Awards.cpp.

namespace MsgDealMgr {

// ---- Requests

void QueryKaifuHuodong(int event, int op, int value) { Request(Msg::kWelfare).Byte(event).Byte(op).ByteIf(value != 0, value).Send(); }
// The index is sent even when it is 0, which QueryKaifuHuodong would leave out, so use this one
// where 0 is a real choice.
void TakeKaifuAwad(int event, int op, int index) { Request(Msg::kWelfare).Byte(event).Byte(op).Byte(index).Send(); }

void QueryWelFareInfo(int event, int value) {
	// No operation's byte goes with this request. These three events get the value's byte even for
	// 0; for the others the request ends behind the event, whatever the caller passes.
	const bool hasValue = event == WelfareEvent::kPetRace || event == WelfareEvent::kEquipRace || event == WelfareEvent::kDayRecharge;
	Request(Msg::kWelfare).Byte(event).ByteIf(hasValue, value).Send();
}

// With a value of 0 only two bytes follow the header: QueryFirstRenShenGuo sends 94 and 9, and the
// reply finds its row by the same pair.
static void AskForButton(int event, int op) { QueryKaifuHuodong(event, op, 0); }

void QueryFirstLoginKuaFuDuoBao() { AskForButton(WelfareEvent::kKuaFuDuoBao, ButtonOp::kKuaFuDuoBao); }
void QueryFirstRenShenGuo() { AskForButton(WelfareEvent::kRenShenGuo, ButtonOp::kRenShenGuo); }
void QueryFirstTangBaoCiFu() { AskForButton(WelfareEvent::kTangBaoCiFu, ButtonOp::kTangBaoCiFu); }
void QueryFirstYaoShiDuoBao() { AskForButton(WelfareEvent::kYaoShiDuoBao, ButtonOp::kYaoShiDuoBao); }
void QueryFirstFanpai() { AskForButton(WelfareEvent::kFanPai, ButtonOp::kFanPai); }
void QueryFirstXinFuKaiFu() { AskForButton(WelfareEvent::kXinFuKaiFu, ButtonOp::kXinFuKaiFu); }
void QueryFirstShuQiHuoDong() { AskForButton(WelfareEvent::kShuQiHuoDong, ButtonOp::kShuQiHuoDong); }
void QueryFirstBangDingShouJi() {}

enum {
	kTextNoCode = 11642,
	kTextBlankInCode = 11643
};

// The code stands directly behind the event, without an operation. A blank anywhere in it, also at
// its end, stops the request here with a tip.
void QuerySendPassWord(int event, const std::string& code) {
	if (code.empty()) return Tip(kTextNoCode);
	if (code.find(' ') != std::string::npos) return Tip(kTextBlankInCode);
	Request(Msg::kWelfare).Byte(event).Text(code).Send();
}

}

using MsgDealMgr::QueryKaifuHuodong;

namespace {

// ---- Gifts without a window

constexpr int kNoteZ = 100;
constexpr int kGiftText = 3; // an operation of the starter's gift, and the reason that says to ask for it

enum {
	kTextGiftRefusals = 11624, // one for each reason, in a row; so are the other refusals
	kTextGiftGone = 11626,
	kTextBeforeGift = 11627,
	kTextBehindGift = 11628,
	kTextSalary = 11629,
	kTextSalaryRefusals = 11630,
	kTextMount = 11632,
	kTextMountRefusals = 11633,
	kTextPlainGiftAnswers = 11640,
	kTextSalaryTitle = 27800,
	kTextMountTitle = 27801
};

// Reasons count from 1.
void TipReason(int reason, int firstText, int reasons) {
	// With 11630 as the first text and 2 reasons, reason 2 shows 11631, while 0 and 3 show
	// nothing. The upper bound matters because other texts follow directly: a third gift refusal
	// would show 11626, which is kTextGiftGone.
	if (reason >= 1 && reason <= reasons) Tip(firstText + reason - 1);
}

// Returns null when no note could be made, so a caller that goes on to change the note has to
// check.
NoteDialog3* ShowNote(const std::string& text, int mode = 0) {
	NoteDialog3* note = NoteDialog3::create();
	if (!note) return nullptr;
	note->setMode(mode); // before the text, so that it only chooses the caption: no NPC waits for an answer
	note->setText(text, engine::Align::Center);
	InGameLayer()->addChild(note, kNoteZ);
	return note;
}

void Offer(int title, int text, int mode, void (GameLayer::*take)()) {
	NoteDialog3* note = ShowNote(Str(text), mode);
	if (!note) return;
	note->setTitleSprite(Str(title));
	// The current layer is there, because DealMsgKaifuHuodong drops replies that come without one
	// and offers are made from its table only.
	note->setOkCallBack({GameLayer::Current(), take});
}

// Reasons 1 and 2 have a tip. Reason 3 is outside TipReason's range and stays silent there; it
// sends a request instead, whose reply reaches DealGiftText through the row for kGiftText.
void RefuseGift(int reason) {
	TipReason(reason, kTextGiftRefusals, 2);
	if (reason == kGiftText) QueryKaifuHuodong(WelfareEvent::kStarterGift, kGiftText, 0);
}

void DealGiftText(qov_Stream& body) { ShowNote(Str(kTextBeforeGift) + body.ReadString() + Str(kTextBehindGift)); }

void DealGiftState(qov_Stream& body) {
	if (body.ReadByte() == Result::kFailed) return RefuseGift(body.ReadByte());
	// Any state but a failure claims the gift at once, without asking the player. The answer
	// arrives in DealGiftTaken.
	QueryKaifuHuodong(WelfareEvent::kStarterGift, WelfareOp::kTake, 0);
}

void DealGiftTaken(qov_Stream& body) {
	constexpr int kGone = 4;
	// Behind a success comes the gift's text, behind a failure the reason's byte, so the first
	// byte decides how the rest is read. Reason 4 is picked out before RefuseGift, which would
	// pass over it in silence.
	if (body.ReadByte() != Result::kFailed) return DealGiftText(body);
	const int reason = body.ReadByte();
	reason == kGone ? Tip(kTextGiftGone) : RefuseGift(reason);
}

void OfferSalary(qov_Stream&) { Offer(kTextSalaryTitle, kTextSalary, 1, &GameLayer::TakeGongziCallBack); }
void OfferMount(qov_Stream&) { Offer(kTextMountTitle, kTextMount, 0, &GameLayer::TakeHorseCallBack1); }

void DealSalaryTaken(qov_Stream& body) {
	// All but kDone counts as a refusal here and has a reason behind it; the mount's reply below
	// reads a reason for kFailed only.
	if (body.ReadByte() != Result::kDone) TipReason(body.ReadByte(), kTextSalaryRefusals, 2);
}

void DealMountTaken(qov_Stream& body) {
	if (body.ReadByte() == Result::kFailed) TipReason(body.ReadByte(), kTextMountRefusals, 4);
}

// Success is turned into reason 1 and shows 11640; otherwise the next byte is the reason, and 2
// shows 11641. That byte is read only when the first one isn't kDone.
void DealPlainGiftTaken(qov_Stream& body) { TipReason(body.ReadByte() == Result::kDone ? 1 : body.ReadByte(), kTextPlainGiftAnswers, 2); }

// ---- The main menu's buttons

using MenuSwitch = void (GameMenu::*)(bool on);

void Switch(MenuSwitch turn, bool on) {
	// Without an open menu the call does nothing, so a state that has to outlast this needs the
	// overload with a flag.
	if (GameMenu* menu = FindWindow<GameMenu>()) (menu->*turn)(on);
}

// The flag is for the menu of the next map.
void Switch(MenuFlag::Position flag, MenuSwitch turn, bool on) {
	MenuStore().setActive(on, flag);
	Switch(turn, on);
}

// OnState is the byte that turns the button on, and every other one turns it off: the second
// payment's shows for 0, the discount's for 1.
template <MenuFlag::Position Flag, MenuSwitch Turn, int OnState> void SwitchByState(qov_Stream& body) { Switch(Flag, Turn, body.ReadByte() == OnState); }

template <MenuSwitch Turn, MenuSwitch ShowDot> void SwitchWithDot(qov_Stream& body) {
	enum {
		kWaits = 1,
		kRuns,
		kOver
	};
	// State 1 shows the button with its dot, 2 the button without it, and 3 takes the button away
	// and leaves the dot as it was. A failed result or another state changes nothing.
	if (body.ReadByte() != Result::kDone) return;
	const int state = body.ReadByte();
	if (state < kWaits || state > kOver) return;
	Switch(Turn, state != kOver);
	if (state != kOver) Switch(ShowDot, state == kWaits);
}

template <MenuSwitch Turn> void SwitchOnInTime(qov_Stream& body) {
	// The declarations run from left to right, so the start is read before the end, as the message
	// has them.
	const int64_t start = body.ReadUInt(), end = body.ReadUInt(), now = engine::wallSeconds();
	// Both limits are exclusive. Outside them nothing is switched, so this can't turn off a button
	// that is already on.
	if (start < now && now < end) Switch(Turn, true);
}

void ReadTime(qov_Stream& body, EventTime& time) {
	time.startTime = body.ReadUInt();
	time.endTime = body.ReadUInt();
}

void DealGinsengTime(qov_Stream& body) { ReadTime(body, ActivityStore().renShenGuo); } // the scripts turn its button on

// Unlike SwitchOnInTime this doesn't compare the times: they go to the store, and any such reply
// turns the button on.
void DealKeyTreasureTime(qov_Stream& body) {
	ReadTime(body, ActivityStore().yaoShiDuoBao);
	Switch(&GameMenu::TurnOnYaoShiDuoBao, true);
}

void ShowOpeningEvents(qov_Stream&) { Switch(MenuFlag::kOpeningEvents, &GameMenu::TurnOnKaifuButton, true); }

// The menu's dots stand for the awards that wait.
void DealWelfareReady(qov_Stream& body) {
	constexpr int kWelfareKinds = 4;
	std::vector<int>& waiting = MenuStore().welfareAwards;
	// Every mark starts at 0, so a kind that the message doesn't name loses the mark it had. Kinds
	// 2 and 4 give 0, 1, 0, 1.
	waiting.assign(kWelfareKinds, 0);
	ReadList(body, body.ReadByte(), [&](int) {
		const int kind = body.ReadByte();
		body.ReadByte(); // whatever it says, a kind that is named waits
		// An unknown kind is dropped only after both its bytes are read, or the next entry would
		// start in the wrong place.
		if (kind >= 1 && kind <= kWelfareKinds) waiting[size_t(kind - 1)] = 1;
	});
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->CheckCanGetWard();
}

// ---- The first payment's gift; that of the second follows it

constexpr int kPayGiftTaken = 3;

void AskForSecondPay() { QueryKaifuHuodong(WelfareEvent::kSecondPay, WelfareOp::kState, 0); }

void DealFirstPayState(qov_Stream& body) {
	const bool isTaken = body.ReadByte() != 0;
	Switch(MenuFlag::kFirstPay, &GameMenu::TurnOnFirstPayButton, !isTaken);
	// The reply meets the row for kSecondPay, which sets that button by its own state.
	if (isTaken) AskForSecondPay();
}

void DealFirstPayTaken(qov_Stream& body) {
	if (!ReadResult(body)) return;
	Switch(MenuFlag::kFirstPay, &GameMenu::TurnOnFirstPayButton, false);
	// The flag above is stored with or without a menu, but the second payment is asked about only
	// when a menu is open.
	if (FindWindow<GameMenu>()) AskForSecondPay();
}

// ---- Events with windows elsewhere

constexpr int kGinsengRival = 3;

// A handler gets nothing but the body, so the event is fixed as a template argument. Its rows use
// kOthers, which leaves the operation's byte for the window to read.
template <int Event> void ToOpening(qov_Stream& body) { ToOpeningWindow(Event, body); }

void DealFestivalPacks(qov_Stream& body) {
	// The store hears of the list before the window gets it. As this row names its operation, the
	// body already stands behind that byte.
	Welfare().ListCame();
	ToOpeningWindow(WelfareEvent::kFestivalGift, body);
}

void DealFestivalPackTaken(qov_Stream& body) {
	// This holds only because the row uses kOthers: the body stands before the operation, and two
	// bytes on comes the result.
	body.Seek(int(body.Position()) + 2); // the operation, and which pack
	ReadResult(body);
	// The list is asked for again after a refusal as well as after a success, and the store is set
	// to await it before the request goes out.
	Welfare().isListAwaited = true;
	QueryKaifuHuodong(WelfareEvent::kFestivalGift, OpeningOp::kList, 0);
}

void DealGinsengRival(qov_Stream& body) {
	if (!ReadSuccess(body)) return;
	// The scripts are told only after the record has been read into the store; a failure leaves
	// the store untouched and the scripts uncalled.
	MsgDealMgr::ReadHeroDetailData(body, Heroes().renShenGuoHero);
	ToScripts::RivalLoaded();
}

// ---- The table

constexpr int kOthers = -1; // any operation, or none: the handler gets the body from behind the event's byte

// The first row that fits counts. What none fits is the scripts' alone, who have seen the message before.
using namespace WelfareEvent;
// A row with kOthers has to stand behind the named operations of its event, or it would take their
// replies. Event 16 with operation 3 reaches ShowOpeningEvents, and with any other it goes on to
// ToOpening<kEquipRace>.
constexpr struct {
	int event, op;
	ReplyHandler handle;
} kEvents[] = {
	{kStarterGift, WelfareOp::kState, DealGiftState},
	{kStarterGift, WelfareOp::kTake, DealGiftTaken},
	{kStarterGift, kGiftText, DealGiftText},
	{kSalary, WelfareOp::kState, OfferSalary},
	{kSalary, WelfareOp::kTake, DealSalaryTaken},
	{kMount, WelfareOp::kState, OfferMount},
	{kMount, WelfareOp::kTake, DealMountTaken},
	{kPlainGift, WelfareOp::kTake, DealPlainGiftTaken},

	{kOnlineAward, WelfareOp::kState, Awards::DealOnlineState},
	{kOnlineAward, WelfareOp::kTake, Awards::DealOnlineTaken},
	{kSevenDays, WelfareOp::kState, Awards::DealDays},
	{kSevenDays, WelfareOp::kTake, Awards::DealDayTaken},
	{kLevelPacks, WelfareOp::kState, Awards::DealLevelPackState},
	{kLevelPacks, WelfareOp::kTake, Awards::DealLevelPackTaken},
	{kLevelPacks, LevelPackOp::kList, Awards::DealLevelPacks},
	{kLevelPacks, LevelPackOp::kBuy, Awards::DealLevelPackBought},
	{kLevelPacks, LevelPackOp::kTimes, Awards::DealLevelPackTimes},
	{kDiscount, DiscountOp::kList, Awards::DealLimitPacks},
	{kDiscount, DiscountOp::kBuy, Awards::DealLimitPackBought},
	{kEventPacks, WelfareOp::kState, Awards::DealEventPacks},
	{kEventPacks, WelfareOp::kTake, Awards::DealEventPackBought},

	{kFirstPay, WelfareOp::kState, DealFirstPayState},
	{kFirstPay, kPayGiftTaken, DealFirstPayTaken},
	{kSecondPay, WelfareOp::kState, SwitchByState<MenuFlag::kSecondPay, &GameMenu::TurnOnSecondPayButton, 0>},
	{kDiscount, WelfareOp::kState, SwitchByState<MenuFlag::kDiscount, &GameMenu::TurnOnDiscountButton, 1>},
	{kEquipRace, ButtonOp::kOpeningEvents, ShowOpeningEvents},
	{kRedPacket, ButtonOp::kRedPacket, SwitchWithDot<&GameMenu::TurnOnFahongbaoButton, &GameMenu::ShowHongbaoRedPoint>},
	{kLuckyBag, ButtonOp::kLuckyBag, SwitchWithDot<&GameMenu::TurnOnXingFuDaiButton, &GameMenu::ShowXingFuBaoDaiRedPoint>},
	{kRenShenGuo, ButtonOp::kRenShenGuo, DealGinsengTime},
	{kYaoShiDuoBao, ButtonOp::kYaoShiDuoBao, DealKeyTreasureTime},
	{kFanPai, ButtonOp::kFanPai, SwitchOnInTime<&GameMenu::TurnOnFanpaiButton>},
	{kXinFuKaiFu, ButtonOp::kXinFuKaiFu, SwitchOnInTime<&GameMenu::TurnOnXinFuKaiFuButton>},
	{kShuQiHuoDong, ButtonOp::kShuQiHuoDong, SwitchOnInTime<&GameMenu::TurnOnShuQiHuoDongButton>},

	{kLevelRace, kOthers, ToOpening<kLevelRace>},
	{kPowerRace, kOthers, ToOpening<kPowerRace>},
	{kPetRace, kOthers, ToOpening<kPetRace>},
	{kEquipRace, kOthers, ToOpening<kEquipRace>},
	{kDayRecharge, kOthers, ToOpening<kDayRecharge>},
	{kFestivalGift, OpeningOp::kList, DealFestivalPacks},
	{kFestivalGift, kOthers, DealFestivalPackTaken},
	{kTotalRecharge, kOthers, ToOpening<kTotalRecharge>},
	{kTotalCost, kOthers, ToOpening<kTotalCost>},
	{kMoneyTree, kOthers, DealMoneyTree},
	{kRenShenGuo, kGinsengRival, DealGinsengRival},

	{kNianShou, kOthers, DealNianShou},
};

const Replies kWelfareEvents{
	{Msg::kWelfare, MsgDealMgr::DealMsgKaifuHuodong},
	{Msg::kWelfareReady, DealWelfareReady},
};

}

void MsgDealMgr::DealMsgKaifuHuodong(qov_Stream& body) {
	const int event = body.ReadByte();
	if (!GameLayer::Current()) return;
	const int behindEvent = int(body.Position());
	const int op = body.ReadByte();
	for (const auto& row : kEvents) {
		if (row.event != event || (row.op != op && row.op != kOthers)) continue;
		// The operation's byte was read to compare the rows, so the body goes back to let the
		// handler read it as its own first byte.
		if (row.op == kOthers) body.Seek(behindEvent);
		return row.handle(body);
	}
}
