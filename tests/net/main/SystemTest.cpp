/*
 * Checks the replies that fill the world's store: settings, clock, help and the world's level, and
 * with them the texts of the client. The cases share a pattern: a full reply first, then one that
 * is short, refused or for an unknown id, which must leave the earlier values in place. References
 * to the store are taken before the replies and read after them.
 */
#include "net/main/System.h"
#include "data/Texts.h"
#include "data/stores/CWorld.h"
#include "data/stores/DataMgr.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

using namespace MsgDealMgr;

TEST_CASE_FIXTURE(GameTest, "system: settings are kept on both sides") {
	Game();
	// Forgets what opening the game has sent, so that the requests below stand alone.
	Sent();
	const std::vector<int>& settings = DataMgr::GetInstance()->GetWorld().settings;
	CheckRequests({
		{[] { DealMsgSaveSettingInfo(100, 7); }, "145: 64 07 00 00 00"},
		{[] { DealMsgSaveSettingInfo(150, 7); }, "145: 96 07 00 00 00"}, // the server's alone
		{[] { QueryHeartJump(); }, "102:"},
	});
	CHECK(settings[100] == 7);

	Body all = Body().Byte(255).Byte(1);
	for (int i = 0; i < 255; ++i) all.UInt(i + 1);
	Reply(146, all);
	CHECK(settings[100] == 101);
	// Announces three values and brings one. Index 0 takes the 8, index 1 keeps the 2 it got from
	// the full list.
	Reply(146, Body().Byte(3).Byte(1).UInt(8)); // ends early
	// The second byte is 0, so the 9 must not replace the 8.
	Reply(146, Body().Byte(1).Byte(0).UInt(9));
	CHECK(settings[0] == 8);
	CHECK(settings[1] == 2);
}

TEST_CASE_FIXTURE(GameTest, "system: the second clock comes only sometimes") {
	Game();
	CWorld& world = DataMgr::GetInstance()->GetWorld();
	Reply(206, Body().UInt(3600).UInt(5));
	// Without a second number the reply moves `serverClock` to 7200 and leaves `serverTime` at 5.
	Reply(206, Body().UInt(7200));
	CHECK(world.serverClock == 7200);
	CHECK(world.serverTime == 5);
}

TEST_CASE_FIXTURE(GameTest, "system: the server replaces resource texts") {
	Game();
	// An entry is a number, "|" and the text up to "\r\n". The blank line before 14 is skipped,
	// and 15, which has no "|", reads as empty.
	Reply(301, Body().Word(9).UInt(2).Text("12|no\r\n").UInt(1).Text("12|Hello\r\n13|a|b\nc\r\n\r\n14|World").UInt(1).Text("15"));
	CHECK(Str(12) == "Hello");
	CHECK(Str(13) == "a|b\nc");
	CHECK(Str(14) == "World");
	CHECK(Str(15) == "");
}

TEST_CASE_FIXTURE(GameTest, "system: help comes as titles, then a text for each") {
	Game();
	Reply(208, Body().Byte(1).Byte(2).Byte(5).Text("Pets").Byte(6).Text("Guilds"));
	// One request goes out for each title, in the order of the list.
	CHECK(Sent() == "208: 02 05; 208: 02 06");
	const std::vector<HelpInfo>& helps = DataMgr::GetInstance()->GetWorld().helps;
	Reply(208, Body().Byte(2).Byte(1).Byte(6).Text("About guilds"));
	Reply(208, Body().Byte(2).Byte(1).Byte(9).Text("Unknown"));
	Reply(208, Body().Byte(2).Byte(0));
	REQUIRE(helps.size() == 2);
	CHECK((helps[0].title == "Pets" && helps[0].text.empty() && helps[1].text == "About guilds"));
}

TEST_CASE_FIXTURE(GameTest, "system: the world's level stays until there is another") {
	Game();
	const WorldLevelData& world = DataMgr::GetInstance()->GetWorld().worldLevel;
	Reply(249, Body().Byte(1).UInt(60).Text("More experience"));
	// With a first byte of 0, neither the 70 nor the empty text is taken.
	Reply(249, Body().Byte(0).UInt(70).Text(""));
	CHECK((world.level == 60 && world.text == "More experience"));
}
