#pragma once
#include "data/records/Copy.h"
#include <cstdint>

// What the cards of the dungeon window allow, without any node.
namespace DungeonRules {

constexpr int kMostDungeons = 5; // with a card; one more card promises others
constexpr int kMostPetDungeons = 6;
constexpr int kMaterialCard = 4; // opens the scripts' list of material dungeons
enum { // pet dungeons that are windows of their own
	kTower = 4,
	kDailyBoss = 5
};
enum CostKind {
	kCostsCoins = 0,
	kCostsItem = 2
};

template <class Dungeon> int RoundsLeft(const Dungeon& dungeon) { return dungeon.maxCount - dungeon.usedCount; }

struct CardButtons {
	bool canEnter = false;
	bool showsSweep = true;
	bool canPressSweep = false;
	bool isSweepLit = false; // and the rounds left are shown
};
CardButtons ButtonsOf(int card, const CopyInfo* dungeon, int heroLevel); // the card that promises others has no dungeon

// Why not, as a text id; 0: the request may go. A level is put into kTextSweepLevel.
constexpr int kTextSweepLevel = 14204;
int SweepRefusal(const CopyInfo& dungeon, int heroLevel, int sweepLevel);
int PetSweepRefusal(const MineInfo& dungeon, bool anyHasRounds);
int PetEnterRefusal(const MineInfo& dungeon);
bool IsSweepable(const MineInfo& dungeon);

// What decides whether a pet dungeon's card has a dot.
struct Means {
	int64_t coins;
	int tickets; // of this dungeon
	int listValue; // closes the server's list
};
constexpr int kDotByRule = 255; // any other is a count
bool HasDot(int card, const MineInfo& dungeon, const Means& means);

}
