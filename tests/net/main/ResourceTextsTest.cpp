/*
 * Checks how reply 301 replaces texts by their number.
 */
#include "data/Texts.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"

TEST_CASE_FIXTURE(GameTest, "resource texts: the server replaces them") {
	Game();
	// Entries end with "\r\n" and are split at their first "|", so 13 keeps its second "|" and its
	// lone "\n".
	Reply(301, Body().Word(9).UInt(2).Text("12|no\r\n").UInt(1).Text("12|Hello\r\n13|a|b\nc\r\n\r\n14|World").UInt(1).Text("15"));
	CHECK(Str(12) == "Hello");
	CHECK(Str(13) == "a|b\nc");
	CHECK(Str(14) == "World");
	CHECK(Str(15) == "");
}
