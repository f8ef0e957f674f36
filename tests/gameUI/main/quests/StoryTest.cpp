/*
 * Tells a story line by line and counts the requests for more, so that eager tapping neither
 * floods the server nor keeps a silent story open.
 */
#include "control/Window.h"
#include "gameUI/main/talk/PlotChatLayer.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Reading.h"
#include "tests/support/Sent.h"

static Body Line(const char* text, int flag = 0) { return Body().Byte(42).Word(1).Byte(0).Byte(flag).Text("Gao").Text(text); }

TEST_CASE_FIXTURE(GameTest, "story: the next line is asked for once, and not awaited for ever") {
	static const engine::Point kAnywhere{480, 300};
	const char* const kAsks = "13: 02 01 00 00 00 00 00";
	Game();
	const auto story = [] { return FindWindow<PlotChatLayer>(); };
	const auto tapOn = [&](int taps) {
		// Stops as soon as the story has closed, so later taps don't reach the game below.
		for (; taps > 0 && story(); --taps) {
			Tap(kAnywhere);
			Step(0.5f);
		}
	};
	Reply(13, Line("One"));
	Step(1);
	Sent();
	tapOn(4);
	CHECK(Sent(13) == kAsks);
	Reply(13, Line("Two")); // late
	CHECK(Says(story(), "Two"));
	// Ten taps cause one request; with no answer the story then closes by itself.
	tapOn(10);
	CHECK(Sent(13) == kAsks);
	CHECK(!story());

	Reply(13, Line("The end", PlotChatLayer::kLastLine));
	Step(1);
	tapOn(3); // also while it closes
	CHECK(Sent(13) == kAsks);
	CHECK(!story());
}
