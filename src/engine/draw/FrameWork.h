#pragma once
#include "engine/Action.h"
#include "engine/Callback.h"
#include <vector>

namespace engine {

class Node;

constexpr double kSlack = 1e-4; // sums of frame times miss their goal by a hair

// A node's timers and actions.
class NodeWork {
public:
	struct Timer {
		Callback<float> function;
		double interval = 0;
		double due = 0; // when the next call comes, counted in `waited`
		double waited = 0;
		double sinceCall = 0;
		int callsLeft = 0; // kForever
		int born = 0; // the frame in which it doesn't count yet
	};
	struct Run {
		RefPtr<Action> action;
		int born = 0;
	};
	std::vector<Timer> timers; // one whose function is empty has ended
	std::vector<Run> actions; // likewise without an action
	bool updates = false;
	int updatesBorn = 0;
	int slot = -1; // in the list of nodes on stage
	bool hasWork() const { return updates || !timers.empty() || !actions.empty(); }
};

// Runs the timers and actions of all nodes on stage, in the order in which the nodes came to have any.
class FrameWork {
public:
	void enter(Node* node);
	void leave(Node* node);
	void runTimers(float dt);
	void runActions(float dt);

private:
	template <class Run> void forEach(Run run);
	std::vector<Node*> m_nodes; // with holes where one has left
	bool m_holes = false;
};
FrameWork& frameWork();

// The frame in which something started now doesn't advance yet; outside a frame there is none.
int currentFrame();

}
