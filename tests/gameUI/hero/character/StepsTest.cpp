// What grows step by step, each for a higher price: skills, gear, pets.
#include "desktop/Finger.h"
#include "gameUI/hero/character/HeroLayer.h"
#include "gameUI/pet/stance/PetStanceLayer.h"
#include "gameUI/pet/window/PetLayer.h"
#include "tests/gameUI/hero/forge/Dagger.h"
#include "tests/support/SampleLink.h"
#include "tests/support/Sent.h"

using namespace engine;

namespace {

template <class Window, int Page> Node* OpenAnew(GameTest& game) {
	// The old window goes first, so that the new one starts without the prices that the old one
	// had learned.
	RemoveWindow<Window>();
	OpenWindow<Window>()->SelPageByIndex(Page);
	game.Settle();
	return FindWindow<Window>()->OpenPage();
}

template <int Page> Node* Forge(GameTest& game) {
	RemoveWindow<DuanZaoLayer>();
	return ForgeWithDagger(game, Page)->OpenPage();
}

// The start of the request that pays for a step, the way to a fresh page, and the tag of the
// button that pays.
constexpr struct {
	const char* request;
	Node* (*open)(GameTest& game);
	int button;
} kSteps[] = {
	{"130:", OpenAnew<HeroLayer, HeroLayer::kSkills>, 108},
	{"55: 01", OpenAnew<HeroLayer, HeroLayer::kSpiritCore>, 108},
	{"306: 04", OpenAnew<HeroLayer, HeroLayer::kRealm>, 502},
	{"63:", Forge<DuanZaoLayer::kStrengthen>, 203},
	{"192: 08", Forge<DuanZaoLayer::kUpgrade>, 204},
	{"188: 02", OpenAnew<PetStanceLayer, 0>, 107},
	{"252: 04", OpenAnew<PetStanceLayer, 1>, 105},
	{"25: 21", OpenAnew<PetLayer, PetLayer::kBloodline>, 106},
};

}

TEST_CASE_FIXTURE(GameTest, "steps: none is paid for before the player can have seen its price") {
	sample::Hero& hero = PlayVeteran();
	for (int id : {509, 510, 614, 2596}) GiveItem(hero, id, 90);
	Settle();
	std::vector<qov_NetMsg> held;
	bool isSlow = false;
	m_network = [&](const qov_NetMsg& message) {
		// While the network is slow, only messages of the world get through. The others are kept
		// in their order, to be delivered later.
		const bool isHeld = isSlow && !IsOfTheWorld(IdOf(message));
		if (isHeld) held.push_back(message);
		return !isHeld;
	};
	for (const auto& step : kSteps) {
		CAPTURE(std::string(step.request));
		// Reading Sent() also empties it, so each check sees just what went out since the last
		// reading. That is why a bare Sent() stands before the taps.
		const auto pays = [&] { return Sent().find(step.request) != std::string::npos; };
		Node* page = step.open(*this);
		Sent();
		isSlow = true;
		Tap(page, step.button);
		CHECK(pays());
		Step(1.5f);
		// The answers are still held, so the reopened page can't know the price that holds after
		// the first payment. A second tap must not pay blindly.
		page = step.open(*this); // nothing seems to have happened
		Sent();
		Tap(page, step.button);
		CHECK(!pays());

		isSlow = false;
		for (qov_NetMsg& message : std::exchange(held, {})) NetMsgMgr::addRecvMsg(std::move(message));
		Step(0.1f);
		// The price has been there for a tenth of a second, too short to be read. After 0.6
		// seconds more, the same button pays.
		TapAtOnce(finger::middle(finger::findButton(page, step.button)));
		CHECK(!pays());
		Step(0.6f);
		Tap(page, step.button);
		CHECK(pays());
		Step(4);
	}
}
