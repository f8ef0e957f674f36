/*
 * Checks how CEquip reads the bag, chooses better equipment and switches footprints. New pieces go
 * through CheckEquipPush into GotEquipList, and FindBetterEquip then compares that list with what
 * the hero wears. The number of open bag slots and the worn pieces come from MyHero(), so the
 * tests set both sides before they ask.
 */
#include "data/stores/CEquip.h"
#include "data/stores/CHero.h"
#include "tests/data/StoreTest.h"

static PItem Item(int id, int num = 1) {
	PItem item;
	item.m_id = id;
	item.m_num = num;
	return item;
}

TEST_CASE_FIXTURE(StoreTest, "bag: where an item lies") {
	CEquip& equip = data.GetEquip();
	CHECK(equip.IsPackFull()); // no slot is open
	equip.packageList = {Item(15, 2), Item(25), Item(15, 200), Item(0, 9)};
	// An entry with id 0 is an empty slot, whatever its number says, so the last one isn't counted
	// here.
	CHECK(equip.GetPacSize() == 3);
	CHECK(equip.CountItemNumById(15) == 202);
	CHECK(equip.FindPackageItemById(15) == 0);
	CHECK(equip.FindPackageItemById(16) == -1);

	std::map<int, int> slots{{1, 1}};
	equip.FindPackageItemById(10, 20, slots);
	// The result replaces the map, so {1, 1} is gone. The value for 15 is 2, not the total of 202.
	CHECK(slots == std::map<int, int>{{15, 2}});
	equip.FindPackageItemById(15, 25, slots);
	CHECK(slots == std::map<int, int>{{15, 2}, {25, 1}});
	equip.FindPackageItemById(0, -1, slots);
	// A range that ends before it starts matches nothing, yet the map is still cleared.
	CHECK(slots.empty());

	// With 3 open slots all are taken. With 4 the last one holds id 0 and counts as free, and 9
	// goes beyond the four entries of the list.
	const std::pair<int, bool> open[] = {{3, true}, {4, false}, {9, false}};
	for (auto [num, isFull] : open) {
		MyHero().PackageOpenNum = num;
		CHECK(equip.IsPackFull() == isFull);
	}
}

TEST_CASE_FIXTURE(StoreTest, "bag: better pieces go to the position of their kind") {
	CEquip& equip = data.GetEquip();
	CItem config;
	config.m_level = 20;
	auto find = [&](int kind, int attack, int profession, int level = 20) {
		// Clears the piece of the previous case, which the search below would otherwise find
		// first.
		equip.ResetGotEquip();
		PItem item = Item(100);
		item.m_type = kind;
		item.m_attack = attack;
		item.m_item = &config;
		equip.CheckEquipPush(item, profession, level);
		for (size_t pos = 0; pos < equip.GotEquipList.size(); ++pos)
			if (equip.GotEquipList[pos].m_id) return int(pos);
		return -1;
	};
	const struct {
		int kind, profession, pos;
	} cases[] = {{2, 2, 4}, {2, 1, -1}, {6, 1, -1}, {31, 1, 0}, {33, 5, 0}, {33, 2, -1}, {35, 2, 1}, {34, 2, -1}, {37, 1, 2}, {41, 2, 3}, {45, 5, 5}, {46, 1, 7}, {49, 1, 6}, {52, 1, 6}, {52, 5, 6}, {53, 1, -1}};
	for (auto& one : cases) {
		CAPTURE(one.kind);
		CHECK(find(one.kind, 1, one.profession) == one.pos);
	}
	// The config asks for level 20, so a hero of level 19 gets no suggestion.
	CHECK(find(31, 1, 1, 19) == -1);
}

TEST_CASE_FIXTURE(StoreTest, "bag: two rings, and a third only when it is better") {
	CEquip& equip = data.GetEquip();
	CItem config;
	// Each step is attack, then the expected ids at 7 and 8. The 60 replaces the 50 at 7, and that
	// 50 is dropped rather than moved to the other finger, where 40 stays until a new 50 comes.
	const int steps[][3] = {{50, 50, 0}, {30, 50, 30}, {30, 50, 30}, {40, 50, 40}, {60, 60, 40}, {50, 60, 50}, {10, 60, 50}};
	for (auto [attack, first, second] : steps) {
		// The id equals the attack, so the ids in the list show which ring lies where.
		PItem ring = Item(attack);
		ring.m_type = 46;
		ring.m_attack = attack;
		ring.m_item = &config;
		equip.CheckEquipPush(ring, 1, 1);
		CHECK(equip.GotEquipList[7].m_id == first);
		CHECK(equip.GotEquipList[8].m_id == second);
	}
}

TEST_CASE_FIXTURE(StoreTest, "bag: what beats the worn pieces is suggested, the weapon first") {
	CEquip& equip = data.GetEquip();
	auto piece = [](int attack) {
		PItem item = Item(100);
		item.m_type = 1;
		item.m_attack = attack;
		return item;
	};
	auto found = [&] {
		const PItem* best = equip.FindBetterEquip();
		// The result points into GotEquipList, so the distance from its start is the position.
		return best ? int(best - equip.GotEquipList.data()) : -1;
	};
	CHECK(found() == -1);
	for (int pos : {2, 4, 7, 8}) MyHero().equip.Write(pos) = piece(50);
	equip.GotEquipList[2] = piece(60);
	CHECK(found() == 2);
	equip.GotEquipList[7] = piece(50); // no better
	CHECK(found() == 2);
	equip.GotEquipList[6] = piece(1); // nothing is worn there
	// Any piece beats an empty position, and 6 is suggested before 2 although its attack is only
	// 1.
	CHECK(found() == 6);
	MyHero().equip.Write(8) = piece(10); // the other finger has a weaker ring
	CHECK(found() == 6);
	equip.GotEquipList[4] = piece(51);
	CHECK(found() == 4);
}

TEST_CASE_FIXTURE(StoreTest, "bag: one footprint at a time") {
	std::vector<FootItem>& feet = data.GetEquip().FootItemList;
	for (int id : {5, 7}) feet.emplace_back().id = id;
	data.GetEquip().EquipFootId(5, true);
	data.GetEquip().EquipFootId(7, false); // takes off nothing else
	CHECK(feet[0].equipped);
	data.GetEquip().EquipFootId(7, true);
	CHECK_FALSE(feet[0].equipped);
	CHECK(feet[1].equipped);
}
