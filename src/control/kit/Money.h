#pragma once
#include <cstdint>
#include <string>
#include <vector>

// What the player can spend.
int64_t Coins(); // bound and free ones together
int64_t Ingots();
int64_t BoundIngots();

// Whether that is enough; if not, a box says where to get more.
//   if (CanPayCoins(m_cost)) MsgDealMgr::QueryLearnHeroSkill(m_skill);
bool CanPayCoins(int64_t cost);
bool CanPayIngots(int64_t cost);

void ShowWhereToGetCoins();

// That box for anything else that is missing, with up to three ways to it. NoteDialog1Jumps.cpp says where they lead; scripts know
// them by these numbers.
//   ShowWhereToGet(kTextNoStones, {From::kTrial, From::kMarket});
namespace From {
enum {
	kStoneDungeon = 0,
	kMarket,
	kComposing,
	kTower,
	kPetDraw,
	kArmourDungeon,
	kArena,
	kDiscountShop,
	kPetDungeons,
	kCoinDungeon,
	kDailyActivities,
	kUpgradeDungeon,
	kTrial,
	kDonation,
	kFlyingFairies,
	kMastersQuests,
	kTreasureMap,
	kApprenticesQuests,
	kDailyBoss,
	kMoneyTree,
	kGemDungeon,
	kNowhere = 255 // leaves its place in the box empty
};
}
void ShowWhereToGet(int text, const std::vector<int>& ways);
void ShowWhereToGet(const std::string& text, const std::vector<int>& ways);
