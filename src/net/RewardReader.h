#pragma once
#include "data/records/Reward.h"
#include <vector>

class qov_Stream;

// How the rewards of a list travel. An entry begins with an id, and what follows depends on the id and on the list: the same
// id is a currency in one list, a whole item in the next, and has no bytes at all in the third.
struct RewardForm {
	enum Follows {
		kCount,
		kSkipped, // a count that means nothing: the place is empty
		kPet, // a pet's record, behind a count where the rule has bytes
		kPetKind, // only its kind, in place of the count
		kItem // an item's record
	};
	struct Rule {
		int first, last; // ids
		Follows follows;
		int bytes = 0; // of the number: 1, 2 or 4
	};
	int idBytes;
	std::vector<Rule> rules; // the first that fits counts; without one nothing follows, and the place is empty
	bool keepsEmptyPlaces = false; // in ReadRewards
};

// A form that only one list has may as well stand beside that list's reader.
namespace RewardForms {
extern const RewardForm kSmallPairs; // id of 2 bytes and count of 1: dungeons
extern const RewardForm kPairs; // 2 and 2: the opening events' award rows
extern const RewardForm kWidePairs; // 4 and 4: friends' gifts, the contest's levels
extern const RewardForm kLadder; // recharge ladders and the daily recharge gift
extern const RewardForm kFestival;
extern const RewardForm kLevelPack;
extern const RewardForm kSevenDays;
extern const RewardForm kLoginGift;
}

Reward ReadReward(qov_Stream& body, const RewardForm& form);
//   pack.free = ReadRewards(body, 3, RewardForms::kLevelPack);
std::vector<Reward> ReadRewards(qov_Stream& body, int64_t count, const RewardForm& form);
