/*
 * Turns the reward entries of a message into Reward values, guided by a RewardForm. ReadReward
 * reads the id, picks the first rule whose range holds it, reads a number as wide as the rule says
 * and then the record, if one follows. ReadRewards repeats this until the count or the body runs
 * out. A form must match the wire to the byte: one wrong width shifts every later entry.
 */
#include "net/RewardReader.h"
#include "data/PetDataMgr.h"
#include "data/records/Item.h"
#include "data/records/Pet.h"
#include "net/RecordReaders.h"
#include "net/Replies.h"
#include <algorithm>
#include <climits>

namespace {

using Form = RewardForm;
constexpr int kLastItem = Reward::kCoins - 1;
constexpr int kWholeItem = 60003; // in level packs

uint32_t ReadNumber(qov_Stream& body, int bytes) {
	switch (bytes) {
	case 1: return body.ReadByte();
	case 2: return body.ReadWord();
	case 4: return body.ReadUInt();
	// Rules without bytes, such as those for whole pets, end here and consume nothing.
	default: return 0;
	}
}

Reward ReadPet(qov_Stream& body) {
	auto pet = std::make_shared<PetData>();
	MsgDealMgr::ReadPetInfo(*pet, body);
	return {Reward::kPet, 1, pet};
}

Reward PetOfKind(int kind) {
	auto pet = std::make_shared<PetData>();
	PetDataMgr::GetInstance()->FindPetDataById(kind, pet.get());
	// Set after the lookup, so the id is the kind whatever the lookup wrote.
	pet->id = kind;
	return {Reward::kPet, 1, pet};
}

Reward ReadItem(qov_Stream& body) {
	auto item = std::make_shared<PItem>();
	MsgDealMgr::ReadItemData(item.get(), body);
	item->m_num = 1;
	// An empty slot has been read from the body by now, but gives an empty reward.
	return item->m_id ? Reward{item->m_id, 1, {}, item} : Reward{};
}

}

namespace RewardForms {

const Form kSmallPairs{2, {{INT_MIN, INT_MAX, Form::kCount, 1}}, true};
const Form kPairs{2, {{INT_MIN, INT_MAX, Form::kCount, 2}}, true};
const Form kWidePairs{4, {{INT_MIN, INT_MAX, Form::kCount, 4}}, true};
// The pet's rule must stand before the catch-all, which would otherwise read the start of the
// pet's record as a count.
const Form kLadder{4, {{Reward::kPet, Reward::kPet, Form::kPet}, {INT_MIN, INT_MAX, Form::kCount, 4}}, true};
const Form kFestival{4, {{Reward::kPet, Reward::kPet, Form::kPetKind, 4}, {INT_MIN, INT_MAX, Form::kCount, 4}}, true};

// Id 0 still takes four bytes, two for itself and two for its count. Empty places are dropped from
// this list.
const Form kLevelPack{
	2,
	{
		{0, 0, Form::kSkipped, 2},
		{1, kLastItem, Form::kCount, 2},
		{Reward::kBoundIngots, Reward::kBoundIngots, Form::kCount, 2},
		{Reward::kPet, Reward::kPet, Form::kPet},
		{kWholeItem, kWholeItem, Form::kItem},
	},
};
const Form kSevenDays{
	2,
	{
		{0, 0, Form::kSkipped, 2},
		{Reward::kPet, Reward::kPet, Form::kPet},
		{1, Reward::kIngots, Form::kCount, 4},
		{Reward::kExperience, Reward::kPotential, Form::kCount, 4},
	},
	true,
};
const Form kLoginGift{
	2,
	{
		{0, 0, Form::kSkipped, 2},
		{1, kLastItem, Form::kCount, 2},
		{Reward::kBoundIngots, Reward::kBoundIngots, Form::kCount, 2},
	},
	true,
};

}

Reward ReadReward(qov_Stream& body, const RewardForm& form) {
	const int id = int(ReadNumber(body, form.idBytes));
	const auto rule = std::find_if(form.rules.begin(), form.rules.end(), [id](const Form::Rule& one) { return id >= one.first && id <= one.last; });
	if (rule == form.rules.end()) return {};
	const uint32_t number = ReadNumber(body, rule->bytes);
	switch (rule->follows) {
	case Form::kCount: return {id, number};
	case Form::kPet: return ReadPet(body);
	case Form::kPetKind: return PetOfKind(int(number));
	case Form::kItem: return ReadItem(body);
	case Form::kSkipped: break;
	}
	return {};
}

std::vector<Reward> ReadRewards(qov_Stream& body, int64_t count, const RewardForm& form) {
	std::vector<Reward> rewards;
	ReadList(body, count, [&](int) {
		Reward reward = ReadReward(body, form);
		// Kept empty places let an index match the place on the wire: with ids 5, 0, 7 the last
		// stays at index 2 instead of moving to 1.
		if (reward.id || form.keepsEmptyPlaces) rewards.push_back(std::move(reward));
	});
	return rewards;
}
