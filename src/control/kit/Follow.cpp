#include "control/kit/Follow.h"
#include "control/kit/Digits.h"
#include <utility>
#include <vector>

using namespace engine;

namespace {

struct Follower {
	int what;
	WeakPtr<Node> node; // the page or the label
	Callback<> show; // of a page
	int64_t (*balance)() = nullptr; // of a label

	bool IsSame(const Follower& other) const { return node == other.node && show == other.show; }
	void Show() const {
		if (balance)
			ShowDigits(static_cast<Label*>(node.get()), balance());
		else
			show();
	}
};

std::vector<Follower> s_followers; // those that have gone leave their places to new ones
int s_changed = 0;

void Add(const Follower& follower) {
	if (!follower.node) return;
	Follower* place = nullptr;
	for (Follower& each : s_followers) {
		if (each.IsSame(follower)) return void(each = follower);
		if (!each.node) place = &each;
	}
	place ? void(*place = follower) : s_followers.push_back(follower);
}

}

void Follow(int what, const Callback<>& show) { Add({what, dynamic_cast<Node*>(show.target()), show}); }

void ShowBalance(Label* label, int64_t (*balance)()) {
	ShowDigits(label, balance());
	Add({Mine::kValues, label, {}, balance});
}

void MineChanged(int what) { s_changed |= what; }

void ShowChanges() {
	const int changed = std::exchange(s_changed, 0);
	if (!changed) return;
	for (size_t i = 0; i < s_followers.size(); ++i) { // what one shows may follow too
		const Follower follower = s_followers[i];
		if (follower.what & changed && follower.node && follower.node->isRunning()) follower.Show();
	}
}
