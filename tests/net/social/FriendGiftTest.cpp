/*
 * Checks which tip follows reply 309: a refusal and the answer to a gift show the server's text,
 * while the list of gifts shows none.
 */
#include "net/social/FriendGift.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

TEST_CASE_FIXTURE(GameTest, "friend gift: what the server says") {
	Game();
	const std::pair<Body, const char*> cases[] = {
		{Body().Byte(1).Byte(0).Text("closed"), "closed"},
		{Body().Byte(1).Byte(1).UInt(30).Byte(2).UInt(60008).UInt(5).UInt(1001).UInt(2).Byte(0), ""},
		{Body().Byte(2).UInt(1).Byte(1).Text("thanks"), "thanks"},
	};
	for (const auto& [body, tip] : cases) {
		Step(3);
		Reply(309, body);
		CHECK(Tips() == tip);
	}
}
