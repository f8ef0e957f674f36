/*
 * Decides which books in the bag are of use to a pet, and whether the hero can pay for its last
 * open skill slot. UsableBooks filters the bag by the wanted use and by what the pet already
 * knows; canPetLevelUpSkill builds on OpenSkillSlots, then looks at the hero's potential and
 * coins. The functions keep no state between calls, so their order does not matter.
 */
#include "gameUI/pet/raise/SkillBooks.h"
#include "control/kit/Money.h"
#include "data/Rules.h"
#include "data/SkillMgr.h"
#include "data/stores/CHero.h"
#include "data/tables/DataConsts.h"
#include "gameUI/pet/window/PetLook.h"
#include <algorithm>
#include <set>

namespace {

constexpr IdRange kReplacingBooks[] = {{540, 570}, {597, 599}, {900, 957}};
// Books from 571 to 579 are in a range here but in none of those above, so they only fill.
constexpr IdRange kFillingBooks[] = {{540, 579}, {585, 600}, {900, 957}};
constexpr int kSlotsWhenReplacing = 12;
constexpr int kMostBelievable = 1000; // slots
constexpr int kTopLevel = 65, kPointsPerLevel = 200, kCoinsPerLevel = 40;

bool Knows(const PetData& pet, int skill, int slots) {
	return std::any_of(pet.skills, pet.skills + std::clamp(slots, 0, PetData::kSkillSlots), [&](const SkillDetail& known) { return known.id == skill; });
}

}

// A count above 1000 is taken as no open slot at all, instead of being clamped to the maximum.
int OpenSkillSlots(const PetData& pet) { return pet.Property.maxSkillNum > kMostBelievable ? 0 : std::clamp(pet.Property.maxSkillNum, 0, PetData::kSkillSlots); }

int GetCanLearnSkillNum(int quality) {
	constexpr int kByQuality[] = {1, 1, 1, 1, 2, 3, 5, 7};
	return size_t(quality) < std::size(kByQuality) ? kByQuality[quality] : 1;
}

int ColorIdx(int index) {
	constexpr int kColors[] = {0, 0, 3, 4, 5, 5};
	constexpr int kBeyond = 6;
	return size_t(index) < std::size(kColors) ? kColors[index] : kBeyond;
}

std::vector<int> UsableBooks(const std::vector<PItem>& bag, const PetData& pet, int use, int slots) {
	std::vector<int> usable;
	std::set<int> seen;
	for (size_t slot = 0; slot < bag.size(); ++slot) {
		const int book = bag[slot].m_id;
		// A book in several stacks counts once, by its first slot.
		if (!SkillMgr::GetInstance()->IsPetBookSkill(book) || !seen.insert(book).second) continue;
		const int skill = DataConsts::GetPetSkillIdByBookId(book);
		const bool replaces = use == kBookReplaces && FindRange(kReplacingBooks, book) && !Knows(pet, skill, kSlotsWhenReplacing);
		const bool fills = use == kBookFills && FindRange(kFillingBooks, book) && !Knows(pet, skill, slots);
		if (replaces || fills) usable.push_back(int(slot));
	}
	return usable;
}

bool canPetLevelUpSkill(const PetData& pet, int level) {
	const int slots = OpenSkillSlots(pet);
	if (level < 1 || level > kTopLevel || slots <= kOwnSkills || pet.skills[slots - 1].id != 0) return false;
	// Level 3 takes 600 potential and 120 coins.
	return MyHero().DetailData.Potential >= kPointsPerLevel * level && Coins() >= kCoinsPerLevel * level;
}
