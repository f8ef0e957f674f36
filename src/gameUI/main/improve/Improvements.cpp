/*
 * Holds the rules that decide whether the hero, the gear, the mounts or the pets can be improved,
 * and the table that ties each rule to its gate, text and destination. A check reads the stores
 * and changes nothing; it returns a place or 1 when it finds something and kNothing otherwise. The
 * result is kept by CheckImproveMgr and later handed to the same row's open function. Some
 * equipment and mount checks return the earlier result when there is nothing to judge.
 */
#include "gameUI/main/improve/Improvements.h"
#include "control/kit/Gates.h"
#include "control/kit/Money.h"
#include "data/ItemMgr.h"
#include "data/MyPets.h"
#include "data/PetDataMgr.h"
#include "data/SkillMgr.h"
#include "data/stores/CEquip.h"
#include "data/stores/CHero.h"
#include "data/tables/DataConsts.h"
#include "gameUI/hero/character/HeroLayer.h"
#include "gameUI/hero/character/HeroSkillUpPage.h"
#include "gameUI/hero/forge/ForgeRules.h"
#include "gameUI/main/menu/GoTo.h"
#include "gameUI/pet/raise/SkillBooks.h"
#include "gameUI/pet/stance/ArmourRules.h"
#include <algorithm>
#include <iterator>

namespace Improvement {

static constexpr int kFound = 1;
static constexpr int kWornPieces = 9; // that can be forged

static const DataConsts& Tables() { return *DataConsts::GetInstance(); }
// The smaller of the two, so that a loop up to it cannot run past the bag's end.
static int OpenSlots() { return std::min(int(MyBag().size()), MyHero().PackageOpenNum); }

static int64_t InOpenSlots(int itemId) {
	int64_t count = 0;
	for (int slot = 0; slot < OpenSlots(); ++slot)
		if (const PItem& item = MyBag()[size_t(slot)]; item.m_id == itemId) count += item.m_num;
	return count;
}

// Unlike a null check, this one is run, and so resets the kind to kNothing each time.
static int Never(int) { return kNothing; }

// ---- The hero

bool CanPaySkill(int potential, int money, int heroLevel) {
	return MyHero().level >= heroLevel && MyHero().DetailData.Potential >= potential && Coins() >= money;
}

// The cost is looked up for the level after the learnt one: a skill at 4 is priced by the entry
// for 5. An unlearnt skill, or one without a cost entry, cannot be raised.
static bool CanRaise(int skillId) {
	const SkillMgr& skills = *SkillMgr::GetInstance();
	const SkillDetail* learnt = Heroes().GetSkillDetailById(skillId);
	if (!learnt || skills.SkillUpNeedHeroLevel(skillId, learnt->level) > MyHero().level) return false;
	const SkillLevelUpInfo* cost = Tables().GetSkillLevelUpInfo(skillId, learnt->level + 1);
	const SkillDetail* skill = skills.getSkillById(skillId);
	return cost && skill && CanPaySkill(cost->skillPoint, cost->coin, skills.SkillUpNeedHeroLevel(skillId, skill->level));
}

// Returns the first affordable place in the list of the hero's profession, which OpenSkill later
// selects on the skill page.
static int FindSkill(int) {
	const std::vector<HeroSkillSlot>& places = SkillMgr::GetInstance()->GetSkillInfo(MyHero().professional);
	for (size_t place = 0; place < places.size(); ++place)
		if (CanRaise(places[place].skillId)) return int(place);
	return kNothing;
}

int FindMedal() {
	constexpr int kMostTicked = 5;
	const std::vector<MedalInfo>& medals = Heroes().medals;
	const int ticked = int(std::count_if(medals.begin(), medals.end(), [](const MedalInfo& medal) { return medal.ticked == 1; }));
	// There must be an unticked medal and fewer than five ticked: 2 of 3 ticked is a find, 5 of 7
	// is not, and neither is an empty list.
	return ticked < int(medals.size()) && ticked < kMostTicked ? kFound : kNothing;
}

// ---- Equipment. Without any piece to look at, what was found before stays.

static bool HasWearableNext(const PItem& item) {
	// The next grade of a piece has the id that follows its own; an id of 0 means an empty place.
	// Locked pieces are passed over.
	const CItem* next = item.m_id == 0 || item.m_locked ? nullptr : ItemMgr::GetInstance()->getItem(item.m_id + 1);
	return next && next->m_level <= MyHero().level;
}

static int FindUpgrade(int found) {
	const auto isAffordable = [&found](const PItem& item) {
		if (!HasWearableNext(item)) return false;
		// Reached once a piece qualifies by grade and level, so the old find is dropped even if
		// the piece proves too dear. With 4 found before, one unaffordable candidate gives -1,
		// while no candidate at all leaves 4.
		found = kNothing;
		const Forge::Recipe recipe = Forge::RecipeOf(item.m_id);
		return recipe.material != 0 && CountInBag(recipe.material) >= recipe.count && Coins() >= recipe.coins;
	};
	for (int slot = 0; slot < kWornPieces; ++slot)
		if (isAffordable(MyHero().equip[slot])) return slot;
	// Worn places and bag slots share one range of numbers: a result of 2 does not tell which of
	// the two it is.
	for (size_t slot = 0; slot < MyBag().size(); ++slot)
		if (const PItem& item = MyBag()[slot]; item.m_item && item.IsEquip() && isAffordable(item)) return int(slot);
	return found;
}

// The first that is worn, else the last in the bag.
static int FindStrengthening(int found) {
	constexpr int kStone = 610, kLastLevel = 15;
	const auto isWeak = [](const PItem& item) { return item.m_id != 0 && !item.m_locked && item.m_qhLevel < kLastLevel; };
	const bool hasStone = CountInBag(kStone) > 0;
	for (int slot = 0; slot < kWornPieces; ++slot)
		if (isWeak(MyHero().equip[slot])) return hasStone ? slot : kNothing;
	for (int slot = OpenSlots() - 1; slot >= 0; --slot)
		if (const PItem& item = MyBag()[size_t(slot)]; item.IsEquip() && isWeak(item)) return hasStone ? slot : kNothing;
	return found;
}

// ---- Mounts

static int FindAdvance(int found) {
	constexpr int kFirstMount = 1, kPill = 2301; // no other can be advanced
	const HeroData& me = MyHero();
	const int inUse = me.HorseExInfo.UseIndex;
	// With no mount in use there is nothing to judge, so the earlier find stays.
	if (inUse == 0 || inUse == HorseOthInf::kNone) return found;
	if (inUse < 0 || inUse >= int(me.Horse.size()) || me.Horse[size_t(inUse)].id != kFirstMount) return kNothing;
	return InOpenSlots(kPill) >= Tables().GetHorseAdvPill(0) && Coins() >= Tables().GetHorseAdvMoney(0) ? kFound : kNothing;
}

static int FindMountStrengthening(int) {
	constexpr int kLastLevel = 80;
	const int level = MyHero().HorseExInfo.qhLevel;
	if (level <= 0 || level >= kLastLevel) return kNothing;
	// Prices are read for the level to be reached: at 79 the entry for 80 is used, and at 80 the
	// check has already returned.
	const int stone = Tables().GetHorseStrenStone(level + 1, 0), count = Tables().GetHorseStrenStone(level + 1, 1);
	return InOpenSlots(stone) >= count && Coins() >= Tables().GetHorseStrenMoney(level + 1) ? kFound : kNothing;
}

// ---- Pets

static int FindPetSkill(int) {
	constexpr int kSlots = 8, kLastInbornSkill = 25;
	for (const PetData& pet : MyPets())
		for (int slot = 0; slot < kSlots; ++slot) {
			const SkillDetail& skill = pet.skills[slot];
			// The bag is searched for books last, after the skill has passed the id and level
			// tests. The result is the skill's slot and does not say which pet has it.
			if (skill.id > kLastInbornSkill && canPetLevelUpSkill(pet, skill.level) && !UsableBooks(MyBag(), pet, kBookReplaces, 0).empty()) return slot;
		}
	return kNothing;
}

static bool HasMaterialFor(const PetKaiJiaInfo& piece) {
	constexpr int kFirstStarStone = 2310, kLastStarStone = 2312;
	// Keeps NextArmourStep to ranks from 0 up to, but not including, the top one.
	if (piece.quality < 0 || piece.quality >= kTopArmourRank) return false;
	const ArmourStep step = NextArmourStep(piece.quality, piece.level);
	if (step.isRankUp) return CountInBag(step.item) > step.count;
	return step.item >= kFirstStarStone && step.item <= kLastStarStone && CountInBag(step.item) >= step.count;
}

static int FindArmour(int) {
	constexpr int64_t kLeastMoney = 300, kMoneyOfRank = 30;
	for (int set = 0; set < HeroDetailData::kArmourSets; ++set)
		for (int place = 0; place < HeroDetailData::kArmourPieces; ++place) {
			const PetKaiJiaInfo& piece = MyHero().DetailData.petArmour[set][place];
			// Rank 3 asks for 300 + 30 * 3 = 390 coins. Too few coins end the whole search, while
			// missing material moves on to the next piece.
			if (Coins() < kLeastMoney + kMoneyOfRank * piece.quality) return kNothing;
			if (HasMaterialFor(piece)) return place;
		}
	return kNothing;
}

static int FindPetToLevel(int) {
	constexpr int kPill = 834;
	const int pills = CountInBag(kPill);
	for (size_t index = 0; index < MyPets().size(); ++index) {
		const int level = MyPets()[index].Property.level;
		// Being level with the hero is not enough: a pet must be below him to rise, and the pills
		// must cover the cost at its present level.
		if (MyPets()[index].IsFight() && level < MyHero().level && pills >= Tables().GetPetLevelUpPill(level)) return int(index);
	}
	return kNothing;
}

static int FindFightingPlace(int) {
	int able = 0, fighting = 0;
	for (const PetData& pet : MyPets()) {
		able += pet.Property.qualityStar > 1;
		fighting += pet.IsFight();
	}
	const int places = PetDataMgr::GetInstance()->GetMaxFightPetNum(MyHero().level);
	// There must be enough pets above one star to fill the places, and a place still free. With 3
	// places, 3 able pets and 2 fighting it is a find; with 2 able pets it is not.
	return able >= places && fighting < places ? kFound : kNothing;
}

// A spare pet of low quality is the food; it takes as many pills as it gives experience.
static int FindEvolution(int) {
	constexpr int kPill = 2370, kBestFood = 2;
	// One pet is eaten by another, so a single pet can never do.
	if (MyPets().size() < 2) return kNothing;
	const int pills = CountInBag(kPill);
	const auto isFood = [pills](const PetData& pet) {
		return pet.curForm < 0 && pet.Property.qualityStar <= kBestFood && pills >= Tables().GetPetSplitExp(pet.Property.zizhi);
	};
	return std::any_of(MyPets().begin(), MyPets().end(), isFood) ? kFound : kNothing;
}

// ---- The table

static void OpenSkill(int place) {
	// Does nothing if the hero window did not open or has no skill page.
	if (auto* page = FindChild<HeroSkillUpPage>(GoTo::Hero(1), HeroSkillUpPage::kTag)) page->SelectSkillByIdx(place);
}

static void OpenMedals(int) {
	if (auto* window = dynamic_cast<HeroLayer*>(GoTo::Hero(0))) window->ShowHeroMedalPage();
}

// Indexed by Kind, so the rows must stay in the order of the enum. The slot number is separate
// from that order: kAdvanceMount is row 10 but keeps its find in slot 13. A row with kNoText still
// runs its check and stores the result, yet is never listed.
static const Row kRows[kKinds] = {
	{1, {22616}, FindSkill, 27602, OpenSkill},
	{0, {}, nullptr, 27603, [](int) {}},
	{2, kGearUpgradeGate, FindUpgrade, 27604, [](int) { GoTo::Forge(1); }},
	{3, {}, Never, 27605, [](int) { GoTo::Forge(2); }},
	{4, kForgeGate, FindStrengthening, kNoText, [](int) { GoTo::Forge(0); }},
	{5, {}, nullptr, kNoText, [](int) { GoTo::Hero(2); }},
	{6, {}, nullptr, kNoText, [](int) { GoTo::Pets(2); }},
	{7, {}, Never, 27609, [](int) { GoTo::Pets(5); }},
	{8, kPetSkillsGate, FindPetSkill, 27610, [](int) { GoTo::Pets(5); }},
	{9, kPetArmourGate, FindArmour, 27611, [](int) { GoTo::Pets(6); }},
	{13, kMountGate, FindAdvance, 27612, [](int) { GoTo::Mounts(1); }},
	{14, kMountStrengtheningGate, FindMountStrengthening, 27613, [](int) { GoTo::Mounts(2); }},
	{10, kPetLevelGate, FindPetToLevel, 27614, [](int) { GoTo::Pets(1); }},
	{15, {}, nullptr, 27615, OpenMedals},
	{11, {}, FindFightingPlace, 27616, [](int) { GoTo::Pets(); }},
	{12, kEvolutionGate, FindEvolution, 27617, [](int) { GoTo::Pets(2); }},
};

// The kind must be below kKinds; nothing here checks it.
const Row& RowOf(Kind kind) { return kRows[kind]; }

}
