/*
 * Checks how pieces of equipment are put on, received and taken off. Single pieces come by message
 * 77 and the whole set by message 7; the handler for changes returns the bag's slot to its caller.
 */
#include "net/hero/Equipment.h"
#include "data/stores/CHero.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

using namespace MsgDealMgr;

TEST_CASE_FIXTURE(GameTest, "equipment: requests") {
	CheckRequests({
		{[] { QueryPutOnEquip(30); }, "17: 01 1E"},
	});
}

TEST_CASE_FIXTURE(GameTest, "equipment: a piece lands in its slot, others are dropped") {
	Game();
	// Slot 9 is the last one that takes a piece; 10 and 255 must be dropped.
	for (int slot : {9, 10, 255}) Reply(77, Body().Byte(slot).Word(7).Byte(1).Byte(20).Byte(1).Byte(0));
	CHECK(MyHero().equip[9].m_id == 7);

	// An empty slot is just an id of 0 in two bytes, so these zeros skip the slots before the
	// weapon. Slots the message does not reach are emptied, but keep their position: slot 9 loses
	// item 7 and still has m_pos 9.
	Reply(7, Body().Zeros(2 * HeroData::kWeaponSlot).Word(8).Byte(0).Byte(20).Byte(1)); // ends early
	CHECK(MyHero().GetWeaponId() == 8);
	CHECK(MyHero().equip[9].m_id == 0);
	CHECK(MyHero().equip[9].m_pos == 9);
}

TEST_CASE_FIXTURE(GameTest, "equipment: the answer to taking off names the bag's slot") {
	// Only a successful taking off gives a slot, here 30; a refusal, putting on and operation 2
	// give -1.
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
