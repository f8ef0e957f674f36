/*
 * Keeps a list of nodes with the functions that show them. Handlers collect bits with OwnChanged,
 * and ShowChanges clears them and calls the running followers whose mask shares a bit with them.
 * Nodes are held weakly, so a page needn't sign off.
 */
#include "control/kit/Follow.h"
#include "control/kit/Digits.h"
#include <utility>
#include <vector>

using namespace engine;

namespace {

struct Follower {
	int what;
	WeakPtr<Node> node;
	Callback<> page; // or the function of a part
	std::function<void()> part;

	void Show() const {
		// Keeps the node alive even if its own function removes it.
		const RefPtr<Node> held = node.get();
		part ? part() : page();
	}
};

std::vector<Follower> s_followers; // one that has gone leaves its place to the next
int s_changed = 0;

void Add(const Follower& follower) {
	if (!follower.node) return;
	Follower* place = nullptr;
	for (Follower& each : s_followers) {
		if (!each.node) place = &each;
		// Followers with a function have an empty page, so for them the same node is a match and
		// the new one takes the old one's place.
		if (each.node != follower.node || each.page != follower.page) continue;
		place = &each;
		break;
	}
	if (place)
		*place = follower;
	else
		s_followers.push_back(follower);
	follower.Show();
}

}

void Follow(int what, const Callback<>& show) { Add({what, dynamic_cast<Node*>(show.target()), show, {}}); }
void Follow(int what, Node* node, std::function<void()> show) { Add({what, node, {}, std::move(show)}); }

void ShowBalance(Label* label, int64_t (*balance)()) {
	Follow(Own::kValues, label, [=] { ShowDigits(label, balance()); });
}

void OwnChanged(int what) { s_changed |= what; }

void ShowChanges() {
	const int changed = std::exchange(s_changed, 0);
	if (!changed) return;
	// By index, since showing may add followers and move the vector's storage.
	for (size_t i = 0; i < s_followers.size(); ++i) {
		if (!(s_followers[i].what & changed) || !s_followers[i].node || !s_followers[i].node->isRunning()) continue;
		const Follower follower = s_followers[i]; // what it shows may follow, too
		follower.Show();
	}
}
