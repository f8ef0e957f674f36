/*
 * Passes bodies straight to the money tree's handler, with the operation as a separate argument,
 * and checks the stored values after each.
 */
#include "net/activity/MoneyTree.h"
#include "data/stores/CActivity.h"
#include "data/stores/DataMgr.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"

using namespace MsgDealMgr;

TEST_CASE_FIXTURE(GameTest, "activities: the money tree") {
	Game();
	const ShakeMoneyTreeData& tree = DataMgr::GetInstance()->GetActivity().moneyTree;
	auto deal = [](int op, const Body& body) {
		qov_Stream stream = body.Stream();
		DealMsgYaoQianShu(stream, op);
	};
	deal(1, Body().Byte(1).Byte(9).Byte(2).UInt(60).UInt(20).UInt(70000));
	CHECK(tree.value == 9);
	CHECK(tree.money == 70000);
	// Operation 2 carries no value, so the 9 from before becomes 0 and the second byte is already
	// the number of free times.
	deal(2, Body().Byte(1).Byte(1).UInt(61).UInt(21).UInt(70001));
	CHECK(tree.value == 0);
	CHECK(tree.freeTimes == 1);
	CHECK(tree.rest.SecondsLeft() == 61);
	CHECK(tree.money == 70001);
	// A refusal has only a text after its 0: operation and result change, the money from the last
	// success does not.
	deal(1, Body().Byte(0).Text("Wait"));
	CHECK(Tips() == "Wait");
	CHECK(tree.op == 1);
	CHECK(tree.result == 0);
	CHECK(tree.money == 70001); // stays
}
