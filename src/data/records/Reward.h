#pragma once
#include <cstdint>
#include <memory>

struct PetData;
struct PItem;

// One entry of a list of rewards. net/RewardReader.h reads it, control/kit/RewardIcon.h shows it.
struct Reward {
	// What isn't an item of the table.
	enum Special {
		kCoins = 60000,
		kBoundIngots = 60001,
		kPet = 60002,
		kIngots = 60003,
		kExperience = 60006,
		kPotential = 60007,
		kTitle = 60008, // of these three, the count says which
		kWings = 60009,
		kMount = 60010
	};

	int id = 0; // of an item, or one of the above; 0: an empty place
	int64_t count = 0;
	std::shared_ptr<const PetData> pet = {}; // of kPet
	std::shared_ptr<const PItem> item = {}; // where a whole item came, with its own values; the id is that item's

	bool IsItem() const { return id > 0 && id < kCoins; }
};
