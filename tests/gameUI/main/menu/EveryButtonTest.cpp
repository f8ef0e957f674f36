/*
 * Taps the menu's buttons one after another as a player would and expects each tap to have some
 * visible effect. A game is started for each of three openers, and the set of pressed tags is
 * shared between them, so a later round taps just what its opener has newly brought out. Before
 * each tap the game is put back to the state recorded at its start, or replaced by a new one when
 * that fails.
 */
#include "control/effects/WaitAniMgr.h"
#include "data/stores/CHero.h"
#include "data/stores/CWorld.h"
#include "data/stores/DataMgr.h"
#include "engine/Menu.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/MenuButtons.h"
#include "tests/support/GameTest.h"
#include "tests/support/Screen.h"
#include "world/characters/qov_hero.h"
#include "world/map/GameMap.h"
#include <algorithm>
#include <optional>
#include <set>

using namespace engine;

namespace {

constexpr int kNoButton = 0;

// A veteran who has tapped one of the buttons that bring out others.
struct Veteran : GameTest {
	// The snapshots follow Open(), so a window brought up by the opener itself doesn't count as
	// new later.
	explicit Veteran(int opener) : m_opener(opener) {
		PlayVeteran();
		WaitOut();
		Open();
		m_scene = MyHero().sid;
		m_buttons = Buttons();
		for (Node* window : StandingWindows()) m_windows.emplace_back(window);
	}

	void WaitOut() { // tips go, and rows come to rest
		for (int moment = 0; moment < 8; ++moment) Leap(0.5f);
		Settle();
	}

	void Push(int tag) {
		Tap(FindWindow<GameMenu>()->FindButton(tag));
		Settle();
		Step(0.4f);
	}

	static std::set<int> Buttons() {
		std::set<int> tags;
		GameMenu* menu = FindWindow<GameMenu>();
		for (MenuItem* button : ButtonsOf(menu))
			if (menu->FindButton(button->tag()) == button) tags.insert(button->tag());
		return tags;
	}

	// Whether the player sees that his tap has arrived.
	bool Reacts(int tag) {
		const std::set<int> buttons = Buttons();
		// A tip left from before would pass for the answer to this tap.
		REQUIRE(Tips() == "");
		Push(tag);
		return !NewWindows().empty() || !Tips().empty() || Buttons() != buttons || IsOnHisWay();
	}

	// False when he has to begin anew.
	bool GoesBack() {
		if (IsOnHisWay()) return false;
		for (const RefPtr<Node>& window : NewWindows()) window->removeFromParent();
		WaitOut();
		// A tap may have undone what the opener did, so the opener is tapped once more; without an
		// opener, a difference means starting anew.
		if (Buttons() != m_buttons && m_opener != kNoButton) Open();
		return Buttons() == m_buttons;
	}

private:
	void Open() {
		if (m_opener != kNoButton) Push(m_opener);
		WaitOut();
	}

	std::vector<RefPtr<Node>> NewWindows() const {
		std::vector<RefPtr<Node>> windows;
		for (Node* window : StandingWindows())
			if (std::find(m_windows.begin(), m_windows.end(), window) == m_windows.end()) windows.emplace_back(window);
		return windows;
	}

	bool IsOnHisWay() const { return MyHero().sid != m_scene || GameMap::MyHeroNode()->IsPathMoving() || DataMgr::GetInstance()->GetWorld().isHook; }

	int m_opener, m_scene = 0;
	std::set<int> m_buttons;
	std::vector<WeakPtr<Node>> m_windows;
};

}

TEST_CASE("menu: each of a veteran's buttons opens something or says why not, and none waits in vain") {
	std::set<int> pressed;
	for (int opener : {kNoButton, int(MenuButton::kFoldBottom), int(MenuButton::kWelfare)}) {
		std::optional<Veteran> game(opener);
		const size_t pressedBefore = pressed.size();
		// The set is a copy, so replacing the game inside the loop doesn't disturb it.
		for (int tag : Veteran::Buttons()) {
			if (!pressed.insert(tag).second) continue;
			CAPTURE(tag);
			if (!game->GoesBack()) game.emplace(opener);
			CHECK(game->Reacts(tag));
			CHECK(!WaitAniMgr::GetInstance()->IsShown());
		}
		CHECK(pressed.size() > pressedBefore);
	}
}
