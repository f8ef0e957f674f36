#pragma once
#include "control/Style.h"
#include "data/records/Reward.h"
#include "shell/helpers/Deadline.h"
#include <cstdint>
#include <string>
#include <vector>

class qov_Stream;

// What the opening events' pages show, and how it travels. Each reader begins at its list's first byte.

// A player in the race for levels or fight power.
struct RankHeroInfo {
	int id = 0;
	int score = 0; // his level or his fight power
	std::string name;
	int64_t value = 0; // only the server knows what it counts
};
std::vector<RankHeroInfo> ReadRace(qov_Stream& body, bool isOfPower);

// An award for collected pets or for strengthened gear.
struct RankAwardIndo {
	int requirement = 0; // the pets' quality, or how often the gear was strengthened
	int progress = 0, needed = 0;
	bool isClaimed = false;
	std::vector<Reward> rewards;
};
std::vector<RankAwardIndo> ReadGoals(qov_Stream& body);

// A rung of a ladder.
struct AwardInfo {
	int id = 0;
	int64_t threshold = 0;
	bool isClaimed = false;
	std::vector<Reward> rewards;
};

// The ladder for all that the player has recharged, or spent.
struct ActiveAward {
	int64_t amount = 0;
	std::string text;
	std::vector<AwardInfo> awards;
};
ActiveAward ReadLadder(qov_Stream& body);

// Today's gift for a recharge.
struct EveryDayRechargeQuerySt {
	bool isRecharged = false, isClaimed = false;
	std::vector<Reward> rewards;
};
EveryDayRechargeQuerySt ReadDailyGift(qov_Stream& body);

// A festival's pack.
struct JieRiInfo {
	Deadline freeAgain; // of the free one
	int64_t price = 0; // ingots; of the others
	int remaining = 0;
	std::string contents; // a line each
};
std::vector<JieRiInfo> ReadFestivalPacks(qov_Stream& body);
