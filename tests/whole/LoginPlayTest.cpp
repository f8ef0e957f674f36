/*
 * Drives the login while answers come late or not at all. Delays and losses go through m_network,
 * a filter that returns false to keep an answer from the game. LoginPlay stores such answers in
 * m_late, and its Wait hands them over later; each round goes from random taps through Enter to
 * LogOut, which compares account and hero with earlier rounds. The other two tests repeat the
 * login of a running game: one drops a single kind of answer at a time, the other compares the
 * windows' places before and after.
 */
#include "boot/device/NativeBridge.h"
#include "boot/login/LoginCreateHeroLayer.h"
#include "boot/login/LoginInputLayer.h"
#include "boot/login/LoginMainLayer.h"
#include "boot/login/LoginRegLayer.h"
#include "boot/login/LoginStartLayer.h"
#include "boot/update/qov_Download.h"
#include "data/stores/CAccount.h"
#include "data/stores/CHero.h"
#include "desktop/Finger.h"
#include "engine/Director.h"
#include "engine/EditBox.h"
#include "engine/Menu.h"
#include "engine/Touch.h"
#include "engine/platform/Files.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/shop/market/DiscountShopLayer.h"
#include "gameUI/social/chat/ChatMiniShowLayer.h"
#include "shell/GameScene.h"
#include "shell/UserConfig.h"
#include "shell/link/Messages.h"
#include "tests/support/Body.h"
#include "tests/support/Environment.h"
#include "tests/support/GameTest.h"
#include "tests/support/SampleLink.h"
#include "tests/support/Screen.h"
#include "tests/support/Sent.h"
#include "tests/support/TempFolder.h"
#include "tests/support/Watch.h"
#include "world/characters/qov_hero.h"
#include "world/map/GameMap.h"
#include <map>
#include <optional>
#include <random>
#include <set>

using namespace engine;

// A family shares a phone on a bad network: answers come in bunches and late, connections break, and whoever holds it taps on.
// Once the network is good again, each gets in, with his own hero.
//   SEED=2       another family
//   SHOTS=folder saves the screen from which there is no way in
namespace {

struct LoginPlay : GameTest {
	static constexpr int kTapsAtRandom = 60, kMostTapsToEnter = 60;

	LoginPlay() {
		files::setWritablePath(m_storage.path());
		m_network = [this](const qov_NetMsg& message) {
			if (!m_isBad) return GameScene::Current()->IsConnected();
			m_late.push_back(message);
			return false;
		};
	}
	~LoginPlay() {
		files::setWritablePath("");
		// LogOut changes this global, and later tests in the same process would find it changed.
		AD_CODE = 1;
	}

	// The count must not be 0. All chance comes from m_random, so the same SEED draws the same
	// numbers again.
	size_t Below(size_t count) { return m_random() % count; }
	bool IsOneIn(size_t count) { return Below(count) == 0; }

	void Wait(float seconds) {
		static const float kLongFrame = 0.1f;
		for (; seconds > 0; seconds -= kLongFrame) {
			if (!Connections().empty() || !GameScene::Current()->IsConnected()) m_late.clear(); // the old one's
			Leap(kLongFrame);
			// On a bad network one frame in 15 delivers, so answers pile up for about 1.5 seconds
			// on average and then come together. On a good one, what is left comes with the next
			// frame.
			if (m_isBad && !IsOneIn(15)) continue;
			for (qov_NetMsg& message : std::exchange(m_late, {})) NetMsgMgr::addRecvMsg(std::move(message));
		}
		Sent();
	}

	// False: something covers it.
	bool PressIfItMay(const WeakPtr<MenuItem>& button) {
		if (!button) return false;
		Press(finger::middle(button));
		// Asked again, because the press itself may have removed the button.
		if (!button || !button->isPressed()) {
			touches().cancelAll();
			return false;
		}
		// Set before the release, which may run the button's action. emplace ends the old watch
		// before it makes the new one; the other way round, the old one's destructor would wipe
		// the new text.
		m_watch.emplace("login play, button " + std::to_string(button->tag()) + " of " + Describe(button->parent()->parent()), "");
		Release();
		return true;
	}
	void PressSomeButton() {
		std::vector<WeakPtr<MenuItem>> buttons;
		for (MenuItem* button : ButtonsOf(director().scene())) buttons.emplace_back(button);
		std::shuffle(buttons.begin(), buttons.end(), m_random);
		for (const WeakPtr<MenuItem>& button : buttons)
			if (PressIfItMay(button)) return;
	}

	static LoginMainLayer* Console() { return LoginMainLayer::Current(); }
	void TypeName(const std::string& name) {
		Node* screen = Console() ? Console()->Screen<Node>() : nullptr;
		for (int line : {0, 1})
			if (auto* box = screen ? finger::find<EditBox>(screen, line) : nullptr) finger::type(box, name);
	}

	// On another phone: from then on the ticket that this one has is no good.
	void LogInElsewhere(const std::string& name) {
		// Goes to the server as a second peer, past the game's own link, so neither Cut nor the
		// filter touches it.
		sample::Peer& other = Link().Server().Connect();
		other.received = Frame(Msg::kAccountLogin, Body().Text(name).Text(name).Bytes()).bytes;
		Link().Server().Answer(other);
		Link().Server().Disconnect(other);
	}

	void TapAtRandom() {
		m_isBad = true;
		// Each tap may come with a typed name (one in 3), a cut (one in 5), a login elsewhere (one
		// in 5) and a server that is down (one in 6), then a pause of 0 to 2.9 seconds. It ends
		// early when somebody gets in.
		for (int taps = 0; taps < kTapsAtRandom && !GameLayer::Current(); ++taps) {
			if (IsOneIn(3)) TypeName(m_names[Below(std::size(m_names))]);
			if (IsOneIn(5)) Link().Cut();
			if (IsOneIn(5)) LogInElsewhere(m_names[Below(std::size(m_names))]);
			m_isServerUp = !IsOneIn(6);
			PressSomeButton();
			Wait(float(Below(30)) / 10);
		}
		m_isBad = false;
		m_isServerUp = true;
		// Late answers arrive now and may still let somebody in, so the caller has to look for a
		// game afterwards.
		Wait(5);
	}

	// As somebody who knows what he wants. Whatever is in his way, he presses what there is.
	void Enter(const std::string& name) {
		enum { // buttons; each screen's way back to the form is another one
			kServers = 107,
			kBack = 100,
			kBackFromRegistration = 108,
			kLogIn = 102,
			kEnter = 100,
			kCreate = 101,
			kOtherName = 106
		};
		// A game that opens before the name was typed belongs to an earlier attempt; the loop then
		// logs out and goes on.
		bool isTyped = false;
		for (int taps = 0; !GameLayer::Current() || !isTyped; ++taps) {
			if (GameLayer::Current()) LogOut(); // somebody else was on his way in
			if (taps == kMostTapsToEnter) Shot("no_way_in");
			REQUIRE_MESSAGE(taps < kMostTapsToEnter, name, " doesn't get in");
			REQUIRE(Console());
			const Node* screen = Console()->Screen<Node>();
			// The start screen may still show another account, or have no servers yet. Only with
			// the right one and a list is kEnter pressed.
			const bool isIn = isTyped && MyAccount().user.account == name && !MyAccount().servers.empty();
			int wanted = kBack;
			if (Console()->Screen<LoginInputLayer>()) {
				TypeName(name);
				isTyped = true;
				wanted = kLogIn;
			} else if (Console()->Screen<LoginStartLayer>()) {
				wanted = isIn ? kEnter : kServers;
			} else if (Console()->Screen<LoginRegLayer>()) {
				wanted = kBackFromRegistration;
			} else if (Console()->Screen<LoginCreateHeroLayer>()) { // some editions have no way back from it: then somebody else gets his hero
				// In turn, so that a name that was refused is replaced before the next try: on tap
				// 4 another name, on tap 5 the creation.
				wanted = taps % 2 ? kCreate : kOtherName;
			}
			const MenuItem* button = finger::findButton(screen, wanted);
			// The wanted button may be missing or covered, by a dialog for instance; some other
			// button then has to clear the way.
			if (!PressIfItMay(const_cast<MenuItem*>(button))) PressSomeButton();
			Wait(3);
		}
		Wait(5);
	}

	// The device has kept the account whose hero this is: the next start would log it in.
	void LogOut() {
		const UserConfig& config = *UserConfig::GetInstance();
		const std::string account = config.GetUserAccount();
		if (!account.empty()) CHECK(config.GetUserPassword() == account);
		// emplace keeps the first hero noted for an account and returns that entry, so each later
		// logout compares with him.
		if (!account.empty()) CHECK(m_heroes.emplace(account, MyHero().name).first->second == MyHero().name);
		static const int kEditions[] = {1, 19, 318, 325}; // with accounts of the game's own
		AD_CODE = kEditions[Below(std::size(kEditions))];
		NativeBridge_GoBackToLogin();
		Wait(1);
	}

	TempFolder m_storage;
	std::mt19937 m_random{unsigned(FromEnvironment("SEED", 1))};
	std::vector<qov_NetMsg> m_late;
	bool m_isBad = false;
	const std::string m_names[4] = {"father1", "mother1", "sister1", "brother1"};
	std::map<std::string, std::string> m_heroes; // by account
	std::optional<Watch> m_watch;
};

}

TEST_CASE_FIXTURE(LoginPlay, "login play: whatever was tapped on a bad network, each gets in with his own hero") {
	Play();
	LogOut();
	for (int round = 0; round < FromEnvironment("ROUNDS", 20); ++round) {
		CAPTURE(round);
		TapAtRandom();
		if (GameLayer::Current()) LogOut();
		const std::string& name = m_names[Below(std::size(m_names))];
		CAPTURE(name);
		Enter(name);
		CHECK(UserConfig::GetInstance()->GetUserAccount() == name);
		LogOut();
	}
}

TEST_CASE_FIXTURE(GameTest, "login play: the loss of any one of a repeated login's answers strands nobody") {
	constexpr int kPatience = 100; // seconds
	constexpr int kLostDialog = 8866, kOK = 101;
	Play();
	const Body order = Body().Byte(1).Text("10.0.0.9").UInt(80).UInt(MyAccount().loginAccountId).Text(MyAccount().loginTicket).UInt(UserConfig::GetInstance()->GetLastSelServerId());
	const auto logInAgain = [&](bool isOrdered, decltype(m_network) network) {
		// The old filter goes first, so that it can't swallow the order or anything else that
		// starts the new attempt.
		m_network = {};
		if (isOrdered)
			Reply(Msg::kCrossServer, order);
		else
			GameScene::Current()->ReStartGameLogin(false);
		m_network = std::move(network);
		Settle();
	};
	float side = 40;
	const auto walks = [&] {
		const WeakPtr<qov_hero> hero(GameMap::MyHeroNode());
		if (!hero) return false; // the map is loaded anew
		const Point from = hero->position();
		// The side changes with each call: 40 to the left, then 40 to the right. So he stays near
		// his place however often he is asked.
		Tap(FindWindow<GameMap>()->toWindow(from + Point{side = -side, 0}));
		Step(0.5f);
		return hero && hero->position() != from;
	};
	const auto kindOf = [](const qov_NetMsg& answer) { return answer.bytes.substr(2, 3); }; // the message and its operation
	for (const bool isOrdered : {false, true}) {
		CAPTURE(isOrdered);
		std::set<std::string> answers;
		// Lets everything through and only notes the kinds; the set holds each once, however often
		// it came.
		logInAgain(isOrdered, [&](const qov_NetMsg& answer) { return answers.insert(kindOf(answer)), true; });
		REQUIRE(!answers.empty());
		for (const std::string& lost : answers) {
			bool isLost = false;
			// Loses the first answer of this kind only: isLost becomes true there and the filter
			// returns false. From then on isLost lets all pass, a repeated answer of the same kind
			// too.
			logInAgain(isOrdered, [&](const qov_NetMsg& answer) { return isLost || !(isLost = kindOf(answer) == lost); });
			int seconds = 0;
			for (; !walks() && seconds < kPatience; ++seconds) {
				if (const Node* refusal = director().scene()->childByTag(kLostDialog)) Tap(refusal, kOK);
				Leap(1);
			}
			// The two blanks stand for the bytes that kindOf cut off, so that IdOf finds the
			// message at its usual place.
			CHECK_MESSAGE(seconds < kPatience, "without message ", IdOf({"  " + lost}));
		}
	}
	// The last filter refers to variables that are gone by now.
	m_network = {};
}

TEST_CASE_FIXTURE(GameTest, "login play: a repeated login leaves all windows where they stand") {
	PlayVeteran();
	constexpr int kChat = 100;
	Tap(FindWindow<ChatMiniShowLayer>(), kChat);
	OpenWindow<DiscountShopLayer>();
	Settle();
	Step(1);
	// One line for each window, in the order of the children, with its depth. Fractions of a
	// position are cut off, so less than a whole unit may pass unnoticed.
	const auto places = [] {
		std::string all;
		for (const Node* window : InGameLayer()->children())
			all += Describe(window) + " at " + std::to_string(int(window->position().x)) + ',' + std::to_string(int(window->position().y)) + ',' + std::to_string(window->z()) + '\n';
		return all;
	};
	const std::string before = places();
	GameScene::Current()->ReStartGameLogin(false);
	Settle();
	Step(1);
	Shot("logged_in_again");
	CHECK(places() == before);
}
