#include "boot/device/NativeBridge.h"
#include "control/dialogs/DialogOKCancel.h"
#include "data/Texts.h"
#include "desktop/Finger.h"
#include "engine/Director.h"
#include "engine/Label.h"
#include "engine/Menu.h"
#include "engine/platform/Files.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "sample/server/Battles.h"
#include "shell/GameScene.h"
#include "tests/support/GameTest.h"
#include "tests/support/SampleLink.h"
#include "tests/support/Screen.h"
#include "tests/support/Sent.h"
#include "tests/support/TempFolder.h"
#include "tests/support/Watch.h"
#include "world/map/GameMap.h"
#include <cstdlib>
#include <map>
#include <optional>
#include <random>
#include <set>

using namespace engine;

// Somebody who can't read plays the whole game: he presses what there is, loses his connection, and hands the phone on.
//   MINUTES=60   of the game's time, in place of the few that every run plays
//   SEED=2       another player
//   SHOTS=folder saves the screen that he can't leave
namespace {

int FromEnvironment(const char* name, int usual) {
	const char* value = std::getenv(name);
	return value ? std::atoi(value) : usual;
}

struct RandomPlay : GameTest {
	static constexpr int kDeedsAnOuting = 40; // between two returns to the map
	static constexpr int kMostTriesToReturn = 1500;
	static constexpr int kTextLeaveGame = 15417, kTextLeaveBySettings = 15421;
	static constexpr int kOK = 101, kLostDialog = 8866;

	RandomPlay() { files::setWritablePath(m_storage.path()); }
	~RandomPlay() { files::setWritablePath(""); }

	size_t Below(size_t count) { return m_random() % count; }
	Point Anywhere() {
		const Size window = director().windowSize();
		return {float(Below(size_t(window.width))), float(Below(size_t(window.height)))};
	}

	void Begin(const std::string& deed) {
		for (const std::string& line : TakeErrors()) Fail("an error in the log: " + line);
		m_watch.emplace("random play, second " + std::to_string(int(m_seconds)) + ": " + deed, "");
	}
	void Fail(const std::string& cause) {
		if (m_failures.insert(cause).second) FAIL_CHECK(m_watch->What(), "\n  ", cause);
	}

	void Wait(float seconds) {
		static const float kLongFrame = 0.1f;
		for (; seconds > 0; seconds -= kLongFrame) {
			Leap(kLongFrame);
			m_seconds += kLongFrame;
		}
		Sent();
	}

	// ---- The finger

	static const Node* WindowOf(const Node* node) {
		while (node->parent() && node->parent() != InGameLayer() && node->parent() != director().scene()) node = node->parent();
		return node;
	}
	static std::string NameOf(const MenuItem* button) {
		const Point at = finger::middle(button);
		return "button " + std::to_string(button->tag()) + " at " + std::to_string(int(at.x)) + ',' + std::to_string(int(at.y)) + " of " + Describe(WindowOf(button));
	}
	static std::set<std::string> TextsOf(const Node* window) {
		std::set<std::string> texts;
		ForEachNode(const_cast<Node*>(window), [&](const Node* node) {
			if (auto* label = dynamic_cast<const Label*>(node); label && label->isShown()) texts.insert(label->text());
		});
		return texts;
	}
	static bool EndsTheGame(const MenuItem* button) {
		const auto* question = dynamic_cast<const DialogOKCancel*>(WindowOf(button));
		return question && button->tag() == kOK && (TextsOf(question).count(Str(kTextLeaveGame)) || TextsOf(question).count(Str(kTextLeaveBySettings)));
	}

	// Of those that the finger reaches, one that he has pressed least: so he gets everywhere, and out again. False: there is none.
	bool PressSomeButton() {
		std::vector<std::pair<size_t, WeakPtr<MenuItem>>> buttons;
		for (MenuItem* button : ButtonsOf(director().scene()))
			if (!EndsTheGame(button)) buttons.emplace_back(m_presses[NameOf(button)] * 100 + Below(250), button);
		std::sort(buttons.begin(), buttons.end(), [](const auto& one, const auto& other) { return one.first < other.first; });
		for (const auto& [turn, button] : buttons) {
			if (!button || !button->isRunning()) continue;
			const std::string name = NameOf(button);
			Begin("pressing " + name);
			Press(finger::middle(button));
			if (button && button->isPressed()) {
				++m_presses[name];
				m_windows.insert(Describe(WindowOf(button)));
				Release();
				return true;
			}
			touches().cancelAll();
		}
		return false;
	}

	void TouchAnywhere() {
		const bool isDrag = Below(3) == 0;
		Begin(isDrag ? "a drag" : "a tap");
		Press(Anywhere());
		for (int moves = isDrag ? 2 : 0; moves > 0; --moves) {
			Drag(Anywhere());
			Step();
		}
		Release();
	}

	void DoSomething() {
		if (Below(5) == 0 || !PressSomeButton()) TouchAnywhere();
		Wait(Below(8) ? 0.2f : 2);
		if (Below(10) == 0) director().draw();
	}

	void ReturnToMap() {
		for (int tries = 0; tries < kMostTriesToReturn; ++tries) {
			if (DoesMapTakeTouches() && !FindWindow<BattleLayer>() && !GameScene::Current()->HoldsMessages()) return;
			DoSomething();
		}
		std::string windows;
		for (const Node* window : StandingWindows())
			if (window->isShown()) windows += "\n  " + Describe(window);
		Shot("no_way_back");
		FAIL("second ", int(m_seconds), ": there is no way back to the map from", windows);
	}

	// ---- What happens to him

	void LoseConnection() {
		Begin("a lost connection");
		Link().Cut();
		for (int deeds = 0; deeds < 3; ++deeds) DoSomething();
		Wait(3);
		Begin("the login after a lost connection");
		if (const Node* question = director().scene()->childByTag(kLostDialog)) Tap(question, kOK);
		Settle();
		if (!GameScene::Current()->IsConnected()) Fail("the game hasn't connected again");
	}

	void Travel() {
		Begin("a change of the map");
		if (!sample::IsFighting(Play())) sample::MoveToScene(Play(), 1 + int(Below(3)));
		Settle();
	}

	// What the interface says and offers; the map shows whoever is about.
	static std::set<std::string> Interface() {
		std::set<std::string> shown;
		for (Node* window : StandingWindows()) {
			if (window == FindWindow<GameMap>()) continue;
			for (const std::string& text : TextsOf(window)) shown.insert('"' + text + "\" in " + Describe(window));
			for (const MenuItem* button : ButtonsOf(window)) shown.insert("button " + std::to_string(button->tag()) + " of " + Describe(window));
		}
		return shown;
	}

	void Greet() {
		Settle();
		Wait(3);
	}

	// In the middle of whatever he does. The newcomer sees nothing of it that the first newcomer didn't see.
	void HandPhoneOn() {
		const std::set<std::string> before = Interface();
		Begin("leaving the account");
		NativeBridge_GoBackToLogin();
		Wait(1);
		Begin("the login of another hero");
		sample::Hero& next = Link().NextAccount("Guest" + std::to_string(++m_guests));
		Link().LogIn();
		Greet();
		for (const std::string& thing : Interface())
			if (before.count(thing) && !m_ofNewcomers.count(thing)) Fail("the next hero is shown " + thing);
		Grow(next);
	}

	void Grow(sample::Hero& hero) {
		Begin("becoming a veteran");
		sample::MakeVeteran(hero);
		sample::StartEvents(hero);
		Settle();
	}

	TempFolder m_storage;
	std::mt19937 m_random{unsigned(FromEnvironment("SEED", 1))};
	double m_seconds = 0;
	int m_guests = 0;
	std::optional<Watch> m_watch;
	std::map<std::string, size_t> m_presses;
	std::set<std::string> m_windows, m_ofNewcomers, m_failures;
};

}

TEST_CASE_FIXTURE(RandomPlay, "random play: nothing breaks, nothing piles up, and there is always a way back to the map") {
	static const int kWarmingMinutes = 20; // tables, letters and pictures are loaded by then
	static const size_t kMegabyte = 1 << 20, kMostGrowth = 24 * kMegabyte; // the sample's server and this test's own notes grow too
	const int minutes = FromEnvironment("MINUTES", 6);

	Begin("the start");
	Play();
	Greet();
	m_ofNewcomers = Interface();
	Grow(Play());

	size_t level = 0; // the most memory that the first minutes needed on the map
	for (int outing = 1; m_seconds < 60 * minutes; ++outing) {
		for (int deeds = 0; deeds < kDeedsAnOuting; ++deeds) DoSomething();
		if (outing % 3 == 0) LoseConnection();
		if (outing % 4 == 0) Travel();
		if (outing % 7 == 0) HandPhoneOn();
		ReturnToMap();
		if (m_seconds < 60 * kWarmingMinutes) level = std::max(level, Watch::InUse());
		if (Watch::InUse() > level + kMostGrowth) Fail("memory grows");
	}
	Begin("the end");
	std::printf("%d minutes: %zu buttons of %zu windows, %d heroes; %zu MB at first, %zu MB at the end\n", minutes, m_presses.size(), m_windows.size(), 1 + m_guests,
		level / kMegabyte, Watch::InUse() / kMegabyte);
}
