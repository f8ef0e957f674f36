/*
 * Checks that windows showing something daily ask the server again when midnight passes. Message
 * 206 sets the clock in seconds of the day, so each case begins at 86395, five before the end, and
 * lets time run over 86400. Sent() then shows whether the window's request went out, and that it
 * went out once.
 */
#include "control/Window.h"
#include "engine/Director.h"
#include "gameUI/activity/arena/CompeteRankWarPage.h"
#include "gameUI/activity/contest/SingleImmortalLayer.h"
#include "gameUI/activity/daily/ShakeMoneyTree.h"
#include "gameUI/activity/games/DailySignInLayer.h"
#include "gameUI/shop/market/MarketExtractPetPage.h"
#include "shell/link/PageRequests.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

template <class Page> static engine::Node* Open() {
	engine::Node* page = engine::Create<Page>();
	// The window has to be in the scene, or the steps of time wouldn't reach it.
	InGameLayer()->addChild(page);
	return page;
}

TEST_CASE_FIXTURE(GameTest, "new day: an open window asks once for what it renews, also after a night's sleep") {
	Game();
	const struct {
		engine::Node* (*open)();
		const char* request;
	} cases[] = {
		{Open<CompeteRankWarPage>, "161: 00 01"},
		{Open<MarketExtractPetPage>, "224: 01"},
		{Open<ShakeMoneyTree>, "222: 11 01"},
		{Open<SingleImmortalLayer>, "255: 01"},
		{Open<DailySignInLayer>, "199: 08 00 00"},
	};
	for (const auto& one : cases) {
		Reply(206, Body().UInt(86395));
		engine::Node* window = one.open();
		Step(4);
		// 86399 now. This drops what the window asked on opening, so what follows is due to
		// midnight.
		Sent();
		Step(2);
		CHECK(Sent() == one.request);
		// Midnight passes a second time at 86400, but the day was already renewed.
		Reply(206, Body().UInt(86398)); // by a slow answer it is yesterday again
		Step(4);
		CHECK(Sent() == "");
		Sleep(86400);
		Step();
		CHECK(Sent() == one.request);
		PageRequests::AskAgain(); // the connection didn't outlive the night
		CHECK(Sent().find(one.request) != std::string::npos);
		window->removeFromParent();
	}
}

TEST_CASE_FIXTURE(GameTest, "new day: a window that opens with yesterday's answer asks again") {
	Game();
	Reply(206, Body().UInt(86395));
	engine::director().pause();
	Reply(222, Body().Byte(17).Byte(1).Byte(1).Byte(0).Byte(0).UInt(0).UInt(20).UInt(70000));
	// Midnight passes while the director is paused, between the answer and the window it opens.
	Leap(10);
	engine::director().resume();
	Step(0.05f);
	CHECK(FindWindow<ShakeMoneyTree>());
	CHECK(Sent(222) == "222: 11 01");
}
