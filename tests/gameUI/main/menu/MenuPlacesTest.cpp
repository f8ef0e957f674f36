/*
 * Checks where the menu's buttons stand, in two ways. The first cases hand a made-up MenuState to
 * MenuPlaces and compare the returned places as text, without a menu. The later ones set events
 * running in the stores, in one case as a random mix, enter a scene and touch the middle of each
 * button, to learn whether that button or another one gets the touch. Places depend on the
 * director's frame size, which a case that changes it sets back to 960 by 640.
 */
#include "gameUI/main/menu/MenuPlaces.h"
#include "data/stores/CAccount.h"
#include "data/stores/CActivity.h"
#include "data/stores/CFaction.h"
#include "data/stores/CJiaYuan.h"
#include "data/stores/CWorld.h"
#include "engine/Director.h"
#include "engine/Touch.h"
#include "engine/platform/Clock.h"
#include "gameUI/main/menu/MenuTable.h"
#include "tests/gameUI/main/menu/MenuTest.h"
#include "tests/support/Screen.h"
#include <algorithm>
#include <optional>
#include <random>

namespace {

// Those that aren't hidden, from the right: "811@830 818@760". A height other than the usual one follows: "840@310,516".
std::string Tell(ButtonPlaces places, float usualY) {
	// The list is a copy, so it may be sorted. Places with the same x keep the order MenuPlaces
	// gave them, which the expected texts rely on.
	std::stable_sort(places.begin(), places.end(), [](const ButtonPlace& a, const ButtonPlace& b) { return a.at.x > b.at.x; });
	std::string text;
	for (const ButtonPlace& place : places) {
		if (place.look == ButtonPlace::kHidden) continue;
		text += (text.empty() ? "" : " ") + std::to_string(place.tag) + '@' + std::to_string(int(place.at.x));
		if (place.at.y != usualY) text += ',' + std::to_string(int(place.at.y));
	}
	return text;
}

MenuState With(std::vector<int> tags, int sceneKind = 0) {
	MenuState state;
	state.shown = std::move(tags);
	state.sceneKind = sceneKind;
	return state;
}

}

TEST_CASE_FIXTURE(GameTest, "menu places: the bottom row, folded and unfolded") {
	MenuState state = With({804, 806, 810, 811, 812, 813, 818, 1016, 1028, 1029, 1039});
	CHECK(Tell(MenuPlaces::BottomRow(state), 48) == "811@830 818@760 812@690 1016@620 1028@550 1029@480");
	// The guild lets 813 in at 760, and those after it move 70 to the left: 818 from 760 to 690.
	state.mayHaveGuild = true;
	CHECK(Tell(MenuPlaces::BottomRow(state), 48) == "811@830 813@760 818@690 812@620 1016@550 1028@480 1029@410");
	state.isFolded = false;
	CHECK(Tell(MenuPlaces::BottomRow(state), 48) == "1039@830 804@760 806@690 810@620");
	CHECK(Tell(MenuPlaces::BottomRow(With({811, 818, 1026})), 48) == "811@830 818@760 1026@690");
}

TEST_CASE_FIXTURE(GameTest, "menu places: the column closes the forge's gap") {
	// Buttons stand 85 apart. Without the forge 702 takes 228, which 701 gets otherwise, and with
	// it moves to 313.
	MenuState state = With({700, 701, 702});
	CHECK(Tell(MenuPlaces::Column(state), 0) == "700@915,143 702@915,228");
	state.mayForge = true;
	CHECK(Tell(MenuPlaces::Column(state), 0) == "700@915,143 701@915,228 702@915,313");
}

TEST_CASE_FIXTURE(GameTest, "menu places: activities stand beside the top row, and never on it") {
	const MenuState town = With({821, 823, 824, 828, 840, 841, 843, 846, 847});
	CHECK(Tell(MenuPlaces::TopRow(town), 600) == "821@675 823@591 824@507 828@423");
	// The top row reaches left to 423 here, so at its height just 310 is free for an activity; the
	// others go to rows 84 and 168 lower.
	CHECK(Tell(MenuPlaces::Activities(town), 600) == "846@478,516 843@394,516 840@310 841@310,516 847@310,432");
	CHECK(Tell(MenuPlaces::WithoutActivities(With({821, 823, 824, 828, 1009})), 600) == "1009@320");
	CHECK(Tell(MenuPlaces::WithoutActivities(With({821, 823, 824, 828, 1009, 1018})), 600) == "1009@320,516");
	CHECK(Tell(MenuPlaces::Activities(With({819, 843}, 3)), 600) == "843@591");
	// 1018 skips 591, as 843 stands there among the activities.
	CHECK(Tell(MenuPlaces::TopRow(With({819, 843, 1018}, 3)), 600) == "819@675 1018@507");
	CHECK(Tell(MenuPlaces::Activities(With({819, 844, 895}, 14)), 600) == "844@591 895@507");

	engine::director().setFrameSize({1136, 640});
	CHECK(Tell(MenuPlaces::Activities(town), 600) == "843@478 841@394 847@394,516 840@310 846@310,516");
	engine::director().setFrameSize({960, 640});
}

TEST_CASE_FIXTURE(GameTest, "menu places: events run down the edge while it is free") {
	MenuState state = With({833, 1000, 1001, 1002, 1003});
	state.flags[MenuFlag::kWelfare] = true;
	CHECK(Tell(MenuPlaces::Events(state), 507) == "833@915 1000@915,420 1002@828");
	// The flags swap 1000 and 1002 for 1001 and 1003, and with 1021 shown the events stay in one
	// row, 87 apart, instead of going down to 420.
	state.flags[MenuFlag::kFirstPay] = state.flags[MenuFlag::kOpeningEvents] = state.flags[MenuFlag::kGrowthPlan] = true;
	state.shown.push_back(1021);
	CHECK(Tell(MenuPlaces::Events(state), 507) == "833@915 1001@828 1003@741");

	MenuState offers = With({1010, 1030});
	offers.flags[MenuFlag::kFlipCards] = true;
	CHECK(Tell(MenuPlaces::Events(offers), 507) == "1030@915 1010@915,420");

	MenuState busy = With({833, 1000, 1002, 1003, 1010, 1030, 1031, 1037, 1038});
	busy.flags.set();
	busy.flags[MenuFlag::kFirstPay] = false;
	// A function, not a value: the places are worked out again after the frame size has changed.
	const auto last = [&] { return Tell({MenuPlaces::Events(busy).back()}, 507); };
	CHECK(last() == "1031@828,333"); // beside the welfare panel
	engine::director().setFrameSize({1280, 640});
	CHECK(last() == "1031@974,420"); // which doesn't reach so far here
	engine::director().setFrameSize({960, 640});
}

TEST_CASE_FIXTURE(GameTest, "menu places: notices and the welfare panel") {
	MenuState state = With({891, 894, 1017});
	state.hidden = {890, 851, 852, 853, 855, 857, 859};
	CHECK(Tell(MenuPlaces::Notices(state), 138) == "1017@510 894@450 891@390");
	CHECK(Tell(MenuPlaces::Notices(With({850, 891, 892, 894, 1017})), 138) == "1017@690 850@585 894@510 892@450 891@390");
	CHECK(Tell(MenuPlaces::Notices(With({850, 870, 890, 891, 892, 893, 894, 896, 1004})), 138) == "893@850 1004@745 870@665 850@585 896@570,213 892@510 894@510,213 891@450 890@390");
	state.flags[MenuFlag::kOnlineGiftDone] = true;
	// The panel takes its buttons from hidden, four in a line from 395 to 647, so the fifth, 859,
	// starts a second line at 325. Its background grows with the lines: four buttons need 105,
	// five 190.
	CHECK(Tell(MenuPlaces::WelfarePanel(state), 410) == "855@647 853@563 852@479 851@395 859@395,325");
	for (const auto& height : {std::pair{0, 10}, {1, 105}, {4, 105}, {5, 190}, {8, 190}, {9, 285}})
		CHECK(MenuPlaces::WelfareBackground(height.first).height == height.second);
}

namespace {

struct BusyMenuTest : MenuTest {
	static constexpr unsigned kQuarters = 4;
	// The fixed seed makes each run draw the same mixes. A call to Maybe added or removed shifts
	// the draws after it.
	std::mt19937 random{7};
	unsigned share = 0; // of what may be running at once, in quarters
	// With share 1 about one draw in four is true, with 4 all of them, and with 0 none.
	bool Maybe() { return random() % kQuarters < share; }

	void Fill(int level, int scene) {
		CActivity& activity = ActivityStore();
		for (EventTime* event : {&activity.tangBaoCiFu, &activity.yaoShiDuoBao, &activity.renShenGuo}) {
			event->startTime = int(engine::wallSeconds()) - 1;
			// Without the hour the event ends when it starts, a second ago, and so is over.
			event->endTime = event->startTime + (Maybe() ? 3600 : 0);
		}
		activity.baoZang.siteScene = Maybe();
		activity.tianShuStart = engine::wallSeconds();
		activity.tianShuLength = Maybe() ? 600 : 0;
		Guilds().info.id = 1;
		Home().ownerId = MyHero().id;
		Home().coupleId = 9;
		WorldStore().isRushGateReady = Maybe();
		Store().christmas.isShown = Maybe();
		Store().zhiGouEnd = Deadline::In(600);
		MyHero().ConvoyState = int(random() % 3); // on one of the escorts, or on none
		for (size_t flag = 0; flag < CMainMenu::kFlags; ++flag) Store().setActive(Maybe(), int(flag));

		GameMenu& menu = Enter(level, scene);
		menu.TurnOnTangBaoCiFu(true);
		menu.TurnOnYaoShiDuoBao(true);
		menu.TurnOnRenShenGuo(true);
		if (Maybe()) menu.TurnOnEmailButton();
		menu.TurnOnPromoteButton(Maybe());
		menu.TurnOnInviteTeamButton(Maybe());
		menu.TurnOnInviteBangPaiButton(Maybe());
		menu.TurnOnFahongbaoButton(Maybe());
		menu.TurnOnXingFuDaiButton(Maybe());
		menu.TurnOnAskJieYiButton(Maybe());
		menu.TurnOnBangDingShouJi();
	}

	// "870 is 850": what a tap on the middle of the first gets. Only the buttons of the group are tapped, or all.
	// Or "870 is covered".
	static std::string Mistaken(std::optional<MenuEntry::Group> group = {}) {
		std::string text;
		for (const engine::MenuItem* button : ButtonsOf(&Menu())) {
			if (group && !IsInMenuGroup(button->tag(), *group)) continue;
			const engine::Rect box = button->windowBox();
			// The touch is begun and then cancelled, not ended, so no button is chosen and the
			// next one starts without a finger down.
			engine::touches().began(0, {box.x + box.width / 2, box.y + box.height / 2});
			const engine::MenuItem* pressed = nullptr;
			for (int menu : {MenuEntry::kHorizontal, MenuEntry::kVertical, MenuEntry::kStatic})
				if (const engine::MenuItem* item = Menu().getMenuByType(menu)->pressedItem()) pressed = item;
			if (!button->isPressed()) text += std::to_string(button->tag()) + " is " + (pressed ? std::to_string(pressed->tag()) : "covered") + "; ";
			engine::touches().cancelAll();
		}
		return text;
	}
};

}

TEST_CASE_FIXTURE(BusyMenuTest, "menu places: whatever is running, no button takes another's taps") {
	const struct {
		int scene;
		bool isCrossServer;
	} scenes[] = {{1, false}, {1, true}, {54, false}, {56, false}, {47, false}, {46, false}, {70, true}, {74, true}, {204, false}, {203, false}, {121, false}};
	for (float width : {960.f, 1136.f}) {
		engine::director().setFrameSize({width, 640});
		for (const auto& one : scenes)
			for (share = 1; share <= kQuarters; ++share) {
				CAPTURE(width);
				CAPTURE(one.scene);
				MyAccount().multiServerFlag = one.isCrossServer;
				// Shares 1 and 3 get level 125, 2 and 4 level 45, so both levels are tried with
				// fewer and with more events.
				Fill(share % 2 ? 125 : 45, one.scene);
				Leap(0.5f);
				CHECK(Mistaken() == "");
				Menu().OpenFuLiButton(true);
				// With the panel open, just its own buttons have to get their taps.
				CHECK(Mistaken(MenuEntry::kWelfarePanel) == "");
			}
	}
	engine::director().setFrameSize({960, 640});
}

TEST_CASE_FIXTURE(BusyMenuTest, "menu places: events that run when a guild battle is entered make room for its board") {
	CActivity& activity = ActivityStore();
	for (EventTime* event : {&activity.tangBaoCiFu, &activity.yaoShiDuoBao}) {
		event->startTime = int(engine::wallSeconds()) - 1;
		event->endTime = event->startTime + 3600;
	}
	Enter(45, 46);
	// Makes sure that an event's button is there at all; otherwise the next check would prove
	// little.
	CHECK(Button(MenuButton::kDumplings));
	CHECK(Mistaken() == "");
	Shot("guild_battle");
}

TEST_CASE("menu table: every row is found by its tag, which no other has") {
	// The rows are compared by address: if two shared a tag, the lookup would return the same row
	// for both, and one check would fail.
	for (const MenuEntry& entry : MenuEntries()) CHECK_MESSAGE(FindMenuEntry(entry.tag) == &entry, entry.tag);
}
