/*
 * Checks the bytes of the manor requests and the two readers for a planted cell and for the result
 * of an action. The readers get a stream directly rather than through a packet.
 */
#include "net/social/Manor.h"
#include "data/records/Plant.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

using namespace MsgDealMgr;

TEST_CASE_FIXTURE(GameTest, "manor: requests") {
	// The seed's 300 (2C 01) goes before the 2 and the 5, and the flag of the magic fire isn't
	// sent at all.
	CheckRequests({
		{[] { QueryFactionPlantWater(9, 2, 5); }, "110: 04 09 00 00 00 02 05"},
		{[] { QueryFactionPlantSeed(9, 2, 5, 300); }, "110: 03 09 00 00 00 2C 01 02 05"},
		{[] { QueryFactionGuardInfo(9, 1, false); }, "110: 0D 09 00 00 00 01 01"},
		{[] { QueryFactionMagicFireOpr(9, true); }, "110: 0F 09 00 00 00"},
		{[] { QueryFactionGodTreePray(9, 2); }, "110: 13 09 00 00 00 02"},
		{[] { QueryFactionTaskInfo(); }, ""},
	});
}

TEST_CASE_FIXTURE(GameTest, "manor: a cell, and what came of an action") {
	Game();
	const Body body = Body().UInt(20).Text("Ann").Byte(3).Word(0x101).Byte(4).Byte(5).UInt(3600).UInt(70000).Text("mine").Word(300).Byte(6).Word(3224).UInt(80000).Byte(7);
	qov_Stream stream = body.Stream();
	const PlantCell cell = ReadPlantCell(stream);
	// Nothing left means that the reader's fields add up to the whole record.
	CHECK(stream.Left() == 0);
	// The value needs both bytes: read as one byte it would be 1.
	CHECK(cell.m_state == 0x101);
	CHECK(cell.m_ripe.SecondsLeft() == 3600);
	CHECK(cell.m_cellText == "mine");
	CHECK(cell.m_rewardItemId == 3224);
	CHECK(cell.m_rewardCount == 7);

	// An empty text must not bring up an empty tip.
	for (const char* text : {"", "Watered."}) {
		const Body result = Body().UInt(1).Byte(1).Text(text);
		qov_Stream rest = result.Stream();
		ReadPlantActionResult(rest);
		CHECK(Tips() == text);
	}
}
