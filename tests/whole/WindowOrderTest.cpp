/*
 * Opens pairs of windows through a table of openers, presses each button of the lower one at its
 * middle and expects none to look pressed. Both are then closed by taps, the upper one first, and
 * the map has to take touches again, so each pair starts from an uncovered map.
 */
#include "desktop/Finger.h"
#include "engine/Menu.h"
#include "gameUI/activity/arena/CompeteMainLayer.h"
#include "gameUI/hero/bag/BagLayer.h"
#include "gameUI/hero/forge/DuanZaoLayer.h"
#include "gameUI/shop/market/MarketLayer.h"
#include "gameUI/social/friends/SocialMainLayer.h"
#include "tests/support/GameTest.h"
#include "tests/support/Screen.h"

using namespace engine;

template <class T> static Node* Open() { return OpenWindow<T>(); }

static Node* OpenArena() {
	CompeteMainLayer* arena = OpenWindow<CompeteMainLayer>();
	arena->SelPageByIndex(CompeteMainLayer::kRankWar);
	return arena;
}

// A late answer of the server, or the end of a battle, opens a window over or under any other.
TEST_CASE_FIXTURE(GameTest, "windows: of two, the one that is drawn on top gets the touches, whatever their priorities") {
	static const int kClose = 834;
	static Node* (*const kPairs[][2])() = {
		{OpenArena, Open<SocialMainLayer>},
		{Open<SocialMainLayer>, OpenArena},
		{Open<MarketLayer>, Open<BagLayer>},
		{Open<DuanZaoLayer>, Open<MarketLayer>},
	};
	PlayVeteran();
	for (const auto& pair : kPairs) {
		// The declarators run from left to right, so pair[0] opens first and ends up below. The
		// pointers are weak, so REQUIRE(lower) can tell whether closing the upper window took the
		// lower one along.
		const WeakPtr<Node> lower = pair[0](), upper = pair[1]();
		Settle();
		const std::string windows = Describe(upper) + " over " + Describe(lower);
		INFO(windows);
		for (const MenuItem* button : ButtonsOf(lower)) {
			Press(finger::middle(button));
			CHECK_MESSAGE(!button->isPressed(), "button ", button->tag());
			touches().cancelAll();
		}
		Tap(upper, kClose);
		REQUIRE(lower);
		Tap(lower, kClose);
		Step();
		REQUIRE(DoesMapTakeTouches());
	}
}
