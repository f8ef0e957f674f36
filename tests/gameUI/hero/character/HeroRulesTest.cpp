/*
 * Checks the rules that the hero window goes by: the tier of an equipment set, the reason why a
 * skill can't be raised, and the sums over medals. The records are made by hand, so no window or
 * server takes part.
 */
#include "gameUI/hero/character/HeroRules.h"
#include "data/records/Hero.h"
#include <doctest/doctest.h>

static MedalInfo Medal(int id, int value, bool isTicked) {
	MedalInfo medal;
	medal.id = id;
	medal.value = value;
	medal.ticked = isTicked;
	return medal;
}

TEST_CASE("hero rules: a set is as good as its least piece") {
	const struct {
		int most, last, tier;
	} cases[] = {{6, 18, 0}, {7, 7, 1}, {12, 18, 2}, {18, 11, 1}, {18, 18, 3}, {30, 30, 3}};
	HeroData hero;
	for (const auto& one : cases) {
		for (int slot = 0; slot < kShownEquipSlots; ++slot) {
			hero.equip.Write(slot).m_id = 1;
			// Slots 0 to 7 get `most` and the others `last`. Thus {18, 11} gives tier 1, though
			// eight pieces alone would earn tier 3.
			hero.equip.Write(slot).m_qhLevel = slot < 8 ? one.most : one.last;
		}
		CHECK(SetTier(hero) == one.tier);
	}
	// The hero still wears the last case, worth tier 3; a single empty slot takes the whole set
	// down to 0.
	hero.equip.Write(3).clearData();
	CHECK(SetTier(hero) == 0);
}

TEST_CASE("hero rules: the first thing that a skill lacks is the reason") {
	const SkillMeans cost{20, 100, 500};
	CHECK(WhyNotRaise(33, cost, cost) == SkillRefusal::kNone);
	CHECK(WhyNotRaise(34, cost, {}) == SkillRefusal::kAtTop);
	// All three means are short here, and the hero's level is named first.
	CHECK(WhyNotRaise(1, cost, {19, 0, 0}) == SkillRefusal::kHeroLevel);
	CHECK(WhyNotRaise(1, cost, {20, 99, 0}) == SkillRefusal::kPoints);
	CHECK(WhyNotRaise(1, cost, {20, 100, 499}) == SkillRefusal::kCoins);
}

TEST_CASE("hero rules: ticked medals add up; some that are missing aren't listed") {
	const std::vector<MedalInfo> medals{Medal(1, 7, true), Medal(2, 2, true), Medal(3, 100, false)};
	CHECK(MedalScore(medals) == 13);
	const auto sums = MedalSums(medals, [](int id, int column) -> std::string {
		// Medal 3 would add 5 as well if unticked medals counted, making 20 instead of 15. Columns
		// 2 and 9 end up in sums 0 and 7.
		if (column == 2) return id == 1 ? "Attack +10" : "Attack +5";
		return column == 9 && id == 2 ? "4" : "";
	});
	CHECK(sums == std::array<int64_t, 8>{15, 0, 0, 0, 0, 0, 0, 4});
	CHECK(MissingMedals(medals, 27) == std::vector{4, 5, 6, 7, 9, 10, 11, 12, 14, 20, 27});
}
