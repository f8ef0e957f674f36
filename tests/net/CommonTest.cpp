/*
 * Sends replies with a remaining time of -2, 0 and 60 seconds and checks that five different
 * stores agree on what is over. Time that has run out, below zero as well as at zero, must count
 * as ended.
 */
#include "net/Common.h"
#include "data/stores/CActivity.h"
#include "data/stores/CCopy.h"
#include "data/stores/CEquip.h"
#include "data/stores/CMainMenu.h"
#include "data/stores/CWelfare.h"
#include "gameUI/main/menu/MenuButtons.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"

TEST_CASE_FIXTURE(GameTest, "replies: what has ended is over, though the server counts on") {
	Game();
	constexpr int kFootprint = 19;
	for (int seconds : {-2, 0, 60}) {
		const bool isOver = seconds <= 0;
		CAPTURE(seconds);
		Reply(222, Body().Byte(17).Byte(1).Byte(1).Byte(0).Byte(3).UInt(seconds).UInt(20).UInt(70000));
		CHECK(ActivityStore().moneyTree.rest.IsOver() == isOver);
		Reply(221, Body().Byte(6).UInt(seconds).Byte(0));
		CHECK(Welfare().mystery.refresh.IsOver() == isOver);
		// The time has only 16 bits here. Read without its sign, -2 would be 65534 seconds, some
		// 18 hours still to go.
		Reply(190, Body().Byte(22).Word(3).Byte(2).Word(10).Word(seconds).Text(""));
		CHECK(DungeonStore().sweepRoundEnd.IsOver() == isOver);
		Reply(257, Body().Byte(1).UInt(seconds));
		CHECK((!MenuStore().zhiGouEnd && !MenuStore().MenuActiveFlags[MenuFlag::kDirectPurchase]) == isOver);
		Reply(221, Body().Byte(kFootprint).Word(1).UInt(7).Text("Lotus").Byte(1).UInt(5).Byte(2).UInt(seconds).Byte(0).Text(""));
		CHECK(ItemStore().FootItemList.front().end->IsOver() == isOver);
	}
	// The byte before the time is 3 here and was 2 above. With 3 the time is ignored, so even -1
	// gives no end at all.
	Reply(221, Body().Byte(kFootprint).Word(1).UInt(7).Text("Lotus").Byte(1).UInt(5).Byte(3).UInt(-1).Byte(0).Text(""));
	CHECK(!ItemStore().FootItemList.front().end); // it stays
}
