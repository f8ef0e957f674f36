/*
 * Turns the server's lists for the opening events into records that the pages can show. The
 * readers take the fields in the order they are sent, so the order of the statements is the
 * format: a swapped or dropped read would shift what follows. A count byte stands before the
 * entries of a list, and the pages fill their rows from the returned records.
 */
#include "gameUI/shop/opening/OpeningLists.h"
#include "control/kit/RewardIcon.h"
#include "data/Texts.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "net/RewardReader.h"
#include <algorithm>
#include <climits>
#include <cstdlib>

namespace {

// A goal's rewards come without a count byte, unlike those of ladders, daily gifts and festival
// packs.
constexpr int kRewardsOfGoal = 3;

enum {
	kTextExperience = 26919,
	kTextPotential = 26920,
	kTextBoundIngots = 26921
};

std::string PackLine(const Reward& reward) {
	static const RewardLook kNames{{
		{Reward::kCoins, RewardLook::kUsual, kTextCoins},
		{Reward::kBoundIngots, RewardLook::kUsual, kTextBoundIngots},
		{Reward::kIngots, RewardLook::kUsual, kTextIngots},
		{Reward::kExperience, RewardLook::kUsual, kTextExperience},
		{Reward::kPotential, RewardLook::kUsual, kTextPotential},
	}};
	const std::string name = RewardName(reward, kNames);
	// A count of 5 gives the name, then "X 5" and a line break; a pet is told by its name alone.
	return reward.pet ? name : Format("%s X %d \n", name, reward.count);
}

// The server may send it with a sign, which isn't shown.
int ReadPower(qov_Stream& body) { return std::abs(std::max(int(body.ReadUInt()), -INT_MAX)); }

}

std::vector<RankHeroInfo> ReadRace(qov_Stream& body, bool isOfPower) {
	std::vector<RankHeroInfo> players;
	ReadList(body, body.ReadByte(), [&](int) {
		RankHeroInfo& player = players.emplace_back();
		player.id = int(body.ReadUInt());
		// A power sent as 4294967196 is -100 as an int and is returned as 100. The lower bound in
		// ReadPower spares std::abs the smallest int, which has no positive counterpart.
		player.score = isOfPower ? ReadPower(body) : body.ReadWord();
		player.name = body.ReadString();
		player.value = body.ReadUInt();
	});
	return players;
}

std::vector<RankAwardIndo> ReadGoals(qov_Stream& body) {
	std::vector<RankAwardIndo> goals;
	ReadList(body, body.ReadByte(), [&](int) {
		RankAwardIndo& goal = goals.emplace_back();
		goal.requirement = body.ReadByte();
		goal.progress = body.ReadByte();
		goal.needed = body.ReadByte();
		goal.isClaimed = body.ReadByte();
		goal.rewards = ReadRewards(body, kRewardsOfGoal, RewardForms::kPairs);
	});
	return goals;
}

ActiveAward ReadLadder(qov_Stream& body) {
	ActiveAward ladder;
	ladder.amount = body.ReadUInt();
	ladder.text = body.ReadString();
	ReadList(body, body.ReadByte(), [&](int) {
		AwardInfo& rung = ladder.awards.emplace_back();
		rung.id = body.ReadByte();
		rung.threshold = body.ReadUInt();
		rung.isClaimed = body.ReadByte();
		rung.rewards = ReadRewards(body, body.ReadByte(), RewardForms::kLadder);
	});
	return ladder;
}

EveryDayRechargeQuerySt ReadDailyGift(qov_Stream& body) {
	EveryDayRechargeQuerySt gift;
	gift.isRecharged = body.ReadByte();
	gift.isClaimed = body.ReadByte();
	gift.rewards = ReadRewards(body, body.ReadByte(), RewardForms::kLadder);
	return gift;
}

std::vector<JieRiInfo> ReadFestivalPacks(qov_Stream& body) {
	std::vector<JieRiInfo> packs;
	ReadList(body, body.ReadByte(), [&](int) {
		JieRiInfo& pack = packs.emplace_back();
		// Still has to be read, or the deadline would begin a byte too early.
		body.ReadByte(); // its kind, which its place tells too
		pack.freeAgain = ReadDeadline(body);
		pack.price = body.ReadUInt();
		pack.remaining = body.ReadByte();
		for (const Reward& reward : ReadRewards(body, body.ReadByte(), RewardForms::kFestival)) pack.contents += PackLine(reward);
	});
	return packs;
}
