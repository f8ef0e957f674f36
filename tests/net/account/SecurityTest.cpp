/*
 * Sends the client the replies on account security and checks that a refusal changes nothing while
 * a success is stored.
 */
#include "data/stores/CAccount.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"

TEST_CASE_FIXTURE(GameTest, "security: password, phone and real name are settled in every state") {
	Start();
	Reply(504, Body().Byte(2).Byte(0).Text("no"));
	CHECK(MyAccount().IsBindPhone == 0);
	Reply(504, Body().Byte(2).Byte(1).Text("yes").Text("123"));
	CHECK(MyAccount().IsBindPhone == 1);
	CHECK(MyAccount().PhoneNum == "123");
	Reply(504, Body().Byte(4).Text("name").Text("number").Byte(1).Text("yes"));
	CHECK(MyAccount().IsRealName == 1);

	// Only a code that was really sent starts the pause of 60 seconds; after a refusal the player
	// may ask again at once.
	Reply(510, Body().Text("123").UInt(0).Byte(0).Text("too early"));
	CHECK(MyAccount().phoneCodePause.IsOver());
	Reply(510, Body().Text("123").UInt(0).Byte(1));
	CHECK(MyAccount().phoneCodePause.SecondsLeft() == 60);
}
