#pragma once
#include "data/ItemMgr.h"
#include "data/stores/CEquip.h"
#include "data/stores/CHero.h"
#include "data/stores/DataMgr.h"
#include "data/tables/DataConsts.h"
#include "gameUI/hero/forge/ForgeRules.h"
#include "sample/server/Hero.h"
#include "tests/support/GameTest.h"

// A hero of level 50 without coins, whose items the test puts straight into the stores.
struct Belongings : GameTest {
	// Of the sample.
	enum {
		kReedDagger = 1, // the tiers of a series: each needs ten levels more
		kAshDagger = 2,
		kPineDagger = 3,
		kStarDagger = 5,
		kDawnDagger = 8,
		kHempRobe = 121,
		kOre = 501,
		kCopperThread = 506,
		kRerollStone = 610,
		kLockStone = 611,
		kRefiningStone = 801,
		kWhetstone = 851,
		kBelt = 1043,
		kNecklace = 1055,
		kGreatRerollStone = 2516
	};

	Belongings() {
		Game();
		MyHero().level = 50;
		MyHero().PackageOpenNum = 20;
		Bag().assign(30, {});
		SetCoins(0);
	}

	static std::vector<PItem>& Bag() { return DataMgr::GetInstance()->GetEquip().packageList; }
	static PItem Make(int id, int count = 1) {
		PItem item = sample::MakeItem(id, count);
		item.m_item = DataConsts::GetInstance()->getCItemByID(id);
		return item;
	}
	static PItem& Carry(size_t pos, int id, int count = 1) { return Bag()[pos] = Make(id, count); }
	static PItem& Wear(int slot, int id) { return MyHero().equip.Write(slot) = Make(id); }
	static void SetCoins(int64_t coins) { // both kinds count
		MyHero().DetailData.lockedCoin = coins / 2;
		MyHero().DetailData.coin = coins - coins / 2;
	}
};
