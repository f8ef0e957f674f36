#pragma once
#include <array>
#include <cstdint>
#include <string>
#include <vector>

struct HeroData;
struct MedalInfo;

// What the hero window computes. None of this touches a node.

// ---- Gear

constexpr int kShownEquipSlots = 9;
int SetTier(const HeroData& hero); // 1 to 3 by the least strengthened of the nine pieces; 0 for none

// ---- Skills

constexpr int kTopSkillLevel = 34;

// What a skill's next level asks for, or what the hero has.
struct SkillMeans {
	int heroLevel = 0;
	int64_t points = 0, coins = 0;
};
enum class SkillRefusal {
	kNone,
	kAtTop,
	kHeroLevel,
	kPoints,
	kCoins
};
SkillRefusal WhyNotRaise(int skillLevel, const SkillMeans& cost, const SkillMeans& held);

// ---- Medals

enum class MedalSource {
	kNone,
	kArena,
	kTower,
	kVip
};
MedalSource SourceOf(int medalId);
std::vector<int> MissingMedals(const std::vector<MedalInfo>& owned, int medalCount); // the ids that are listed as not got yet

// Of the ticked ones.
constexpr int kFirstMedalAttribute = 2, kMedalAttributes = 8; // columns of the table
using MedalNote = std::string (*)(int medalId, int column);
int64_t MedalScore(const std::vector<MedalInfo>& owned);
std::array<int64_t, kMedalAttributes> MedalSums(const std::vector<MedalInfo>& owned, MedalNote note);
