/*
 * Works out the set tier, the reason why a skill cannot be raised, and the sources, gaps and
 * totals of medals. Each result comes from the arguments and small fixed tables, with no state
 * kept between calls.
 */
#include "gameUI/hero/character/HeroRules.h"
#include "data/Lists.h"
#include "data/Rules.h"
#include "data/records/Hero.h"
#include "data/records/Medal.h"
#include "shell/helpers/StringHelper.h"

int SetTier(const HeroData& hero) {
	static const int kTierLevels[] = {7, 12, 18};
	// Starting at the top level caps the result, and an empty slot counts as level 0, so one gap
	// rules out every tier.
	int least = kTierLevels[2];
	for (int slot = 0; slot < kShownEquipSlots; ++slot) least = std::min(least, hero.equip[slot].m_id != 0 ? hero.equip[slot].m_qhLevel : 0);
	// Counts the tier levels that are not above the weakest piece. Eight pieces at 20 and one at
	// 13 give 13, which passes 7 and 12 and makes tier 2.
	return int(std::upper_bound(std::begin(kTierLevels), std::end(kTierLevels), least) - kTierLevels);
}

// Only the first obstacle is reported, so the order of the checks decides which one the player
// hears of.
SkillRefusal WhyNotRaise(int skillLevel, const SkillMeans& cost, const SkillMeans& held) {
	if (skillLevel >= kTopSkillLevel) return SkillRefusal::kAtTop;
	if (held.heroLevel < cost.heroLevel) return SkillRefusal::kHeroLevel;
	if (held.points < cost.points) return SkillRefusal::kPoints;
	return held.coins < cost.coins ? SkillRefusal::kCoins : SkillRefusal::kNone;
}

MedalSource SourceOf(int medalId) {
	static const struct {
		int first, last;
		MedalSource source;
	} kSources[] = {
		{5, 8, MedalSource::kArena},
		{9, 10, MedalSource::kTower},
		{18, 18, MedalSource::kVip},
		{19, 20, MedalSource::kArena},
		{23, 23, MedalSource::kTower},
		{24, 24, MedalSource::kArena},
		{25, 25, MedalSource::kTower},
	};
	const auto* row = FindRange(kSources, medalId);
	return row ? row->source : MedalSource::kNone;
}

std::vector<int> MissingMedals(const std::vector<MedalInfo>& owned, int medalCount) {
	// These ids are left out even when the hero lacks them. With ten medals in all and 2 owned,
	// the result is 1, 3, 4, 5, 6, 7, 9 and 10.
	static const IdRange kNeverListed[] = {{8, 8}, {13, 13}, {15, 19}, {21, 26}};
	std::vector<int> ids;
	for (int id = 1; id <= medalCount; ++id)
		if (!FindRange(kNeverListed, id) && FindBy(&MedalInfo::id, id, owned) < 0) ids.push_back(id);
	return ids;
}

int64_t MedalScore(const std::vector<MedalInfo>& owned) {
	int64_t sum = 0;
	for (const MedalInfo& medal : owned)
		if (medal.ticked) sum += medal.value;
	// Multiplying before halving loses less to rounding: a sum of 7 gives 10, where halving first
	// would give 9.
	return sum * 3 / 2;
}

std::array<int64_t, kMedalAttributes> MedalSums(const std::vector<MedalInfo>& owned, MedalNote note) {
	std::array<int64_t, kMedalAttributes> sums{};
	for (const MedalInfo& medal : owned) {
		if (!medal.ticked) continue;
		for (int attribute = 0; attribute < kMedalAttributes; ++attribute) {
			const std::string text = note(medal.id, kFirstMedalAttribute + attribute);
			// Without a plus, find returns npos, and adding 1 wraps it round to 0, the start of
			// the text.
			sums[size_t(attribute)] += StringHelper::StrToInt(text.substr(text.find('+') + 1)); // all of a text without a plus
		}
	}
	return sums;
}
