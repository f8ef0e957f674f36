/*
 * Sets up a small game in which the test itself acts as the server, and offers short ways to the
 * stores and dialogs that the tests look at. The fixture is built anew for each test, and a test
 * then works with Reply, Tap and Sent.
 */
#pragma once
#include "control/Window.h"
#include "control/dialogs/DialogOKCancel.h"
#include "data/Texts.h"
#include "data/stores/CHero.h"
#include "data/stores/CMainMenu.h"
#include "data/stores/DataMgr.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/MenuButtons.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Reading.h"
#include "tests/support/Screen.h"
#include "tests/support/Sent.h"

// The game of hero 7, of level 50, against a server that the test plays.
struct DailyTest : GameTest {
	static constexpr int kMe = 7, kOK = 101, kCancel = 102;

	DailyTest() {
		Game();
		MyHero().id = kMe;
		MyHero().level = 50;
		Step();
		// Drops what the game has sent while starting, so a test sees only requests that it caused
		// itself.
		Sent();
	}
	static DialogOKCancel* Question() { return FindIn<DialogOKCancel>(InGameLayer()); }
	static CMainMenu& MenuStore() { return DataMgr::GetInstance()->GetMainMenu(); }
	// Returned by reference, so a test can set the level as well as read it.
	static int& VipLevel() { return DataMgr::GetInstance()->GetHero().vip.vipLevel; }
	static void JoinTeam() { DataMgr::GetInstance()->GetHero().team = {MyHero()}; }
	static bool HasButton(int tag) { return FindWindow<GameMenu>()->FindButton(tag); }

	// Whether a tip that says so comes in the next moment.
	bool IsTipped(const std::string& text) {
		// This lets 0.6 seconds of the game pass, so it also moves clocks and waiting times that
		// are checked later.
		Step(0.6f);
		return Tips().find(text) != std::string::npos;
	}
};

inline bool Holds(const std::string& text, const std::string& part) { return text.find(part) != std::string::npos; }
