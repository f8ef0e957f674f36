/*
 * Picks ways from a message box by their number and checks where the player ends up. Jump shows
 * the box with one way, taps it and expects the box to be gone. One test then looks for a window
 * with text at the right place, the other for a message to the server or a walk to an NPC.
 */
#include "boot/update/qov_Download.h"
#include "control/dialogs/NoteDialog1.h"
#include "control/kit/Money.h"
#include "data/stores/CHero.h"
#include "gameUI/activity/arena/CompeteMainLayer.h"
#include "gameUI/activity/boss/DailyBossLayer.h"
#include "gameUI/activity/daily/CangBaotuPage.h"
#include "gameUI/battle/dungeon/CopyLayer.h"
#include "gameUI/battle/tower/ClimbTowerMonsterLayer.h"
#include "gameUI/hero/character/HeroLayer.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/shop/market/DiscountShopLayer.h"
#include "gameUI/shop/market/MarketLayer.h"
#include "tests/support/GameTest.h"
#include "tests/support/Reading.h"
#include "tests/support/Sent.h"
#include "world/paths/AutoPathMgr.h"

namespace {
struct JumpsTest : GameTest {
	JumpsTest() {
		PlayVeteran();
		// AD_CODE outlives the test, so its old value is kept here and the destructor puts it
		// back.
		m_channel = AD_CODE.exchange(32); // its market has a fifth tab
	}
	~JumpsTest() { AD_CODE = m_channel; }

	void Jump(int jump) {
		ShowWhereToGet("Here you can get some:", {jump});
		Sent();
		Tap(FindIn<NoteDialog1>(Game()), jump);
		CHECK_FALSE(FindIn<NoteDialog1>(Game()));
	}

	int m_channel;
};
}

TEST_CASE_FIXTURE(JumpsTest, "jumps: the message box's ways end in a window that shows something") {
	constexpr int kNoTabs = -1;
	const struct {
		int jump;
		WindowPlace place;
		// A case without a page expects -1, which is also what a window that is no TabWindow
		// yields; it fails if the window turns out to have tabs.
		int page = kNoTabs;
	} kCases[] = {
		{0, CopyLayer::kPlace},
		{1, MarketLayer::kPlace, MarketLayer::kGoods},
		{2, HeroLayer::kPlace, 2},
		{3, ClimbTowerMonsterLayer::kPlace},
		{4, MarketLayer::kPlace, MarketLayer::kPetDraw},
		{5, CopyLayer::kPlace},
		{6, CompeteMainLayer::kPlace, 2},
		{7, DiscountShopLayer::kPlace},
		{8, CopyLayer::kPlace},
		{9, CopyLayer::kPlace},
		{11, CopyLayer::kPlace},
		{16, CangBaotuPage::kPlace},
		{18, DailyBossLayer::kPlace},
		{20, CopyLayer::kPlace},
	};
	for (const auto& one : kCases) {
		CAPTURE(one.jump);
		Jump(one.jump);
		Settle();
		engine::Node* window = WindowAt(one.place);
		REQUIRE(window);
		CHECK(TextsOf(window) != "");
		const auto* tabs = dynamic_cast<TabWindow*>(window);
		CHECK((tabs ? tabs->GetSelectedPage() : kNoTabs) == one.page);
		Shot("jump_" + std::to_string(one.jump));
		// Ways 0 and 5 share a place: a window left standing would be found again and hide a jump
		// that opens nothing.
		window->removeFromParent();
	}
}

TEST_CASE_FIXTURE(JumpsTest, "jumps: others ask the server, or send the hero to an NPC") {
	m_network = [](const qov_NetMsg&) { return false; }; // where they lead is no matter here
	Jump(12);
	CHECK(Sent(245) == "245: 01");
	Jump(14);
	CHECK(Sent(246) == "246: 01");

	// Two targets depend on the hero's profession, so the expected NPC is looked up instead of
	// written down.
	const int profession = MyHero().professional;
	const struct {
		int jump, npc;
	} kWalks[] = {{13, 2}, {15, AutoPathMgr::GetTaskTrackShifu(profession).OpVal}, {17, AutoPathMgr::GetTaskTrackDizhi(profession).OpVal}};
	for (const auto& walk : kWalks) {
		CAPTURE(walk.jump);
		Jump(walk.jump);
		CHECK(AutoPathMgr::GetInstance()->GetTaskTrack().OpVal == walk.npc);
	}
}
