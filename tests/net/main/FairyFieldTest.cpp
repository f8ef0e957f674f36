/*
 * Checks that reply 246 fills the field's data and puts a mark over the hero while he is inside. A
 * state with him outside takes the mark away and empties the item lists, and a refusal shows its
 * text and leaves the level alone.
 */
#include "data/stores/CActivity.h"
#include "data/stores/DataMgr.h"
#include "tests/world/MapTest.h"

TEST_CASE_FIXTURE(MapTest, "fairy field: it turns the hero into something else") {
	const int kShapeMark = -13; // over the hero while he has the field's shape
	const FlyFaryFieldInfo& field = DataMgr::GetInstance()->GetActivity().flyFary;
	auto state = [](int isInside) { return Body().Byte(2).Byte(3).Byte(isInside).Byte(11).Byte(12).Byte(13).Byte(14).UInt(70000).UInt(50).UInt(600).UInt(20); };
	// The items follow as pairs of id and count, which the store splits into two lists of the same
	// order.
	Reply(246, state(1).Byte(2).Word(501).Word(3).Word(502).Word(300));
	CHECK(field.fieldLevel == 3);
	CHECK(field.nextLevelValue1 == 11);
	CHECK(field.prevLevelValue2 == 14);
	CHECK(field.exp == 70000);
	CHECK(field.longCycle.SecondsLeft() == 600);
	CHECK(field.shortCycle.SecondsLeft() == 20);
	CHECK(field.itemIds == std::vector{501, 502});
	CHECK(field.itemCounts == std::vector{3, 300});
	CHECK(map->GetHeroNode()->childByTag(kShapeMark));

	Reply(246, state(0).Byte(0));
	CHECK(field.itemIds.empty());
	CHECK(field.itemCounts.empty());
	CHECK(!map->GetHeroNode()->childByTag(kShapeMark));

	Reply(246, Body().Byte(1).Byte(0).Text("Closed"));
	CHECK(Tips() == "Closed");
	CHECK(field.fieldLevel == 3);
}
