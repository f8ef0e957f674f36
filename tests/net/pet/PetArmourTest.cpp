/*
 * Checks the armour table and the answers to strengthening in reply 188, above all that sets and
 * pieces beyond the table are not stored.
 */
#include "net/pet/PetArmour.h"
#include "data/stores/CHero.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

using namespace MsgDealMgr;

TEST_CASE_FIXTURE(GameTest, "pet armour: requests") {
	CheckRequests({
		{[] { QueryPetArmor(1, 0, 1); }, "188: 02 01 01 01"},
	});
}

TEST_CASE_FIXTURE(GameTest, "pet armour: the table, and strengthening") {
	Game();
	const auto& armour = MyHero().DetailData.petArmour;
	// Set and piece make up the value, so [4][3] is 43; a set ends with its bonus, 100 + set.
	Body table = Body().Byte(1).Byte(6); // one more than there is room for
	for (int set = 0; set < 6; ++set) {
		for (int piece = 0; piece < 4; ++piece) table.Byte(set).Byte(piece).UInt(10 * set + piece);
		table.UInt(100 + set);
	}
	// Reading 77 afterwards proves that the sixth set was read to its end though not stored.
	table.Byte(77);
	qov_Stream stream = table.Stream();
	int result = 0;
	std::string text;
	CHECK(DealMsgPetArmour(stream, result, text) == 1);
	CHECK(stream.ReadByte() == 77);
	CHECK(armour[4][3].value == 43);
	CHECK(armour[4][0].bonusPercent == 104);

	// Pieces count from 1 here: 1 and 4 are stored at 0 and 3. Pieces 0 and 5 and set 5 must leave
	// the neighbours as the table set them.
	for (int piece : {0, 1, 4, 5})
		for (int set : {0, 5}) Reply(188, Body().Byte(2).Byte(set).Byte(piece).Byte(0).Byte(1).Byte(7).Byte(9).Byte(0).UInt(0).UInt(0).Text("Stronger"));
	CHECK(Tips() == "Stronger");
	CHECK(armour[0][0].quality == 7);
	CHECK(armour[0][3].level == 9);
	CHECK(armour[0][1].quality == 0);
	CHECK(armour[1][0].quality == 1);
}
