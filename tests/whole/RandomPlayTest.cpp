#include "boot/device/NativeBridge.h"
#include "control/dialogs/DialogOKCancel.h"
#include "control/widgets/RadioButtonConsole.h"
#include "data/Texts.h"
#include "desktop/Finger.h"
#include "engine/Director.h"
#include "engine/EditBox.h"
#include "engine/Label.h"
#include "engine/Menu.h"
#include "engine/platform/Files.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "gameUI/social/chat/Channels.h"
#include "net/social/Chat.h"
#include "sample/server/Battles.h"
#include "sample/server/Npcs.h"
#include "sample/server/social/Mails.h"
#include "shell/GameScene.h"
#include "tests/support/Environment.h"
#include "tests/support/GameTest.h"
#include "tests/support/SampleLink.h"
#include "tests/support/Screen.h"
#include "tests/support/Sent.h"
#include "tests/support/TempFolder.h"
#include "tests/support/Watch.h"
#include "world/characters/NpcNode.h"
#include "world/map/GameMap.h"
#include <map>
#include <optional>
#include <random>
#include <set>

using namespace engine;

// Somebody who can't read plays the whole game: he presses what there is, calls on everybody, loses his connection, and hands
// the phone on. His network is bad, and half of the time his server is contrary.
//   MINUTES=60   of the game's time, in place of the few that every run plays
//   SEED=2       another player
//   SHOTS=folder saves the screen that he can't leave
namespace {

struct RandomPlay : GameTest {
	static constexpr int kDeedsAnOuting = 40; // between two returns to the map
	static constexpr int kStretch = 10; // minutes
	static constexpr int kMostTriesToReturn = 1500;
	static constexpr int kTextLeaveGame = 15417, kTextLeaveBySettings = 15421;
	static constexpr int kOK = 101, kLostDialog = 8866;

	RandomPlay() {
		files::setWritablePath(m_storage.path());
		m_network = [this](const qov_NetMsg& message) {
			Hear(message.bytes);
			if (m_isLate) m_late.push_back(message);
			return !m_isLate;
		};
	}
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
			if (!Connections().empty() || !GameScene::Current()->IsConnected()) m_late.clear(); // the old one's
			Leap(kLongFrame);
			m_seconds += kLongFrame;
			if (Below(15) == 0) Arrive();
		}
		Sent();
	}

	// ---- The network: what the server says comes in bunches, up to some seconds late, while he taps on

	void Arrive() {
		for (qov_NetMsg& message : std::exchange(m_late, {})) NetMsgMgr::addRecvMsg(std::move(message));
	}
	void Settle() {
		m_isLate = false;
		Arrive();
		GameTest::Settle();
		m_isLate = true;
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

	// Of the window that is drawn last. False: none has tabs.
	bool TapSomeTab() {
		const RadioButtonConsole* bar = nullptr;
		ForEachNode(InGameLayer(), [&](const Node* node) {
			if (auto* tabs = dynamic_cast<const RadioButtonConsole*>(node); tabs && tabs->isShown() && tabs->count() > 0) bar = tabs;
		});
		if (!bar) return false;
		const int tab = int(Below(size_t(bar->count())));
		Begin("tab " + std::to_string(tab) + " of " + Describe(WindowOf(bar)));
		Tap(bar->getSpriteByIdx(tab));
		return true;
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

	// He can write his name, and count.
	void Type() {
		Begin("typing");
		textInput().insert(Below(3) ? Play().name : std::to_string(Below(200)));
		textInput().done();
	}

	void DoSomething() {
		static const float kPauses[] = {0, 0.2f, 0.2f, 0.2f, 0.2f, 0.2f, 0.2f, 2}; // some taps come before the answer to the last
		const size_t whim = Below(5);
		const bool isDone = (whim == 1 && TapSomeTab()) || (whim != 0 && PressSomeButton());
		if (!isDone) TouchAnywhere();
		if (textInput().box()) Type();
		Wait(kPauses[Below(std::size(kPauses))]);
		if (Below(10) == 0) director().draw();
		Look();
	}

	// ---- The eye. A hero's name is on all that is his alone: his pets, his mail, what he has typed.

	void Hear(const std::string& message) {
		for (auto name = m_untoldNames.begin(); name != m_untoldNames.end();) {
			std::string onWire;
			for (char letter : *name) onWire += {letter, '\0'};
			name = message.find(onWire) == std::string::npos ? std::next(name) : m_untoldNames.erase(name);
		}
	}

	void Look() {
		size_t& least = m_leastMemory.try_emplace(int(m_seconds) / 60 / kStretch, SIZE_MAX).first->second;
		least = std::min(least, Watch::InUse());
		for (Node* window : StandingWindows()) {
			ForEachNode(window, [&](const Node* node) {
				if (dynamic_cast<const LayerEx*>(node) && node->isShown()) m_pages.insert(typeid(*node).name());
			});
			for (const std::string& text : TextsOf(window))
				for (const std::string& name : m_untoldNames)
					if (text.find(name) != std::string::npos) Fail("of an earlier hero, \"" + text + "\" is shown in " + Describe(window));
		}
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
		for (int tries = 0; tries < 2; ++tries) {
			if (const Node* question = director().scene()->childByTag(kLostDialog)) Tap(question, kOK);
			Settle();
		}
		if (!GameScene::Current()->IsConnected()) Fail("the game hasn't connected again");
	}

	// On each in turn: much is only to be had from them.
	void CallOnNpc() {
		static const int kMostIds = 10000, kBeside = 64;
		if (sample::IsFighting(Play())) return;
		do m_npc = (m_npc + 1) % kMostIds;
		while (!sample::FindNpc(m_npc));
		const sample::Npc& npc = *sample::FindNpc(m_npc);
		Begin(std::string("a call on ") + npc.name);
		sample::MoveTo(Play(), npc.scene, npc.x - kBeside, npc.y);
		Settle();
		WeakPtr<Node> host;
		ForEachNode(FindWindow<GameMap>(), [&](Node* node) {
			if (auto* each = dynamic_cast<NpcNode*>(node); each && each->GetNPCData().id == npc.id) host = each;
		});
		if (host) Tap(host->toWindow({0, 40}));
		Wait(1);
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
		Begin("a last word");
		MsgDealMgr::QuerySendChatMsg(Channel::kScene, Play().name);
		Wait(0.3f);
		const std::set<std::string> before = Interface();
		Begin("leaving the account");
		NativeBridge_GoBackToLogin();
		Wait(60); // the menu's clock then shows another minute
		Begin("the login of another hero");
		sample::Hero& gone = Play();
		m_names.insert(gone.name);
		m_untoldNames = m_names;
		Link().NextAccount(Format("Gu%03d", int(m_names.size())));
		Link().LogIn();
		Greet();
		gone.pets = std::vector<PetData>(); // the server would keep these for ever, in the memory that is measured
		gone.bag = std::vector<PItem>();
		Look();
		for (const std::string& thing : Interface())
			if (before.count(thing) && !m_ofNewcomers.count(thing)) Fail("the next hero is shown " + thing);
	}

	// His server takes every liberty, or none.
	void ChangeServer(bool isContrary) { isContrary ? Link().m_contrary.TakeAny(unsigned(m_random())) : Link().m_contrary.TakeNone(); }

	void Grow() {
		Begin("becoming a veteran");
		sample::Hero& hero = Play();
		sample::MakeVeteran(hero);
		for (PetData& pet : hero.pets) pet.name = hero.name;
		sample::TellPets(hero);
		sample::SendMail(hero, {"For " + hero.name + " alone."});
		sample::StartEvents(hero);
		Settle();
	}

	TempFolder m_storage;
	std::mt19937 m_random{unsigned(FromEnvironment("SEED", 1))};
	double m_seconds = 0;
	int m_npc = 0; // called on last
	bool m_isLate = false;
	std::vector<qov_NetMsg> m_late;
	std::optional<Watch> m_watch;
	std::map<int, size_t> m_leastMemory; // of each stretch: what windows and their pictures need comes and goes, what piles up stays
	std::map<std::string, size_t> m_presses;
	std::set<std::string> m_names, m_untoldNames; // of the earlier heroes; of those, the ones that the server hasn't named to this one
	std::set<std::string> m_pages, m_ofNewcomers, m_failures;
};

}

TEST_CASE_FIXTURE(RandomPlay, "random play: nothing breaks, nothing piles up, and there is always a way back to the map") {
	static const size_t kKilobyte = 1024;
	static const size_t kMostGrowth = 64 * kKilobyte; // in a minute: layouts are kept, and the sample's server and this test's notes grow too
	const int minutes = FromEnvironment("MINUTES", 6);

	Begin("the start");
	Play();
	ChangeServer(false);
	Link().LogIn(); // what he then sees he may always see
	Greet();
	m_ofNewcomers = Interface();
	Grow();

	for (int outing = 1; m_seconds < 60 * minutes; ++outing) {
		ChangeServer(outing % 2);
		for (int deeds = 0; deeds < kDeedsAnOuting; ++deeds) DoSomething();
		if (outing % 5 == 0) LoseConnection();
		if (outing % 11 == 0) HandPhoneOn();
		ReturnToMap();
		if (outing % 11 == 1 && outing > 1) Grow(); // he has had one outing as a newcomer
		if (outing % 3 == 0) CallOnNpc();
	}
	Begin("the end");
	std::printf("%d minutes: %zu buttons of %zu windows and pages, %zu heroes. KB of memory:", minutes, m_presses.size(), m_pages.size(), 1 + m_names.size());
	for (const auto& [stretch, least] : m_leastMemory) std::printf(" %zu", least / kKilobyte);
	std::printf("\n");

	static const size_t kFewestPagesAnHour = 140; // else he was kept in some corner of the game
	if (minutes >= 60) CHECK(m_pages.size() >= kFewestPagesAnHour);

	// The first stretch loads tables and letters.
	const int last = minutes / kStretch - 1;
	if (last > 1) CHECK(m_leastMemory[last] <= m_leastMemory[1] + kMostGrowth * size_t(kStretch * (last - 1)));
}
