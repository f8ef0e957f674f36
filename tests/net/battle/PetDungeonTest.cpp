/*
 * Checks the sweeping requests of pet dungeons and the answers of message 243. A list is merged
 * into the stored one instead of being added to it, and refusals are shown as tips.
 */
#include "net/battle/PetDungeon.h"
#include "data/stores/CCopy.h"
#include "data/stores/DataMgr.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

using namespace MsgDealMgr;

TEST_CASE_FIXTURE(GameTest, "pet dungeons: requests") {
	// Operation 3 leaves out the last argument, operation 4 sends it.
	CheckRequests({
		{[] { QueryPetCopySweep(3, 2, 0); }, "243: 03 02"},
		{[] { QueryPetCopySweep(4, 2, 5); }, "243: 04 02 05"},
	});
}

TEST_CASE_FIXTURE(GameTest, "pet dungeons: their list, and refusals") {
	Game();
	const std::vector<MineInfo>& copies = DataMgr::GetInstance()->GetCopy().petCopies;
	// The two lists differ only in the used count, so one entry with a count of 4 proves that the
	// second was merged.
	for (int used : {1, 4}) // the second list brings the first one up to date
		Reply(243, Body().Byte(1).Byte(1).Byte(2).Text("Forest").Byte(2).UInt(501).Text("More").Byte(1).Byte(255).Text("A").Text("B").Byte(9).Byte(used).Byte(0).Byte(0));
	REQUIRE(copies.size() == 1);
	CHECK(copies[0].name == "Forest");
	CHECK(copies[0].costKind == 2);
	CHECK(copies[0].cost == 501);
	CHECK(copies[0].isLocked);
	// The byte 255 is kept as it is and does not turn into -1.
	CHECK(copies[0].redDot == 255);
	CHECK(copies[0].detail2 == "B");
	CHECK(copies[0].maxCount == 9);
	CHECK(copies[0].usedCount == 4);

	Reply(243, Body().Byte(2).Byte(2).Byte(0).Text("Too early"));
	Step(3);
	// Operation 4 has one more byte than 2 before its result; read with the wrong layout, the text
	// would be lost.
	Reply(243, Body().Byte(4).Byte(2).Byte(5).Byte(0).Text("Too late"));
	CHECK(Tips() == "Too late");
}
