/*
 * Takes in the messages that change one number of the hero at a time. DealHeroValue() passes each
 * to DealMsgUpdateHeroData(), which stores the number, deals with what depends on it and returns a
 * Change; from that the caller chooses the effects on the screen. Plain numbers are stored through
 * StoredValue(), and those with consequences in the switch. A power change travels beside the
 * return value, in Heroes().powerUpdate.
 */
#include "net/hero/HeroValues.h"
#include "control/effects/BattleNumChangeAni.h"
#include "control/effects/SoundMgr.h"
#include "control/kit/Follow.h"
#include "control/kit/Gates.h"
#include "data/Rules.h"
#include "data/Texts.h"
#include "data/stores/CFaction.h"
#include "data/stores/CHero.h"
#include "data/tables/DataConsts.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "gameUI/hero/bag/HeroBagPage.h"
#include "gameUI/main/guide/FuncPushMgr.h"
#include "gameUI/main/improve/CheckImproveMgr.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/tracker/TeamTracker.h"
#include "net/Replies.h"
#include "net/activity/Escort.h"
#include "net/battle/Dungeon.h"
#include "net/main/Quests.h"
#include "world/map/GameMap.h"
#include <algorithm>
#include <climits>

enum {
	kSoundMoney = 36,
	kSoundExp = 37
};
static const int kPushedFeature = 8;

namespace MsgDealMgr {

// What an update led to. kOther means that the caller has no effect to show and the menu needn't
// be refreshed.
enum Change {
	kOther = -1,
	kExp = 0,
	kLevel = 1,
	kFightPower = 6
};

static void PlaySound(int id) {
	// Silent while a battle is open.
	if (!FindWindow<BattleLayer>()) SoundMgr::GetInstance()->PlayEffect(id);
}

static Change AddExp(int gained) {
	HeroData& me = MyHero();
	me.DetailData.exp += gained;
	PlaySound(kSoundExp);
	// The table counts from 0, so level 1 is looked up at 0.
	int64_t needed = DataConsts::GetInstance()->GetHeroLevelUpExp(me.level - 1);
	if (needed <= 0 || me.DetailData.exp < needed) return kExp; // the table ends with the highest level
	// What is left over counts towards the next level: 950 and a gain of 100, with 1000 needed,
	// give one level and 50.
	me.DetailData.exp -= needed;
	++me.level; // one at a time: the next message brings the next one

	for (int kind : {Improvement::kPetLevel, Improvement::kFightingPet, Improvement::kEvolvePet}) CheckImproveMgr::getInstance()->CheckImproveItemByIdx(kind);
	QueryUnGetTaskList(OpenTaskOp::kIds);
	std::string message;
	// The dungeon counts are asked for only once the level has opened them. message is there
	// because the call demands it; its text isn't used.
	if (!DataConsts::IsLimitedLevel(Str(kDungeonGate.text), me.level, message)) QueryCopy(DungeonOp::kPlayCounts);
	// Equality makes the push come once, on reaching the level. No level can be jumped over, since
	// AddExp() raises them singly.
	if (me.level == DataConsts::GetLimitLevel(Str(kGearUpgradeGate.text))) FuncPushMgr::GetInstance()->createPushEffectByIndex(kPushedFeature);
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->TurnOnButtonByLevel(me.level);
	TeamTracker::UpdateAll();
	return kLevel;
}

static void SetConvoy(bool runs) {
	HeroData& me = MyHero();
	me.ConvoyState = runs;
	// Only the end of a convoy resets its quality and turns automatic escorting back on. The
	// display is refreshed in both cases.
	if (!runs) {
		me.ConvoyFollow.Quality = 255;
		MyEscort().IsAutoConvoy = true;
	}
	ShowEscort();
}

// Values that are stored and no more; null for the others.
static int* StoredValue(int type) {
	HeroData& me = MyHero();
	HeroDetailData& detail = me.DetailData;
	// The base attributes lie in one array in the order of their types, so kFirstBase is at index
	// 0. The array must have room up to kLastBase.
	if (type >= HeroValue::kFirstBase && type <= HeroValue::kLastBase) return &detail.baseAttr[type - HeroValue::kFirstBase];
	switch (type) {
	case HeroValue::kPrestige: return &detail.Prestige;
	case HeroValue::kCultivation: return &detail.Daohagn;
	case HeroValue::kLife: return &detail.Hp;
	case HeroValue::kMostLife: return &detail.HpMax;
	case HeroValue::kAttack: return &detail.Ad;
	case HeroValue::kSpeed: return &detail.Speed;
	case HeroValue::kDefence: return &detail.Def;
	case HeroValue::kMagic: return &detail.Ap;
	case HeroValue::kHit: return &detail.Hit;
	case HeroValue::kAvoid: return &detail.Avoid;
	case HeroValue::kCombo: return &detail.Combo;
	case HeroValue::kCritical: return &detail.Crid;
	case HeroValue::kCounter: return &detail.BeatBack;
	case HeroValue::kAttackCounter: return &detail.AdBeatBack;
	case HeroValue::kMagicCounter: return &detail.ApBeatBack;
	case HeroValue::kMagicCritical: return &detail.ApCrit;
	case HeroValue::kMerit: return &detail.Gong;
	case HeroValue::kDuels: return &detail.PkVal;
	case HeroValue::kStamina: return &detail.Tili;
	case HeroValue::kAttackCritical: return &detail.AdCrit;
	case HeroValue::kTitleValue: return &me.titleValue;
	case HeroValue::kBagProgress: return &me.PackageOpenProgress;
	case HeroValue::kReflect: return &detail.HurtBack;
	case HeroValue::kCutHurt: return &detail.CutHurt;
	case HeroValue::kParry: return &detail.Parry;
	case HeroValue::kBlock: return &detail.Block;
	case HeroValue::kTenacity: return &detail.Tenacity;
	case HeroValue::kShopPoints: return &detail.shopPoint;
	case HeroValue::kContribution: return &Guilds().info.selfBangGong;
	}
	return nullptr;
}

static void SetIngots(int64_t& ingots, int64_t amount) {
	// The new amount is stored in any case, and the sound is played only if it is larger than the
	// old one.
	if (amount > std::exchange(ingots, amount)) PlaySound(kSoundMoney);
}

// Coins and skill points fly to the bag, and make new improvements possible.
static void GotSomething(GameLayer* layer, std::initializer_list<int> improvements) {
	for (int kind : improvements) CheckImproveMgr::getInstance()->CheckImproveItemByIdx(kind);
	if (layer) layer->StartGetItemOrMoneyCheck();
}

int DealMsgUpdateHeroData(GameLayer* layer, qov_Stream& body) {
	enum {
		kSet,
		kAdd
	};
	const int mode = body.ReadByte();
	const int type = body.ReadByte();
	const int64_t amount = body.ReadUInt();
	// Money is taken from amount, which has 64 bits and holds any unsigned 32-bit number; the
	// other values use this int.
	const int value = int(amount);

	HeroData& me = MyHero();
	HeroDetailData& detail = me.DetailData;
	BattleAwardInfo& award = BattleLayer::Params().m_award;
	// Types found here have no case in the switch below and end as kOther. A value that needs more
	// than storing belongs in the switch.
	if (int* stored = StoredValue(type)) *stored = value;
	switch (type) {
	case HeroValue::kPotential: {
		bool isGain = value > std::exchange(detail.Potential, value);
		if (isGain) award.secondGain = value;
		GotSomething(layer, {Improvement::kRaiseSkill});
		if (isGain) PlaySound(kSoundMoney);
		break;
	}
	case HeroValue::kExp: return mode == kAdd ? AddExp(value) : kOther;
	case HeroValue::kCoins: {
		// New amount less the old, while the new one is stored: from 500 to 650 it is 150.
		// Spending gives a negative number and leaves the award alone.
		int64_t gain = amount - std::exchange(detail.coin, amount);
		if (gain > 0) award.firstGain = int(gain);
		GotSomething(layer, {Improvement::kRaiseSkill});
		break;
	}
	case HeroValue::kBoundCoins: {
		int64_t gain = amount - std::exchange(detail.lockedCoin, amount);
		// Adds to what the award already has: 150 and a gain of 40 make 190. A negative award
		// counts as 0, and the sum stops at INT_MAX.
		if (gain > 0) award.firstGain = int(std::min<int64_t>(std::max(award.firstGain, 0) + gain, INT_MAX)); // both kinds of coins are shown as one
		GotSomething(layer, {Improvement::kRaiseSkill, Improvement::kPetArmour, Improvement::kAdvanceMount, Improvement::kStrengthenMount});
		break;
	}
	case HeroValue::kIngots: SetIngots(detail.yuanbao, amount); break;
	case HeroValue::kBoundIngots: SetIngots(detail.BindTongBao, amount); break;
	case HeroValue::kTitle:
		if (value == 0) me.titleText.clear();
		break;
	case HeroValue::kPower: {
		int& change = Heroes().powerUpdate;
		// Subtracted as double, so that two distant values can't overflow an int. Going from 5000
		// to 5200 leaves 200 for DealHeroValue() to show; no difference counts as no change.
		change = Truncate(double(value) - std::exchange(me.zhanDouLi, value));
		return change != 0 ? kFightPower : kOther;
	}
	case HeroValue::kBagSlots:
		me.PackageOpenNum = value;
		// The bag's page is refreshed for kSet only, though the number is stored in both modes.
		if (HeroBagPage* bag = HeroBagPage::Find(); bag && mode == kSet) bag->ShowOpenedSlots();
		break;
	case HeroValue::kEscort: SetConvoy(value == 1); break;
	case HeroValue::kWeaponLight:
		me.LightEffect = value;
		if (GameMap* map = FindWindow<GameMap>()) map->CheckHeroWeaponEffect();
		break;
	}
	return kOther;
}

static void DealHeroValue(qov_Stream& body) {
	GameLayer* layer = GameLayer::Current();
	// Without a game layer the message is dropped unread, and nothing is stored.
	if (!layer) return;
	int change = DealMsgUpdateHeroData(layer, body);
	if (change == kLevel) layer->ShowLevelUpEffect();
	// Taking the change sets it back to 0, so it isn't shown a second time.
	if (change == kFightPower) BattleNumChangeAni::GetInstance()->DelayShowBattlePowerChange(std::exchange(Heroes().powerUpdate, 0), 0.5f);
	if (GameMenu* menu = FindWindow<GameMenu>(); menu && change != kOther) menu->UpDataShow();
	// Sent for each value dealt with, kOther included, since a number may have changed even
	// without an effect.
	OwnChanged(Own::kValues);
}

static const Replies kHeroValues{{Msg::kHeroValue, DealHeroValue}};

}
