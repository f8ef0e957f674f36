/*
 * Checks the rules behind the pet windows by calling them directly, with no window opened: closing
 * gaps in a list, food, skill books, inheritance, armour and gems. Apart from the first, the cases
 * use PetFixture, whose pets and bag they fill before they ask a rule. Rules that depend on a few
 * numbers are run through a table in one loop.
 */
#include "gameUI/pet/raise/PetFood.h"
#include "gameUI/pet/raise/PetJicheng.h"
#include "gameUI/pet/raise/SkillBooks.h"
#include "gameUI/pet/stance/ArmourRules.h"
#include "gameUI/pet/stance/GemRules.h"
#include "gameUI/pet/window/PetLook.h"
#include "tests/gameUI/pet/window/PetFixture.h"

TEST_CASE("pets: those that stay close the gaps, in a list of any order") {
	// A pet that stays moves down by the number of different positions removed below its own: with
	// 3 and 1 gone, 5 becomes 3, 4 becomes 2 and 2 becomes 1. A position named twice counts once,
	// one that no pet has changes nothing, and the order of the list is kept.
	const struct {
		Ints gone, positions; // of the kinds that stay
	} kCases[] = {{{2}, {4, 0, 2, 1, 3}}, {{3, 1}, {3, 0, 2, 1}}, {{1, 1}, {4, 0, 2, 3, 1}}, {{9}, {5, 0, 3, 1, 4, 2}}};
	for (const auto& one : kCases) {
		std::vector<PetData> pets;
		for (int pos : {5, 0, 3, 1, 4, 2}) pets.emplace_back().pos = pos;
		RemovePets(pets, one.gone);
		Ints positions;
		for (const PetData& pet : pets) positions.push_back(pet.pos);
		CHECK(positions == one.positions);
	}
}

TEST_CASE_FIXTURE(PetFixture, "pets: food keeps pills in front, and fills with the plainest") {
	Own({Pet(1, 3), Pet(17, 2), Pet(21, 2), Pet(12, 1), Pet(2, 3), Pet(17, 2), Pet(17, 2)});
	Formation({1});
	MyPet(5)->state = PetData::kAtLook;
	MyPet(6)->isZhuZhan = true;
	Carry(2507, 1);
	Carry(2505, 1);
	const PetData eater = *MyPet(0);

	PetFood food;
	food.PutPet(3, *MyPet(4));
	food.PutPet(1, *MyPet(2));
	// The pill replaces pet 2 and moves ahead of pet 4, so place 0 is now the pill's. That is why
	// the later PutPet at place 0 frees the pill, and pet 3 lands behind pet 4.
	food.PutPill(1, 2507); // in place of the second pet
	CHECK(food.ForRequest() == Ints{2507, 4});
	CHECK(food.PillsLeft(bag) == Ints{2505});
	CHECK(food.Exp() == 135 + 60);
	food.PutPet(0, *MyPet(3)); // the pill goes back
	CHECK(food.ForRequest() == Ints{4, 3});
	CHECK(food.PillsLeft(bag) == Ints{2505, 2507});

	food = {};
	food.Fill(eater, MyPets(), bag);
	// Pills come first, the lower number in front. The eater, the pet in the formation and those
	// marked on pets 5 and 6 are passed over; of the other three, pet 4 finds no place.
	CHECK(food.ForRequest() == Ints{2505, 2507, 3, 2});
	bag.pop_back();
	Leaves(2);
	food.DropWhatIsGone(bag);
	CHECK(food.ForRequest() == Ints{2507, 2});
	// The pet is still owned, but being in the formation is enough for DropWhatIsGone to take it
	// out of the food.
	Formation({1, 2});
	food.DropWhatIsGone(bag);
	CHECK(food.ForRequest() == Ints{2507});

	PetData immortal = eater;
	immortal.Property.qualityStar = 7;
	immortal.Property.avoluteStar = 3;
	CHECK(PetFood::PlacesFor(immortal) == 3);
}

TEST_CASE_FIXTURE(PetFixture, "pets: books that teach something new, and the hint") {
	for (int book : {540, 564, 564, 565, 566}) Carry(book, 1);
	PetData pet = Pet(1, 3);
	pet.Property.maxSkillNum = 6;
	pet.skills[4].id = 171;
	pet.skills[8].id = 172;
	// The answers are places in the bag, not item numbers: 564 lies at 1 and 2 and is offered
	// once, while 566, at 4, is offered for filling but not for replacing.
	CHECK(UsableBooks(bag, pet, kBookFills, 6) == Ints{1, 4});
	CHECK(UsableBooks(bag, pet, kBookReplaces, 0) == Ints{1});

	// Potential and coins stay fixed through the table, so the hint turns on the slots and the
	// level: with 6 slots it shows at 10 but not at 11 or 0, and at 10 it is gone with 5 slots.
	MyHero().DetailData.Potential = 2000;
	MyHero().DetailData.coin = MyHero().DetailData.lockedCoin = 200;
	const struct {
		int slots, level;
		bool hints;
	} kCases[] = {{6, 10, true}, {6, 11, false}, {6, 0, false}, {5, 10, false}, {4, 1, false}, {200, 1, true}, {1001, 1, false}};
	for (const auto& one : kCases) {
		pet.Property.maxSkillNum = one.slots;
		CHECK(canPetLevelUpSkill(pet, one.level) == one.hints);
	}
}

TEST_CASE_FIXTURE(PetFixture, "pets: who has nothing to inherit; logos") {
	const PetData pet = Pet(1, 3);
	// It starts as an exact copy, so each check turns on one change. xueMai is emptied before the
	// level rises, which leaves the level as the sole reason for the last answer.
	PetData other = pet;
	CHECK(PetJicheng::isFuPetStrong(pet, other));
	other.xueMai[3].level = 2;
	CHECK(!PetJicheng::isFuPetStrong(pet, other));
	other.xueMai.clear();
	CHECK(PetJicheng::isFuPetStrong(pet, other));
	++other.Property.level;
	CHECK(!PetJicheng::isFuPetStrong(pet, other));

	CHECK(PetLogo(3, 3) == "pet_zidian1.qelp");
	CHECK(PetLogo(9, 2) == PetLogo(8, 2));
	CHECK(PetLogo(4, 6) == "pet_lvdian.qelp");
}

TEST_CASE_FIXTURE(PetFixture, "pets: steps, prices and values of armour") {
	// At rank 0 star 6 leads to star 0 of rank 1, at rank 6 star 12 does the same. Rank 9 has no
	// such turn at 200: the star goes on to 201, with no item and no price.
	const struct {
		int rank, star;
		Ints step; // rank, star, item, count, coins
	} kCases[] = {{0, 5, {0, 6, 2310, 3, 750}}, {0, 6, {1, 0, 2319, 1, 2500}}, {3, 0, {3, 1, 2311, 4, 3000}}, {6, 12, {7, 0, 2319, 35, 87500}}, {9, 200, {9, 201, 0, 0, 0}}};
	for (const auto& one : kCases) {
		const ArmourStep step = NextArmourStep(one.rank, one.star);
		CHECK(Ints{step.rank, step.star, step.item, step.count, int(step.coins)} == one.step);
	}
	// The other values are told as multiples of this one: 100 in the last number adds it once
	// more, and a first number of 2 instead of 0 adds it again.
	const int nature = ArmourValue(0, 2, 0, 0);
	CHECK(ArmourValue(0, 2, 0, 100) == 2 * nature);
	CHECK(ArmourValue(2, 2, 0, 100) == 3 * nature);
	CHECK(ArmourValue(3, 2, 0, 0) == nature / 2);
	CHECK(ArmourValue(3, 2, 0, 0, true) == int(nature * 0.6));
	CHECK(Ints{GetPetBattlePower(11, 0), GetPetBattlePower(11, 1), GetPetBattlePower(11, 2), GetPetBattlePower(11, 3), GetPetBattlePower(11, 4)} == Ints{16, 33, 4, 24, 0});
	CHECK(GetXingStr(13).empty());
}

TEST_CASE_FIXTURE(PetFixture, "pets: candidates, totals and lights of gems") {
	for (int item : {2595, 2605, 611, 2697, 2606, 2595}) Carry(item, 1);
	PetDiamond position;
	position.gems = {GemOfItem(2595), {}};
	position.gemIds = {2595, 0};
	// 2595, which slot 0 already holds, isn't offered although the bag has two; the rest come with
	// the highest number first.
	CHECK(GemCandidates(position, bag) == Ints{2697, 2606, 2605});
	CHECK(StateOfGemSlot(position, 0, bag) == GemSlot::kUpgradable);
	// With just a 2595 in the bag there is nothing to upgrade to. In the next checks slot 1 is
	// empty because its id is 0, and slot 2 is locked because gemIds has two entries.
	CHECK(StateOfGemSlot(position, 0, {bag[0]}) == GemSlot::kFinal);
	CHECK(StateOfGemSlot(position, 1, bag) == GemSlot::kEmpty);
	CHECK(StateOfGemSlot(position, 2, bag) == GemSlot::kLocked);

	// The values 100 and 50 make 150, and 20 percent on top gives the 180 expected below.
	position.percentB = 20;
	position.gems[0].attrValue1 = 100;
	position.gems[0].attrType2 = 16;
	position.gems[1].attrType1 = 1;
	position.gems[1].attrValue1 = 50;
	CHECK(TotalsOfGems(position) == GemTotals{0, 180});
	CHECK(Ints{LitGemLight(14), LitGemLight(15), LitGemLight(44), LitGemLight(200)} == Ints{-1, 0, 5, 6});
}
