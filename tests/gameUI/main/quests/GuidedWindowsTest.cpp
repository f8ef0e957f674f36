// The tutorials that lead through the pet window, the forge and the hero window, by taps in the middle of what they point at.
#include "data/stores/CWorld.h"
#include "data/stores/DataMgr.h"
#include "gameUI/main/guide/GuideMgr.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/pet/window/PetLayer.h"
#include "sample/server/Hero.h"
#include "tests/support/GameTest.h"
#include "tests/support/SampleLink.h"
#include "tests/support/Sent.h"

namespace {

struct GuidedWindows : GameTest {
	static GuideMgr& Guides() { return *GuideMgr::GetInstance(); }

	void TapStep() {
		for (int frame = 0; frame < 5; ++frame) Leap(0.5f);
		REQUIRE(Guides().IsRunning());
		const engine::Rect area = Guides().Area();
		Tap(area.origin() + engine::Point{area.width / 2, area.height / 2});
		Settle();
	}

	// What the player's taps have asked of the server.
	std::string Follow(int guide) {
		RemoveWindow<PetLayer>(); // one guide leaves it open
		Game()->CreateGuideByIndex(guide);
		Settle();
		Sent();
		for (size_t step = 0; step < GuideCatalogue::StepsOf(guide).size(); ++step) {
			CAPTURE(step);
			TapStep();
		}
		CHECK(!Guides().IsRunning());
		CHECK(DataMgr::GetInstance()->GetWorld().settings[GuideMgr::kRunningGuideSetting] == 0); // it has ended, and not given up
		return Sent();
	}
};

void Pupil(sample::Hero& hero) {
	constexpr int kWeaponSlot = 4, kReedDagger = 1; // which has a next tier
	hero.level = 30;
	hero.values[sample::kCoins] = hero.values[sample::kPotential] = 100000;
	hero.worn[kWeaponSlot] = sample::MakeItem(kReedDagger);
	for (int kind : {1, 2, 3}) hero.pets.push_back(sample::MakePet(kind, 10, 3));
	hero.pets.push_back(sample::MakePet(17, 1, 2)); // too plain for a question before it is eaten
	for (int item : {506, 851, 2370, 2370, 2370}) sample::GiveItem(hero, item, 200);
}

}

TEST_CASE_FIXTURE(GuidedWindows, "guides: each leads through its windows to what it teaches") {
	const struct {
		int guide;
		const char* request;
	} kCases[] = {
		{5, "25: 15"}, // evolves
		{15, "25: 04"}, // puts the first pet into the formation
		{28, "25: 05"}, // takes it out, and two in
		{23, "25: 05"}, // these two are in by now
		{25, "25: 05"},
		{7, "63: 01 04"},
		{26, "192: 08"},
		{16, "130: "},
	};
	Play(Pupil);
	for (const auto& one : kCases) {
		CAPTURE(one.guide);
		const std::string sent = Follow(one.guide);
		CHECK_MESSAGE(sent.find(one.request) != std::string::npos, sent);
	}
}

TEST_CASE_FIXTURE(GuidedWindows, "guides: strengthening isn't taught by a tap that comes before the price") {
	Play(Pupil);
	Game()->CreateGuideByIndex(7);
	Settle();
	m_network = [](const qov_NetMsg& message) { return IdOf(message) != Msg::kForgeEnforceInfo; };
	TapStep();
	const engine::Rect area = Guides().Area();
	for (int tap = 0; tap < 2; ++tap) TapStep();
	Step(2);
	CHECK(Sent(Msg::kForgeEnforce) == "");
	CHECK(Guides().Area() == area);
	SUBCASE("when it has come, the next tap counts") {
		m_network = nullptr;
		Step(4);
		TapStep();
		CHECK(Sent(Msg::kForgeEnforce) != "");
		CHECK(Guides().Area() != area);
	}
	SUBCASE("when it never comes, the player is let go") {
		Step(4);
		TapStep();
		Step(2);
		CHECK(!Guides().IsRunning());
	}
}
