/*
 * Checks the pet rules of PetDataMgr: fight slots, attributes and power, armour values, the orders
 * of lists and the pictures of heads. Most rules get their pets as arguments and change the lists
 * passed in; one reads the store's own list and tidies it on the way. For the order tests, short
 * letter codes build the pets, and the places they had at first show how the list was rearranged.
 */
#include "data/PetDataMgr.h"
#include "data/stores/CPet.h"
#include "engine/Sprite.h"
#include "sample/pictures/Pictures.h"
#include "tests/data/RulesTest.h"

static const PetDataMgr& Rules() { return *PetDataMgr::GetInstance(); }

TEST_CASE("pets: how many may fight") {
	const std::pair<int, int> levels[] = {{3, 0}, {4, 1}, {9, 2}, {27, 3}, {32, 4}, {33, 5}, {200, 5}};
	for (auto [level, count] : levels) CHECK(Rules().GetMaxFightPetNum(level) == count);
	// Slots count from 0 and agree with the counts above: three pets at level 27, and slot 3 opens
	// at 28. A slot outside the range gets the highest level, 33.
	const std::pair<int, int> slots[] = {{0, 4}, {3, 28}, {4, 33}, {7, 33}, {-1, 33}};
	for (auto [slot, level] : slots) CHECK(Rules().PetFightPosOpenLevel(slot) == level);
}

TEST_CASE_FIXTURE(RulesTest, "pets: attributes and fight power come from aptitude, level and kind") {
	const int kWolf = 1, kToad = 9; // the toad's skills raise its attributes
	const auto grown = [](int id, int aptitude, int level, double ratio, double stepRatio) {
		PetData pet;
		pet.id = id;
		petProperty& property = pet.Property;
		property.zizhi = aptitude;
		property.level = level;
		property.adRatio = property.apRatio = property.defRatio = property.hpmaxRatio = property.speedRatio = ratio;
		property.adStepRatio = property.apStepRatio = property.defStepRatio = property.hpmaxStepRatio = property.speedStepRatio = stepRatio;
		Rules().ReadNatureData(pet);
		const petAbility& ability = property.ability;
		std::string text;
		// The numbers are ad, ap, def, speed, HPMax and fight power, in this order.
		for (int value : {ability.ad, ability.ap, ability.def, ability.speed, property.HPMax, property.zhandouli}) text += std::to_string(value) + ' ';
		return text;
	};
	CHECK(grown(kWolf, 0, 1, 1, 1) == "590 590 295 173 1769 2096 "); // 68 of it for two skills
	CHECK(grown(kToad, 0, 1, 1, 1) == "740 740 370 203 2219 2523 ");
	CHECK(grown(kWolf, 29, 80, 1.15, 0.35) == "15974 15974 7987 2357 47925 51526 ");
	// The attributes fall to 0, but the 68 for the skills still counts. The unknown kind below has
	// no skills, so there even the power is 0.
	CHECK(grown(kWolf, 30, 80, 1, 1) == "0 0 0 0 0 68 "); // no such aptitude
	CHECK(grown(77, 0, 1, 1, 1) == "0 0 0 0 0 0 "); // no such kind

	CHECK(Rules().GetNatureRatio(0, 7) == 1755);
	// Aptitude 29 works above and 30 is already past the end. Column 0 isn't valid either.
	for (auto [aptitude, column] : {std::pair(30, 1), {-1, 1}, {0, 0}, {0, 11}}) CHECK(Rules().GetNatureRatio(aptitude, column) == 0);
	CHECK(Rules().GetSkillPower(kWolf) == 68);
	CHECK(Rules().GetSkillLvById(kToad, 171) == 1);
	CHECK(Rules().GetSkillLvById(kWolf, 171) == 0);
}

TEST_CASE("pets: what their armour is worth") {
	// Stage 255 would overflow an int, so the value stops at 2147483647.
	const int values[][3] = {{-1, -1, 0}, {0, 0, 0}, {0, 5, 505}, {1, 0, 707}, {1, 1, 838}, {5, 0, 8685}, {9, 5, 46109}, {255, 0, 2147483647}};
	for (auto [stage, step, value] : values) CHECK(Rules().GetNatureValue(stage, step) == value);
	// There are four pieces; number 4 is past them and gives 0.
	const int powers[] = {15, 30, 4, 22, 0};
	for (int piece = 0; piece < 5; ++piece) CHECK(Rules().GetNAturePower(10, piece) == powers[piece]);
}

namespace {
// Pets are named by their places. Letters say what a pet does: f fights, c stands in the formation, a assists.
std::vector<PetData> Pets(std::initializer_list<std::pair<const char*, int>> pets) {
	std::vector<PetData> list;
	for (auto [does, power] : pets) {
		PetData& pet = list.emplace_back();
		const std::string letters = does;
		const auto has = [&](char letter) { return letters.find(letter) != std::string::npos; };
		// Places count from 1 and are printed as single digits, so a list should have at most nine
		// pets.
		pet.pos = int(list.size());
		// A '-' makes an empty entry, which the list functions drop.
		pet.id = has('-') ? -1 : 1;
		pet.state = has('f') ? PetData::kFight : PetData::kAtLook;
		pet.curForm = has('c') ? 0 : -1;
		pet.isZhuZhan = has('a');
		pet.Property.zhandouli = power;
	}
	return list;
}
std::string Places(const std::vector<PetData>& pets) {
	std::string text;
	for (const PetData& pet : pets) text += std::to_string(pet.pos);
	return text;
}
}

TEST_CASE_FIXTURE(StoreTest, "pets: the orders of their lists") {
	const std::vector<PetData> pets = Pets({{"", 50}, {"-", 99}, {"a", 10}, {"f", 20}, {"fa", 20}, {"c", 30}, {"fc", 5}, {"", 60}, {"ca", 7}});
	std::vector<PetData> sorted = pets;
	int count = 0;
	Rules().ResetPetListBattlePosPro(sorted, count);
	// Fighting counts first, then standing in the formation, then assisting, and power last: 7
	// leads with a power of 5, while 8 with 60 comes behind all that have a task.
	CHECK(Places(sorted) == "75496381");
	CHECK(count == 8);
	Rules().ResetPetListByZhuZhan(sorted = pets);
	// Those that assist come first by power (5, 3, 9), then the other fighters (4, 7), then the
	// rest (8, 1, 6).
	CHECK(Places(sorted) == "53947816");
	Rules().ResetPetListBattlePosLater(sorted = pets);
	// Here the formation goes to the end: 8, 1, 4, 5, 3 by power, then 6, 9, 7 by power.
	CHECK(Places(sorted) == "81453697");
	// The fighters 4, 5 and 7 add up to 20 + 20 + 5.
	CHECK(Rules().GetFightPetBattlePower(pets) == 45);

	std::vector<PetData>& own = data.GetPet().pets;
	own = pets;
	for (PetData& pet : own) pet.petType = pet.pos == 8 ? 2 : 1;
	Rules().GetPetListByPosTypeAndSort(sorted, 1);
	// Of type 1, only pets that neither assist nor stand in the formation are listed. The call
	// also drops the empty entry from the store's own list, which shrinks from 9 to 8.
	CHECK(Places(sorted) == "14");
	CHECK(own.size() == 8);

	PetData found;
	CHECK(Rules().GetPetIdByPos(4, pets, found));
	CHECK_FALSE(Rules().GetPetIdByPos(40, pets, found));
	// A failed search leaves the earlier result in place, so callers have to look at the returned
	// bool.
	CHECK(found.pos == 4);
	CHECK(Rules().GetPetDataByPos(pets, 40).id == 0);
}

TEST_CASE("pets: those that fight move to their slots") {
	std::vector<PetData> pets = Pets({{"f", 0}, {"f", 0}, {"", 0}, {"f", 0}, {"f", 0}, {"f", 0}});
	const int slots[] = {3, 0, 1, 255, 4, 3}; // the last one's slot is taken
	for (size_t i = 0; i < pets.size(); ++i) pets[i].fightPos = slots[i];
	// The five empty entries are the slots to be filled, so the list has to have them before the
	// call.
	std::vector<PetData> fighting = Pets({{"-", 0}, {"-", 0}, {"-", 0}, {"-", 0}, {"-", 0}});
	Rules().GetAllFightPetList(fighting, pets);
	// Slot 0 gets pet 2, slot 3 pet 1 and slot 4 pet 5; slots left empty are dropped. Pet 3
	// doesn't fight, the slot 255 of pet 4 doesn't exist, and 6 comes too late for slot 3.
	CHECK(Places(fighting) == "215");
	CHECK(Places(pets) == "346");
}

TEST_CASE_FIXTURE(RulesTest, "pets: their heads") {
	SamplePictures::Install();
	const int kWolf = 1, kUnknown = 77, kGlow = 666;
	const engine::Sprite* head = Rules().CreatePetHead(kWolf, 0.5f, false, true);
	REQUIRE(head);
	CHECK(head->scaleX() == 0.5f);
	CHECK(head->childByTag(kGlow));
	CHECK(!Rules().CreatePetHead(kUnknown, 1, false, false));
	// With the third argument set, a head is made even for an id without data.
	CHECK(Rules().CreatePetHead(kUnknown, 1, true, false)); // a holy beast
	SamplePictures::Remove();
}
