/*
 * Reads the replies about VIP levels, the month card and privilege cards into the stores.
 * DealMsgVIPInfo picks the handler by the first byte and can be called alone; the registered
 * DealVip calls it and then refreshes the menu and the open windows, which thus find the new
 * values. Some handlers send a further request instead of working out the result: after a gift the
 * awards are asked for again, after a bought dungeon time kDungeonTimes.
 */
#include "net/shop/Vip.h"
#include "control/kit/Follow.h"
#include "data/Texts.h"
#include "data/records/Reward.h"
#include "data/stores/CHero.h"
#include "data/stores/CMainMenu.h"
#include "data/stores/CWelfare.h"
#include "data/tables/DataConsts.h"
#include "gameUI/activity/daily/PrivilegeCardLayer.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/shop/vip/ZhiZunLayer.h"
#include "gameUI/shop/welfare/OffLineExpLayer.h"
#include "net/Common.h"
#include "net/RecordReaders.h"
#include "net/Replies.h"
#include "net/ScriptCalls.h"
#include "shell/link/Request.h"

void MsgDealMgr::QueryVipInfo(int op) { Request(Msg::kVip).Byte(op).Send(); }

namespace {

enum {
	kTextVipTooLow = 11622,
	kTextNoMoreTimes = 11623,
	kTextDaysLeft = 27797,
	kTextHoursLeft = 27798,
	kTextMinutesLeft = 27799
};

constexpr int kLevelSlots = 4, kMonthCardSlots = 3;
constexpr int kMonthCardRights = 16; // as a VIP level
constexpr int kLevelCurrency = 60021; // counted like an item, but only among a level's awards

void ReloadVipWindow() {
	const GameLayer* layer = GameLayer::Current();
	if (layer && layer->GetVipLayerFunc()) ToScripts::VipChanged();
}

void ReadAwardSlots(qov_Stream& body, int slots, bool isOfLevel, MCAwardInfo& awards) {
	// The number of slots is fixed, so unused ones are read as well. Of four slots with two items
	// and two zero ids, two entries remain. AwardId and AwardNum grow together, and one index
	// serves both. A pet's own data follows its count directly and must be read at once; the count
	// itself isn't kept.
	ReadList(body, slots, [&](int) {
		const int id = body.ReadWord();
		const int count = int(body.ReadUInt());
		if (id == Reward::kPet) {
			MsgDealMgr::ReadPetInfo(awards.AwardPet.emplace_back(), body);
		} else if ((id > 0 && id < Reward::kPet) || (isOfLevel && id == kLevelCurrency)) {
			awards.AwardId.push_back(id);
			awards.AwardNum.push_back(count);
		}
	});
}

void DealAwards(qov_Stream& body) {
	const DataConsts& consts = *DataConsts::GetInstance();
	std::vector<MCAwardInfo>& levels = Welfare().vipAwards;
	levels.clear();
	ReadList(body, body.ReadByte(), [&](int i) {
		MCAwardInfo& level = levels.emplace_back();
		level.CardPrice = int(body.ReadUInt());
		ReadAwardSlots(body, kLevelSlots, true, level);
		// Levels count from 1, the list from 0: its first entry gets the rights of VIP 1.
		consts.GetVipRightByLevel(i + 1, level.Vipright);
	});
	// This empties the stored card and refers to it, so the slots below aren't appended to old
	// awards.
	MCAwardInfo& card = Welfare().monthCard = {};
	ReadAwardSlots(body, kMonthCardSlots, false, card);
	card.CardPrice = body.ReadWord();
	card.AwardPerDay = body.ReadWord();
	consts.GetVipRightByLevel(kMonthCardRights, card.Vipright);
	MenuStore().monthCardReady = body.ReadByte();
}

void DealMonthCardBought(qov_Stream& body) {
	if (!ReadSuccess(body)) return;
	body.ReadByte();
	TipText(body);
	ReloadVipWindow();
}

void DealGift(qov_Stream& body) {
	if (ReadResult(body)) ReloadVipWindow();
	// Asked whether or not the gift was given, so the stored awards follow the server's either
	// way.
	MsgDealMgr::QueryVipInfo(VipOp::kAwards);
}

void DealState(qov_Stream& body) {
	VIPDataInfo& vip = MyVip();
	const int level = body.ReadByte();
	if (level > vip.vipLevel) Welfare().mystery.items.clear(); // its locked slots came without goods
	// Both stores hold the level and are set together. OwnChanged follows once the money is stored
	// too.
	MyHero().vipLevel = vip.vipLevel = level;
	vip.vipMoney = int(body.ReadUInt());
	OwnChanged(Own::kValues);
	vip.mcType = body.ReadByte();
	// Without a card of type 1 nothing more is read, and the end and the gift states keep their
	// last values. They count only while mcType is 1.
	if (vip.mcType != 1) return;
	vip.mcEnd = ReadDeadline(body);
	vip.mcGiftState = body.ReadByte();
	vip.mcGiftMonState = body.ReadByte();
}

void DealDungeonTimeBought(qov_Stream& body) {
	// The values count on from 1, so 2 stands for no more times and 3 for too few ingots. Only a
	// failure carries a reason.
	enum {
		kVipTooLow = 1,
		kNoMoreTimes,
		kTooFewIngots
	};
	if (body.ReadByte() != Result::kFailed) return MsgDealMgr::QueryVipInfo(VipOp::kDungeonTimes);
	const int reason = body.ReadByte();
	if (reason == kVipTooLow) Tip(kTextVipTooLow);
	if (reason == kNoMoreTimes) Tip(kTextNoMoreTimes);
	if (reason == kTooFewIngots && GameLayer::Current()) GameLayer::Current()->TipsYuanBao();
}

void DealDailyGift(qov_Stream& body) {
	if (body.ReadByte() != Result::kFailed) {
		// Cleared before the scripts are told, so that they don't find the gift still waiting.
		MenuStore().monthCardReady = 0;
		ReloadVipWindow();
	}
	TipText(body);
}

void DealCardAward(qov_Stream& body) {
	PrivilegeCard& cards = Welfare().privilegeCard;
	if (body.ReadByte() != Result::kFailed) cards.canClaim = cards.amount = 0;
	// Two texts follow, whatever the result: first the tip, then the one the cards keep. A failure
	// leaves the claim as it was.
	TipText(body);
	cards.text = body.ReadString();
}

// Gives only the largest unit, rounded down: 90000 seconds are 1 day, 86399 are 23 hours, and 59
// are 0 minutes.
std::string TimeLeftText(int seconds) {
	constexpr int kMinute = 60, kHour = 60 * kMinute, kDay = 24 * kHour;
	if (seconds >= kDay) return Str(kTextDaysLeft, seconds / kDay);
	if (seconds >= kHour) return Str(kTextHoursLeft, seconds / kHour);
	return Str(kTextMinutesLeft, seconds / kMinute);
}

void DealCards(qov_Stream& body) {
	PrivilegeCard& cards = Welfare().privilegeCard = {};
	cards.text = body.ReadString();
	// The four lists grow together, so one index means the same card in each. The time left is
	// made into text on arrival and doesn't count down afterwards.
	ReadList(body, body.ReadByte(), [&](int) {
		cards.kinds.push_back(body.ReadByte());
		cards.prices.push_back(int(body.ReadUInt()));
		cards.owned.push_back(body.ReadByte());
		cards.leftTimes.push_back(TimeLeftText(ReadDeadline(body).SecondsLeft()));
	});
	cards.canClaim = body.ReadByte();
	cards.amount = int(body.ReadUInt());
}

void DealVip(qov_Stream& body) {
	// The stores must be filled first, as everything below shows what they hold. The refresh runs
	// after each operation, even one that stored nothing.
	MsgDealMgr::DealMsgVIPInfo(body);
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->UpdateVipState(MyVip().vipLevel);
	if (OffLineExpLayer* page = FindWindow<OffLineExpLayer>()) page->UpdateVipState();
	if (IsWindowOpen<ZhiZunLayer>()) CallScript("ZhiZunLayer_LoadAwardView");
	if (PrivilegeCardLayer* page = FindWindow<PrivilegeCardLayer>()) page->updateShow();
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->CheckCanGetWard();
}

const Replies kVip{{Msg::kVip, DealVip}};

}

void MsgDealMgr::DealMsgVIPInfo(qov_Stream& body) {
	switch (body.ReadByte()) {
	case VipOp::kAwards: return DealAwards(body);
	case VipOp::kBuyMonthCard: return DealMonthCardBought(body);
	case VipOp::kTakeGift: return DealGift(body);
	case VipOp::kState: return DealState(body);
	case VipOp::kBuyDungeonTime: return DealDungeonTimeBought(body);
	case VipOp::kTakeDailyGift: return DealDailyGift(body);
	case VipOp::kTakeCardAward: return DealCardAward(body);
	case VipOp::kCards: return DealCards(body);
	}
}
