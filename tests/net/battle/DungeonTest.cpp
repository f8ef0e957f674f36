/*
 * Checks dungeon requests, the things lying on a dungeon's map, and the texts made from the
 * server's codes. Drops arrive in one list of records whose length depends on their kind, and are
 * later removed by id. Texts for sweeping are built by FormatSweepText, which must cope with codes
 * that are unknown or cut short.
 */
#include "net/battle/Dungeon.h"
#include "data/Texts.h"
#include "data/stores/CCopy.h"
#include "data/stores/DataMgr.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

using namespace MsgDealMgr;

TEST_CASE_FIXTURE(GameTest, "dungeons: requests") {
	// Operation 12 also sends message 145, but for dungeon 104 it becomes a single request with
	// operation 23. Operation 11 drops the dungeon's number.
	CheckRequests({
		{[] { QueryCopyMsg(11, 3); }, "190: 0B"},
		{[] { QueryCopyMsg(19, 3); }, "190: 13 03 00"},
		{[] { QueryCopyMsg(12, 3); }, "190: 0C 03 00; 145: 3D 00 00 00 00"},
		{[] { QueryCopyMsg(12, 104); }, "190: 23 01"},
		{[] { QueryCopyZhuZhen(3, 1); }, "190: 0C 03 00 01; 145: 3D 00 00 00 00"},
		{[] { QueryCopyEndAnswer(14); }, "190: 0E 0E 00 00 00"},
	});
}

TEST_CASE_FIXTURE(GameTest, "dungeons: what lies on the map") {
	Game();
	const std::vector<CopyDropAward>& drops = DataMgr::GetInstance()->GetCopy().drops;
	Body body = Body().Byte(1).Byte(3);
	body.Word(300).Byte(1).Word(77).Byte(5).Byte(6).Byte(0); // an egg
	// The 1 after the place locks the box, and only then do the price of 70000 and its item 502
	// follow.
	body.Word(301).Byte(2).Word(501).Byte(5).Byte(6).Byte(1).Byte(3).UInt(70000).Word(502); // a locked box
	// Kind 3 has no id of an item or pet, and its last byte, 2, is not a lock, so the record ends
	// here.
	body.Word(302).Byte(3).Byte(5).Byte(6).Byte(2);
	Reply(241, body);
	REQUIRE(drops.size() == 3);
	CHECK(drops[0].petId == 77);
	CHECK(drops[0].quality == 6);
	CHECK(drops[1].itemId == 501);
	CHECK(drops[1].isLocked);
	CHECK(drops[1].price == 70000);
	CHECK(drops[1].priceItemId == 502);
	CHECK(drops[2].id == 302);
	CHECK(!drops[2].isLocked);

	// Removes three ids at once; 9 is not on the map and is passed over, which leaves 301.
	Reply(241, Body().Byte(2).Byte(3).Word(300).Word(9).Word(302));
	REQUIRE(drops.size() == 1);
	CHECK(drops[0].id == 301);
}

TEST_CASE_FIXTURE(GameTest, "dungeons: texts of sweeping and settlements") {
	Game();
	const std::string items = Str(27795), iron = "Small iron ore";
	// The heading of the items appears once, however many follow. An unknown item gets a
	// replacement text for its name, and a missing number leaves the name alone. Fox with 1 gets
	// colour c3 and Owl with 8 gets c9; 9 falls back to c3. The codes 7 and -6 are skipped, and
	// "%s" must come through as plain text.
	const std::pair<const char*, std::string> cases[] = {
		{"-5|501|3|-5|502|1|", items + iron + "*3、Iron ore*1"},
		{"-5|501|3|-5|502|1", items + iron + "*3、Iron ore*1"},
		{"-5|65000|3|", items + Str(27796) + "*3"},
		{"-1|a|-3|b|-4|c|", Str(27791) + "a" + Str(27793) + "b" + Str(27794) + "c"},
		{"-2|Fox|1|-2|Owl|8|-2|Elk|9|", Str(27792) + "[c3]Fox[c]" + Str(27792) + "[c9]Owl[c]" + Str(27792) + "[c3]Elk[c]"},
		{"7|-1|%s|-6|", Str(27791) + "%s"},
		{"-5", ""},
		{"-5|501", items + iron},
		{"", ""},
	};
	for (const auto& one : cases) {
		const auto& [text, line] = one;
		CAPTURE(one.first);
		CHECK(FormatSweepText(text) == line);
	}
	CHECK(Sent().find("101:") == std::string::npos); // nobody asks for unknown items

	// The settlement shows the second part before the first and leaves out the third, so "a|b|c"
	// gives "ba".
	Body body = Body().Text("a|b|c");
	qov_Stream stream = body.Stream();
	DealMsgCopyAccount(stream);
	Step(0.6f);
	CHECK(Tips() == "ba");
}
