/*
 * Checks how help arrives: a list of titles makes the client ask for a text for each id, and the
 * texts are then matched by id. A text for the unknown id 9 and an empty answer change nothing.
 */
#include "data/stores/CWorld.h"
#include "data/stores/DataMgr.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

TEST_CASE_FIXTURE(GameTest, "help: it comes as titles, then a text for each") {
	Game();
	Reply(208, Body().Byte(1).Byte(2).Byte(5).Text("Pets").Byte(6).Text("Guilds"));
	CHECK(Sent() == "208: 02 05; 208: 02 06");
	const std::vector<HelpInfo>& helps = DataMgr::GetInstance()->GetWorld().helps;
	Reply(208, Body().Byte(2).Byte(1).Byte(6).Text("About guilds"));
	Reply(208, Body().Byte(2).Byte(1).Byte(9).Text("Unknown"));
	Reply(208, Body().Byte(2).Byte(0));
	REQUIRE(helps.size() == 2);
	CHECK((helps[0].title == "Pets" && helps[0].text.empty() && helps[1].text == "About guilds"));
}
