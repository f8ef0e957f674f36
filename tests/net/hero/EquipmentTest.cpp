#include "net/hero/Equipment.h"
#include "data/records/Item.h"
#include "data/stores/CHero.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

using namespace MsgDealMgr;

static DZ_SelItemInfo Selected(int kind, int pos, int count) {
	DZ_SelItemInfo item;
	item.kind = kind;
	item.pos = pos;
	item.count = count;
	return item;
}

TEST_CASE_FIXTURE(GameTest, "equipment: requests") {
	CheckRequests({
		{[] { QueryPutOnEquip(30); }, "17: 01 1E"},
		{[] { QueryItemCuiLian(Selected(1, 4, 1), Selected(2, 30, 5), 3); }, "67: 02 01 04 03 00 1E 05"},
		{[] { QueryItemCuiLian(Selected(1, 4, 1), Selected(2, 30, 0), 3); }, "67: 02 01 04 03 00 FF FF"}, // without a stone
		{[] { QueryLianhuashiAddVal(Selected(2, 30, 1), 3, 801, 5); }, "67: 05 02 1E 03 21 03 05"},
		{[] { QueryUpgradeEquip(1, 4, 1); }, "192: 08 01 00 04 00 01"},
		{[] { QueryUpgradeEquip(); }, "192: 09"},
		{[] { QueryDiamondXiangQian(2, 1, 3, 5000); }, "252: 02 01 03 88 13 00 00"},
		{[] { QueryDiamondXiangQian(1, 1, 3, 5000); }, "252: 01 01 03"},
	});
}

TEST_CASE_FIXTURE(GameTest, "equipment: a piece lands in its slot, others are dropped") {
	Game();
	for (int slot : {9, 10, 255}) Reply(77, Body().Byte(slot).Word(7).Byte(1).Byte(20).Byte(1).Byte(0));
	CHECK(MyHero().equip[9].m_id == 7);

	Reply(7, Body().Zeros(2 * HeroData::kWeaponSlot).Word(8).Byte(0).Byte(20).Byte(1)); // ends early
	CHECK(MyHero().GetWeaponId() == 8);
	CHECK(MyHero().equip[9].m_id == 0);
	CHECK(MyHero().equip[9].m_pos == 9);
}

TEST_CASE_FIXTURE(GameTest, "equipment: the answer to taking off names the bag's slot") {
	const std::pair<Body, int> cases[] = {
		{Body().Byte(0).Byte(0).Byte(1).Byte(30), 30},
		{Body().Byte(0).Byte(0).Byte(0).Text("full"), -1},
		{Body().Byte(1).Byte(0).Byte(0).Byte(1).Byte(30), -1}, // putting on
		{Body().Byte(2).Byte(0).Byte(1).Byte(30), -1},
	};
	for (const auto& [body, slot] : cases) {
		qov_Stream stream = body.Stream();
		CHECK(DealMsgUpdateEquipItem(stream) == slot);
	}
}
