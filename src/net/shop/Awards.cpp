/*
 * Reads the welfare replies about awards and packs. What they say goes into the pack lists of
 * Welfare() and into the menu's flags and dots, whether or not a window is open; windows that are
 * open are then refreshed. Level packs are changed by their row in the stored list, limited and
 * event packs by their id, so a reply about a purchase makes sense only against the list that was
 * stored last.
 */
#include "net/shop/Awards.h"
#include "data/Lists.h"
#include "data/stores/CHero.h"
#include "data/stores/CMainMenu.h"
#include "data/stores/CWelfare.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/MenuRules.h"
#include "gameUI/shop/welfare/AwardRules.h"
#include "gameUI/shop/welfare/LevelUpRewardLayer.h"
#include "gameUI/shop/welfare/SevenDayLogLayer.h"
#include "gameUI/shop/welfare/welfareOnLineAwardLayer.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "net/RewardReader.h"
#include "net/shop/Welfare.h"
#include <algorithm>
#include <climits>

namespace {

constexpr Gate kDaysOpenUnasked{22629};
enum {
	kTextDayTaken = 11638,
	kTextNoDayLeft = 11639
};

constexpr int kLastItem = Reward::kCoins - 1, kWholeItem = 60005;
constexpr RewardForm::Rule kPetRule{Reward::kPet, Reward::kPet, RewardForm::kPet}, kWholeItemRule{kWholeItem, kWholeItem, RewardForm::kItem};
// Each rule covers the reward ids from its first to its last number: 0 is skipped, 1 to kLastItem
// come with a count, and the pet and the whole item have a rule of their own.
const RewardForm kPackForm{2, {{0, 0, RewardForm::kSkipped, 2}, {1, kLastItem, RewardForm::kCount, 2}, kPetRule, kWholeItemRule}};
constexpr int kRewardsOfPack = 3, kRewardsOfLimitPack = 6;

// Amounts beyond an int are capped instead of turning negative: 3000000000 becomes 2147483647.
int ReadAmount(qov_Stream& body) { return int(std::min<uint32_t>(body.ReadUInt(), INT_MAX)); }

template <class Read> std::vector<TaocanInfo> ReadPacks(qov_Stream& body, Read read) {
	std::vector<TaocanInfo> packs;
	ReadList(body, body.ReadByte(), [&](int position) {
		TaocanInfo& pack = packs.emplace_back();
		// Set before read is called, because a reader may use it: the event packs take their id
		// from it.
		pack.m_pos = position;
		read(pack);
	});
	return packs;
}

void ReadOffer(qov_Stream& body, TaocanInfo& pack, int rewards) {
	pack.m_packValue = int(body.ReadUInt());
	// 0 means that it can be bought.
	pack.m_canBuy = body.ReadByte() == 0;
	pack.m_awards = ReadRewards(body, rewards, kPackForm);
}

void MarkBought(qov_Stream& body, std::vector<TaocanInfo>& packs) {
	if (!ReadResult(body)) return;
	// The id is there to read after a success. One that is not in the list changes nothing.
	if (TaocanInfo* pack = FindPtrBy(&TaocanInfo::m_packId, int(body.ReadByte()), packs)) pack->m_canBuy = false;
}

// Null after a refusal, and for a row beyond the list.
TaocanInfo* ReadChangedPack(qov_Stream& body) {
	// The pointer leads into levelPacks, so it holds only until the next list replaces them.
	if (!ReadResult(body)) return nullptr;
	const size_t row = body.ReadByte();
	return row < Welfare().levelPacks.size() ? &Welfare().levelPacks[row] : nullptr;
}

void ShowLevelPack(const TaocanInfo& pack) {
	// Asked of all packs again, since another one may still be waiting after this one is taken.
	Awards::SetWaiting(Awards::kLevelPacks, IsAnyPackWaiting(Welfare().levelPacks, MyHero().level));
	if (LevelUpRewardLayer* window = FindWindow<LevelUpRewardLayer>()) window->updateReward(pack.m_pos);
}

void ShowLevelPacks() {
	if (LevelUpRewardLayer* window = FindWindow<LevelUpRewardLayer>()) window->reLoadData();
}

}

namespace Awards {

void SetAllTaken(MenuFlag::Position flag, bool isAllTaken) {
	// The flag is kept even if no menu is open.
	MenuStore().setActive(isAllTaken, flag);
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->UpdateWelfarePanel();
}

void SetWaiting(Award award, bool waits) {
	std::vector<int>& awards = MenuStore().welfareAwards;
	// The list grows on demand, and places added on the way count as not waiting: setting kSignIn
	// on an empty list makes three entries, the first two 0.
	if (awards.size() <= size_t(award)) awards.resize(size_t(award) + 1);
	awards[size_t(award)] = waits;
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->CheckCanGetWard();
}

// ---- For the time online

void DealOnlineState(qov_Stream& body) {
	const bool isRunning = body.ReadByte() == 1;
	const int taken = body.ReadByte(), total = body.ReadByte();
	const Deadline end = ReadDeadline(body);
	const int id = int(body.ReadUInt()), count = ReadAmount(body);
	// A running timer is not enough: with 3 of 3 taken nothing more comes, so the window closes
	// and the countdown goes.
	const bool isNextComing = isRunning && taken < total;
	SetAllTaken(MenuFlag::kOnlineGiftDone, !isNextComing);
	GameMenu* menu = FindWindow<GameMenu>();
	if (isNextComing) {
		if (auto* window = FindWindow<welfareOnLineAwardLayer>()) window->updateView(end, id, count);
		if (menu) menu->setOnlineTiming(true, end.SecondsLeft());
	} else {
		RemoveWindow<welfareOnLineAwardLayer>();
		if (menu) menu->RemoveOnlineTimeLabel();
	}
	if (menu) menu->CheckCanGetWard();
}

void DealOnlineTaken(qov_Stream& body) {
	if (body.ReadByte() == Result::kDone) {
		if (GameMenu* menu = FindWindow<GameMenu>()) {
			menu->RemoveOnlineTimeLabel();
			menu->CheckCanGetWard();
		}
		// This reply tells nothing about the next award, so the state is asked for again.
		MsgDealMgr::QueryKaifuHuodong(WelfareEvent::kOnlineAward, WelfareOp::kState, 0);
	}
	TipText(body);
}

// ---- The seven days

void DealDays(qov_Stream& body) {
	// The window reads the same body itself, so the place is remembered here and restored before
	// it is handed over.
	const int start = int(body.Position());
	const int total = body.ReadByte(), claimed = body.ReadByte();
	const bool isTodayOpen = body.ReadByte() == 0, isAllClaimed = claimed >= total;
	SetAllTaken(MenuFlag::kSevenDaysDone, isAllClaimed);
	// An open window is updated in any case. A closed one opens unasked only if today's award can
	// be taken, some are left and the gate is open.
	if (!IsWindowOpen<SevenDayLogLayer>() && (isAllClaimed || !isTodayOpen || !IsOpen(kDaysOpenUnasked))) return;
	SevenDayLogLayer* window = OpenWindow<SevenDayLogLayer>();
	if (!window) return;
	body.Seek(start);
	window->UPDATE_LAYER_INFO(body);
	window->setVisible(true);
}

void DealDayTaken(qov_Stream& body) {
	enum {
		kTakenToday = 1,
		kAllTaken,
		kSaysWhy
	};
	if (body.ReadByte() == Result::kDone) {
		SetWaiting(kSevenDays, false);
		if (SevenDayLogLayer* window = FindWindow<SevenDayLogLayer>()) window->UpdateLayer();
		return;
	}
	// After a refusal a second byte gives the reason. Only kSaysWhy brings a text along; an
	// unknown reason shows nothing.
	switch (body.ReadByte()) {
	case kTakenToday: return Tip(kTextDayTaken);
	case kAllTaken: return Tip(kTextNoDayLeft);
	case kSaysWhy: return TipText(body);
	}
}

// ---- Level packs

void DealLevelPackState(qov_Stream& body) {
	const bool isAllTaken = body.ReadByte() == 0;
	SetAllTaken(MenuFlag::kLevelRewardsDone, isAllTaken);
	// The stored packs may be older than this reply, so they are not asked once all are taken.
	SetWaiting(kLevelPacks, !isAllTaken && IsAnyPackWaiting(Welfare().levelPacks, MyHero().level));
}

void DealLevelPacks(qov_Stream& body) {
	Welfare().levelPacks = ReadPacks(body, [&](TaocanInfo& pack) {
		pack.m_packId = body.ReadByte();
		// In both flags 0 means yes.
		pack.m_canClaim = body.ReadByte() == 0;
		pack.m_canBuy = body.ReadByte() == 0;
		pack.m_needLevel = body.ReadByte();
		pack.m_awards = ReadRewards(body, kRewardsOfPack, RewardForms::kLevelPack);
		pack.m_buyAwards = ReadRewards(body, kRewardsOfPack, RewardForms::kLevelPack);
		pack.m_price = ReadAmount(body);
		pack.m_discount = body.ReadByte();
		pack.m_end = ReadDeadline(body);
	});
	ShowLevelPacks(); // a purchase names its row: old rows would sell something else than they show
}

void DealLevelPackTimes(qov_Stream& body) {
	std::vector<TaocanInfo>& packs = Welfare().levelPacks;
	// Times without a row in the list are left unread: eight times for five packs set rows 0 to 4.
	// Nothing is read behind them, so the rest does no harm.
	ReadList(body, std::min<int>(body.ReadByte(), int(packs.size())), [&](int row) { packs[size_t(row)].m_end = ReadDeadline(body); });
	ShowLevelPacks();
}

void DealLevelPackTaken(qov_Stream& body) {
	// The deadline stands ahead of the result, so it is read first, but it is stored only after a
	// success.
	const Deadline end = ReadDeadline(body);
	TaocanInfo* pack = ReadChangedPack(body);
	if (!pack) return;
	pack->m_canClaim = false;
	pack->m_end = end;
	ShowLevelPack(*pack);
}

void DealLevelPackBought(qov_Stream& body) {
	TaocanInfo* pack = ReadChangedPack(body);
	if (!pack) return;
	pack->m_canBuy = false;
	ShowLevelPack(*pack);
}

// ---- Packs for a limited time, and those of an event

void DealLimitPacks(qov_Stream& body) {
	Welfare().limitPacks = ReadPacks(body, [&](TaocanInfo& pack) {
		pack.m_packId = body.ReadByte();
		ReadOffer(body, pack, kRewardsOfLimitPack);
	});
}

void DealEventPacks(qov_Stream& body) {
	// Not used, but it has to be read to reach the packs.
	body.ReadUInt();
	Welfare().eventPacks = ReadPacks(body, [&](TaocanInfo& pack) {
		// These packs come without an id, so their row serves as one, and MarkBought finds them by
		// it: the third pack is 2.
		pack.m_packId = pack.m_pos;
		ReadOffer(body, pack, kRewardsOfPack);
	});
}

void DealLimitPackBought(qov_Stream& body) { MarkBought(body, Welfare().limitPacks); }
void DealEventPackBought(qov_Stream& body) { MarkBought(body, Welfare().eventPacks); }

}
