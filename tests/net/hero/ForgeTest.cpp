/*
 * Checks the bytes of forge requests, in which an item is named by its kind and position.
 */
#include "net/hero/Forge.h"
#include "data/records/Item.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

using namespace MsgDealMgr;

// Sets only the three fields that the requests below depend on.
static DZ_SelItemInfo Selected(int kind, int pos, int count) {
	DZ_SelItemInfo item;
	item.kind = kind;
	item.pos = pos;
	item.count = count;
	return item;
}

TEST_CASE_FIXTURE(GameTest, "forge: requests") {
	// A stone with a count of 0 is sent as FF FF in place of its position and count.
	// QueryUpgradeEquip has two forms: with arguments operation 8, without them operation 9 alone.
	CheckRequests({
		{[] { QueryItemCuiLian(Selected(1, 4, 1), Selected(2, 30, 5), 3); }, "67: 02 01 04 03 00 1E 05"},
		{[] { QueryItemCuiLian(Selected(1, 4, 1), Selected(2, 30, 0), 3); }, "67: 02 01 04 03 00 FF FF"}, // without a stone
		{[] { QueryLianhuashiAddVal(Selected(2, 30, 1), 3, 801, 5); }, "67: 05 02 1E 03 21 03 05"},
		{[] { QueryUpgradeEquip(1, 4, 1); }, "192: 08 01 00 04 00 01"},
		{[] { QueryUpgradeEquip(); }, "192: 09"},
	});
}
