#include "gameUI/main/menu/MenuPlaces.h"
#include "engine/Director.h"
#include "gameUI/main/menu/MenuTable.h"
#include "tests/support/GameTest.h"
#include <algorithm>

namespace {

// Those that aren't hidden, from the right: "811@830 818@760". A height other than the usual one follows: "840@310,516".
std::string Tell(ButtonPlaces places, float usualY) {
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
	state.mayHaveGuild = true;
	CHECK(Tell(MenuPlaces::BottomRow(state), 48) == "811@830 813@760 818@690 812@620 1016@550 1028@480 1029@410");
	state.isFolded = false;
	CHECK(Tell(MenuPlaces::BottomRow(state), 48) == "1039@830 804@760 806@690 810@620");
	CHECK(Tell(MenuPlaces::BottomRow(With({811, 818, 1026})), 48) == "811@830 818@760 1026@690");
}

TEST_CASE_FIXTURE(GameTest, "menu places: the column closes the forge's gap") {
	MenuState state = With({700, 701, 702});
	CHECK(Tell(MenuPlaces::Column(state), 0) == "700@915,143 702@915,228");
	state.mayForge = true;
	CHECK(Tell(MenuPlaces::Column(state), 0) == "700@915,143 701@915,228 702@915,313");
}

TEST_CASE_FIXTURE(GameTest, "menu places: activities stand beside the top row, and never on it") {
	const MenuState town = With({821, 823, 824, 828, 840, 841, 843, 846, 847});
	CHECK(Tell(MenuPlaces::TopRow(town), 600) == "821@675 823@591 824@507 828@423");
	CHECK(Tell(MenuPlaces::Activities(town), 600) == "846@478,516 843@394,516 840@310 841@310,516 847@310,432");
	CHECK(Tell(MenuPlaces::Activities(With({819, 843}, 3)), 600) == "843@591");
	CHECK(Tell(MenuPlaces::Activities(With({819, 844, 895}, 14)), 600) == "844@591 895@507");

	engine::director().setFrameSize({1136, 640});
	CHECK(Tell(MenuPlaces::Activities(town), 600) == "843@478 841@394 847@394,516 840@310 846@310,516");
	engine::director().setFrameSize({960, 640});
}

TEST_CASE_FIXTURE(GameTest, "menu places: events run down the edge while it is free") {
	MenuState state = With({833, 1000, 1001, 1002, 1003});
	state.flags[MenuFlag::kWelfare] = true;
	CHECK(Tell(MenuPlaces::Events(state), 507) == "833@915 1000@915,420 1002@828");
	state.flags[MenuFlag::kFirstPay] = state.flags[MenuFlag::kOpeningEvents] = state.flags[MenuFlag::kGrowthPlan] = true;
	state.shown.push_back(1021);
	CHECK(Tell(MenuPlaces::Events(state), 507) == "833@915 1001@828 1003@741");

	MenuState offers = With({1010, 1030});
	offers.flags[MenuFlag::kFlipCards] = true;
	CHECK(Tell(MenuPlaces::Events(offers), 507) == "1030@915 1010@915,420");
}

TEST_CASE_FIXTURE(GameTest, "menu places: notices and the welfare panel") {
	MenuState state = With({891, 894, 1017});
	state.hidden = {890, 851, 852, 853, 855, 857, 859};
	CHECK(Tell(MenuPlaces::Notices(state), 138) == "1017@510 894@450 891@390");
	CHECK(Tell(MenuPlaces::Notices(With({850, 891, 892, 894, 1017})), 138) == "1017@690 894@510 892@450 891@390");
	state.flags[MenuFlag::kOnlineGiftDone] = true;
	CHECK(Tell(MenuPlaces::WelfarePanel(state), 410) == "855@647 853@563 852@479 851@395 859@395,325");
	for (const auto& height : {std::pair{0, 10}, {1, 105}, {4, 105}, {5, 190}, {8, 190}, {9, 285}})
		CHECK(MenuPlaces::WelfareBackground(height.first).height == height.second);
}

TEST_CASE("menu table: every row is found by its tag, which no other has") {
	for (const MenuRow& row : MenuRows()) CHECK_MESSAGE(FindMenuRow(row.tag) == &row, row.tag);
}
