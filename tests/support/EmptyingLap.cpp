#include "control/effects/WaitAniMgr.h"
#include "desktop/Finger.h"
#include "engine/Director.h"
#include "engine/Menu.h"
#include "sample/server/World.h"
#include "shell/GameScene.h"
#include "tests/support/Body.h"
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
			m_visit.Close(false);
		}
		for (int i = 0; i < kEmptyingsOfScreen; ++i) Empty(director().scene());
	}

private:
	size_t Below(size_t count) { return m_random() % count; }

	// One of each message and operation.
	bool Keep(const qov_NetMsg& message) {
		if (IdOf(message) == Msg::kGameLogin || IdOf(message) == Msg::kStartGame) return true; // would end the game
		const auto isAlike = [&](const qov_NetMsg& kept) { return kept.bytes.compare(2, 3, message.bytes, 2, 3) == 0; };
		if (std::none_of(m_replies.begin(), m_replies.end(), isAlike)) m_replies.push_back(message);
		return true;
	}

	// As a script may: node:removeAllChildren(), child:removeFromParent().
	void Empty(Node* within) {
		std::vector<Node*> parents;
		ForEachNode(within, [&](Node* node) {
			if (node->childCount() > 0 && node != director().scene()) parents.push_back(node);
		});
		if (parents.empty()) return;
		const RefPtr<Node> parent = parents[Below(parents.size())];
		const RefPtr<Node> child = Below(2) ? parent->childAt(int(Below(size_t(parent->childCount())))) : nullptr;
		m_visit.Begin("taking " + (child ? Describe(child) + " out of " : "everything out of ") + Path(parent));
		if (child)
			child->removeFromParent();
		else
			parent->removeAllChildren();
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
};

}

void EmptyWindow(const TourRow& row, unsigned seed) { EmptyingLap(row, seed).Walk(); }
