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

enum Change {
	kOther = -1,
	kExp = 0,
	kLevel = 1,
	kFightPower = 6
};

static void PlaySound(int id) {
	if (!FindWindow<BattleLayer>()) SoundMgr::GetInstance()->PlayEffect(id);
}

static Change AddExp(int gained) {
	HeroData& me = MyHero();
	me.DetailData.exp += gained;
	PlaySound(kSoundExp);
	int64_t needed = DataConsts::GetInstance()->GetHeroLevelUpExp(me.level - 1);
	if (needed <= 0 || me.DetailData.exp < needed) return kExp; // the table ends with the highest level
	me.DetailData.exp -= needed;
	++me.level; // one at a time: the next message brings the next one

	for (int kind : {Improvement::kPetLevel, Improvement::kFightingPet, Improvement::kEvolvePet}) CheckImproveMgr::getInstance()->CheckImproveItemByIdx(kind);
	QueryUnGetTaskList(OpenTaskOp::kIds);
	std::string message;
	if (!DataConsts::IsLimitedLevel(Str(kDungeonGate.text), me.level, message)) QueryCopy(DungeonOp::kPlayCounts);
	if (me.level == DataConsts::GetLimitLevel(Str(kGearUpgradeGate.text))) FuncPushMgr::GetInstance()->createPushEffectByIndex(kPushedFeature);
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->TurnOnButtonByLevel(me.level);
	TeamTracker::UpdateAll();
	return kLevel;
}

static void SetConvoy(bool runs) {
	HeroData& me = MyHero();
	me.ConvoyState = runs;
	if (!runs) {
		me.ConvoyFollow.Quality = 255;
		me.IsAutoConvoy = true;
	}
	ShowEscort();
}

// Values that are stored and no more; null for the others.
static int* StoredValue(int type) {
	HeroData& me = MyHero();
	HeroDetailData& detail = me.DetailData;
	switch (type) {
	case 1: return &detail.Prestige;
	case 7: return &detail.Daohagn;
	case 9: return &detail.Hp;
	case 10: return &detail.HpMax;
	case 13: return &detail.Ad;
	case 14: return &detail.Speed;
	case 15: return &detail.Def;
	case 16: return &detail.baseAttr[0];
	case 17: return &detail.baseAttr[1];
	case 18: return &detail.baseAttr[2];
	case 19: return &detail.baseAttr[3];
	case 20: return &detail.baseAttr[4];
	case 28: return &detail.Ap;
	case 29: return &detail.Hit;
	case 30: return &detail.Avoid;
	case 33: return &detail.Combo;
	case 34: return &detail.Crid;
	case 35: return &detail.BeatBack;
	case 36: return &detail.AdBeatBack;
	case 37: return &detail.ApBeatBack;
	case 38: return &detail.ApCrit;
	case 39: return &detail.Gong;
	case 40: return &detail.PkVal;
	case 42: return &detail.Tili;
	case 43: return &detail.AdCrit;
	case 49: return &me.titleValue;
	case 52: return &me.PackageOpenProgress;
	case 53: return &detail.HurtBack;
	case 54: return &detail.CutHurt;
	case 55: return &detail.Parry;
	case 56: return &detail.Block;
	case 57: return &detail.Tenacity;
	case 59: return &detail.shopPoint;
	case 62: return &Guilds().info.selfBangGong;
	}
	return nullptr;
}

static void SetIngots(int64_t& ingots, int64_t amount) {
	if (amount > std::exchange(ingots, amount)) PlaySound(kSoundMoney);
}

// Coins and skill points fly to the bag, and make new improvements possible.
static void GotSomething(GameLayer* layer, std::initializer_list<int> improvements) {
	for (int kind : improvements) CheckImproveMgr::getInstance()->CheckImproveItemByIdx(kind);
	if (layer) layer->StartGetItemOrMoneyCheck();
}

int DealMsgUpdateHeroData(GameLayer* layer, qov_Stream& body) {
	enum {
		kPotential = 6,
		kExperience = 8,
		kCoins = 26,
		kIngots = 27,
		kBoundIngots = 46,
		kTitle = 48,
		kPower = 50,
		kBagSlots = 51,
		kBoundCoins = 58,
		kEscort = 60,
		kWeaponLight = 61,
	};
	enum {
		kSet,
		kAdd
	};
	const int mode = body.ReadByte();
	const int type = body.ReadByte();
	const int64_t amount = body.ReadUInt();
	const int value = int(amount);

	HeroData& me = MyHero();
	HeroDetailData& detail = me.DetailData;
	BattleAwardInfo& award = BattleLayer::Params().m_award;
	if (int* stored = StoredValue(type)) *stored = value;
	switch (type) {
	case kPotential: {
		bool isGain = value > std::exchange(detail.Potential, value);
		if (isGain) award.secondGain = value;
		GotSomething(layer, {Improvement::kRaiseSkill});
		if (isGain) PlaySound(kSoundMoney);
		break;
	}
	case kExperience: return mode == kAdd ? AddExp(value) : kOther;
	case kCoins: {
		int64_t gain = amount - std::exchange(detail.coin, amount);
		if (gain > 0) award.firstGain = int(gain);
		GotSomething(layer, {Improvement::kRaiseSkill});
		break;
	}
	case kBoundCoins: {
		int64_t gain = amount - std::exchange(detail.lockedCoin, amount);
		if (gain > 0) award.firstGain = int(std::min<int64_t>(std::max(award.firstGain, 0) + gain, INT_MAX)); // both kinds of coins are shown as one
		GotSomething(layer, {Improvement::kRaiseSkill, Improvement::kPetArmour, Improvement::kAdvanceMount, Improvement::kStrengthenMount});
		break;
	}
	case kIngots: SetIngots(detail.yuanbao, amount); break;
	case kBoundIngots: SetIngots(detail.BindTongBao, amount); break;
	case kTitle:
		if (value == 0) me.titleText.clear();
		break;
	case kPower: {
		int& change = Heroes().powerUpdate;
		change = Truncate(double(value) - std::exchange(me.zhanDouLi, value));
		return change != 0 ? kFightPower : kOther;
	}
	case kBagSlots:
		me.PackageOpenNum = value;
		if (HeroBagPage* bag = HeroBagPage::Find(); bag && mode == kSet) bag->ShowOpenedSlots();
		break;
	case kEscort: SetConvoy(value == 1); break;
	case kWeaponLight:
		me.LightEffect = value;
		if (GameMap* map = FindWindow<GameMap>()) map->CheckHeroWeaponEffect();
		break;
	}
	return kOther;
}

static void DealHeroValue(qov_Stream& body) {
	GameLayer* layer = GameLayer::Current();
	if (!layer) return;
	int change = DealMsgUpdateHeroData(layer, body);
	if (change == kLevel) layer->ShowLevelUpEffect();
	if (change == kFightPower) BattleNumChangeAni::GetInstance()->DelayShowBattlePowerChange(std::exchange(Heroes().powerUpdate, 0), 0.5f);
	if (GameMenu* menu = FindWindow<GameMenu>(); menu && change != kOther) menu->UpDataShow();
	MineChanged(Mine::kValues);
}

static const Replies kHeroValues{{Msg::kHeroValue, DealHeroValue}};

}
