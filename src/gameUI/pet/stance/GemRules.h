#pragma once
#include "data/records/Pet.h"
#include <array>

struct PItem;

// The gems of a fighting position.

constexpr int kGemSlots = 5;

enum class GemSlot {
	kLocked,
	kEmpty,
	kUpgradable, // two more of it are in the bag
	kFinal
};
GemSlot StateOfGemSlot(const PetDiamond& position, int slot, const std::vector<PItem>& bag);
int GemInSlot(const PetDiamond& position, int slot); // its item's id; 0

// Item ids, one for each stack of a kind that the position lacks, the finest first.
std::vector<int> GemCandidates(const PetDiamond& position, const std::vector<PItem>& bag);

Diamond GemOfItem(int item);
std::string GemAttributes(const Diamond& gem, const char* between);

using GemTotals = std::array<int, 16>; // by type of attribute
GemTotals TotalsOfGems(const PetDiamond& position); // with its bonus

// The sum of the gems' levels lights one of seven lamps.
constexpr int kGemLights = 7;
inline int LevelOfGemLight(int light) { return 15 + 5 * light; }
int LitGemLight(int totalLevel); // from 0; -1 for none
