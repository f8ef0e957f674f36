/*
 * Takes nodes out of open windows, then out of the whole screen, at random, and plays on after
 * each. Walk opens the row's window up to twice; Empty picks a parent, removes, moves or clears
 * something in it and hands over to PlayOn, which replays server messages, taps buttons and draws.
 * Those messages come from Keep, which listens from the login on. The choices hang on the seed, so
 * a seed repeats them as long as the game offers the same nodes.
 */
#include "control/effects/WaitAniMgr.h"
#include "control/lists/CellList.h"
#include "desktop/Finger.h"
#include "engine/Director.h"
#include "engine/Menu.h"
#include "sample/server/World.h"
#include "shell/GameScene.h"
#include "tests/support/Body.h"
#include "tests/support/Environment.h"
#include "tests/support/SampleLink.h"
#include "tests/support/Tour.h"
#include "tests/support/Visit.h"
#include <random>

using namespace engine;

// What one round spends on a row.
static const int kOpenings = 2;
static const int kEmptyings = 6; // of the window, each time it opens
static const int kEmptyingsOfScreen = 4; // after that, of all there is
static const size_t kReplies = 6; // after each

namespace {

class EmptyingLap {
public:
	// A row's start is a plain function, which can't capture anything, so it finds the lap through
	// s_current. A lap must therefore be walked before the next is made.
	EmptyingLap(const TourRow& row, unsigned seed) : m_row(row), m_start(row.start), m_visit(m_row), m_random(seed) {
		s_current = this;
		m_row.start = [](GameTest& game) { // what the map is filled with comes at the login
			game.m_network = [](const qov_NetMsg& message) { return s_current->Keep(message); };
			s_current->m_start(game);
		};
	}

	void Walk() {
		m_visit.m_allowsErrors = true; // what is missing may be told
		m_visit.m_wantsContent = false;
		m_visit.Listen([this](const qov_NetMsg& message) { return Keep(message); });
		if (!m_visit.OpenFirst()) return;
		for (int opening = 0; opening < kOpenings && m_visit.Open(); ++opening) {
			for (int i = 0; i < kEmptyings && m_visit.Window(); ++i) Empty(m_visit.Window());
			// Nodes moved to the scene would outlast the window, so they are taken away here. Some
			// may be gone by now, hence the weak pointers.
			for (const WeakPtr<Node>& node : std::exchange(m_moved, {}))
				if (node) node->removeFromParent();
			m_visit.Close(false);
		}
		for (int i = 0; i < kEmptyingsOfScreen; ++i) Empty(director().scene());
	}

private:
	size_t Below(size_t count) { return m_random() % count; }

	// One of each message and operation.
	bool Keep(const qov_NetMsg& message) {
		if (IdOf(message) == Msg::kGameLogin || IdOf(message) == Msg::kStartGame) return true; // would end the game
		// Three bytes from the third on tell the kinds apart. The first message of a kind stays,
		// whatever later ones hold.
		const auto isAlike = [&](const qov_NetMsg& kept) { return kept.bytes.compare(2, 3, message.bytes, 2, 3) == 0; };
		if (std::none_of(m_replies.begin(), m_replies.end(), isAlike)) m_replies.push_back(message);
		return true;
	}

	// Each class has its turn, however few of it there are.
	RefPtr<Node> SomeParent(Node* within) {
		// With thirty nodes of one class and a single one of another, each class is picked half of
		// the time.
		std::map<std::type_index, std::vector<Node*>> parents;
		// Only nodes with children count, so that Empty has a child to choose.
		ForEachNode(within, [&](Node* node) {
			if (node->childCount() > 0 && node != director().scene()) parents[typeid(*node)].push_back(node);
		});
		if (parents.empty()) return nullptr;
		const std::vector<Node*>& alike = std::next(parents.begin(), long(Below(parents.size())))->second;
		return alike[Below(alike.size())];
	}

	// As a script may.
	void Empty(Node* within) {
		// Parent and child are both held until the end, since what follows may drop their last
		// other owner.
		const RefPtr<Node> parent = SomeParent(within);
		if (!parent) return;
		const RefPtr<Node> child = parent->childAt(int(Below(size_t(parent->childCount()))));
		auto* list = dynamic_cast<CellList*>(parent.get());
		// The fourth way is open to a CellList alone, so list isn't null in case 3.
		switch (Below(list ? 4 : 3)) {
		case 0:
			m_visit.Begin("taking everything out of " + Path(parent));
			parent->removeAllChildren();
			break;
		case 1:
			m_visit.Begin("taking " + Describe(child) + " out of " + Path(parent));
			child->removeFromParent();
			break;
		case 2:
			m_visit.Begin("moving " + Describe(child) + " out of " + Path(parent));
			director().scene()->addChild(child);
			m_moved.emplace_back(child.get());
			break;
		case 3:
			m_visit.Begin("clearing the list " + Path(parent));
			list->ClearAll();
			break;
		}
		PlayOn();
	}

	static std::string Path(const Node* node) {
		std::string path = Describe(node);
		while ((node = node->parent()) && node != InGameLayer() && node != director().scene()) path += " in " + Describe(node);
		return path;
	}

	void PlayOn() {
		GameTest& game = m_visit.Game();
		game.Step();
		// Goes straight into the game's queue, past Keep; the same reply may come several times.
		for (size_t i = 0; i < kReplies && !m_replies.empty(); ++i) NetMsgMgr::addRecvMsg(m_replies[Below(m_replies.size())]);
		game.Step();
		game.Step();
		for (Node* within : {m_visit.Window(), static_cast<Node*>(director().scene())}) {
			const std::vector<MenuItem*> buttons = ButtonsOf(within);
			if (buttons.empty()) continue;
			game.Tap(finger::middle(buttons[Below(buttons.size())]));
			game.Step();
		}
		game.Leap(1.1f); // what is due each second
		director().draw();
		WaitAniMgr::GetInstance()->ForceRemoveWaitAnimation();
	}

	static inline EmptyingLap* s_current = nullptr;
	TourRow m_row;
	const TourRow::Act m_start;
	Visit m_visit;
	std::mt19937 m_random;
	std::vector<qov_NetMsg> m_replies;
	std::vector<WeakPtr<Node>> m_moved;
};

}

// What windows are made of is much the same in all: a single round takes every fourth.
void WalkEmptied(const std::vector<TourRow>& rows) {
	const int rounds = FromEnvironment("ROUNDS", 1);
	// A single round walks rows 0, 4, 8 and so on with seed 1; ROUNDS=3 walks every row three
	// times, with seeds 1, 2 and 3.
	const size_t step = rounds > 1 ? 1 : 4;
	for (int seed = 1; seed <= rounds; ++seed)
		for (size_t row = 0; row < rows.size(); row += step) EmptyingLap(rows[row], unsigned(seed)).Walk();
}
