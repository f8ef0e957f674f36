/*
 * Steps the timers, updates and actions of the nodes on stage. A node's work hangs off the node
 * and is made on first need; starting something on a running node puts it into the list here, and
 * a walk takes it out once nothing is left. Stopping only empties an entry, and the walks erase
 * empty ones after their loop, so callbacks may start and stop things meanwhile. What starts
 * inside a frame carries that frame's number and first advances in the next.
 */
#include "engine/draw/FrameWork.h"
#include "engine/Director.h"
#include "engine/Node.h"
#include <algorithm>
#include <cmath>

namespace engine {

FrameWork& frameWork() {
	static FrameWork* work = new FrameWork; // nodes may go after everything else
	return *work;
}

int currentFrame() { return director().isInFrame() ? director().frame() : 0; }

// Does nothing for a node already listed. Otherwise all its work is stamped anew, so that what was
// set up off stage also waits for the next frame.
void FrameWork::enter(Node* node) {
	NodeWork* work = node->m_work;
	if (!work || work->slot >= 0 || !work->hasWork()) return;
	work->slot = int(m_nodes.size());
	m_nodes.push_back(node);
	for (NodeWork::Timer& timer : work->timers) timer.born = currentFrame();
	for (NodeWork::Run& run : work->actions) run.born = currentFrame();
	work->updatesBorn = currentFrame();
}

// Only leaves a hole, as a walk may be under way and shifting the others would make it skip one.
void FrameWork::leave(Node* node) {
	NodeWork* work = node->m_work;
	if (!work || work->slot < 0) return;
	m_nodes[size_t(work->slot)] = nullptr;
	work->slot = -1;
	m_holes = true;
}

template <class Run> void FrameWork::forEach(Run run) {
	// Nodes that come to have work meanwhile stand behind `count` and wait for the next frame.
	for (size_t i = 0, count = m_nodes.size(); i < count; ++i)
		if (m_nodes[i]) {
			RefPtr<Node> node(m_nodes[i]); // a callback may drop it
			run(node.get(), *node->m_work);
		}
	if (!m_holes) return;
	m_holes = false;
	// Closing up keeps the order, and leave() relies on the new slots: of A, a hole and C, node C
	// moves from slot 2 to 1.
	size_t kept = 0;
	for (Node* node : m_nodes)
		if (node) {
			node->m_work->slot = int(kept);
			m_nodes[kept++] = node;
		}
	m_nodes.resize(kept);
}

void FrameWork::runTimers(float dt) {
	int frame = currentFrame();
	forEach([&](Node* node, NodeWork& work) {
		if (work.updates && work.updatesBorn != frame) node->update(dt);
		bool ended = false;
		// A callback may schedule and stop timers, which moves them: nothing of one is held across a call.
		for (size_t i = 0; i < work.timers.size() && work.slot >= 0; ++i) {
			NodeWork::Timer& timer = work.timers[i];
			if (!timer.function) {
				ended = true;
				continue;
			}
			if (timer.born == frame) continue;
			timer.waited += dt;
			timer.sinceCall += dt;
			if (timer.waited + kSlack < timer.due) continue;
			timer.waited -= timer.due;
			// A long frame gives one call, not several: with 1.2 waited and both due and interval
			// 0.5, 0.7 is left over, which fmod brings down to 0.2.
			if (timer.interval > 0) timer.waited = std::fmod(timer.waited + kSlack, timer.interval) - kSlack;
			timer.due = timer.interval;
			float since = float(timer.sinceCall);
			timer.sinceCall = 0;
			// The entry is settled before the call and the function copied, so that it may
			// schedule itself anew even from its last call.
			Callback<float> function = timer.function;
			if ((timer.callsLeft != kForever && --timer.callsLeft == 0) || !function.isAlive()) {
				timer.function = {};
				ended = true;
			}
			function(since);
		}
		if (ended) work.timers.erase(std::remove_if(work.timers.begin(), work.timers.end(), [](const NodeWork::Timer& timer) { return !timer.function; }), work.timers.end());
		if (!work.hasWork()) leave(node);
	});
}

void FrameWork::runActions(float dt) {
	int frame = currentFrame();
	forEach([&](Node* node, NodeWork& work) {
		bool ended = false;
		for (size_t i = 0; i < work.actions.size() && work.slot >= 0; ++i) {
			RefPtr<Action> action = work.actions[i].action;
			// A result of 0 or more means finished. advance() may itself have emptied this entry,
			// and then the action mustn't be stopped a second time.
			if (action && work.actions[i].born != frame && action->advance(dt) >= 0 && work.actions[i].action == action) {
				work.actions[i].action = nullptr;
				action->stop();
			}
			ended = ended || !work.actions[i].action;
		}
		if (ended) work.actions.erase(std::remove_if(work.actions.begin(), work.actions.end(), [](const NodeWork::Run& run) { return !run.action; }), work.actions.end());
		if (!work.hasWork()) leave(node);
	});
}

// ---- The nodes' side of it

NodeWork& Node::work() {
	if (!m_work) m_work = new NodeWork;
	return *m_work;
}

// An ended entry has an empty function, so an empty one could match it: callers test `function`
// too.
static NodeWork::Timer* findTimer(NodeWork* work, const Callback<float>& function) {
	if (work)
		for (NodeWork::Timer& timer : work->timers)
			if (timer.function == function) return &timer;
	return nullptr;
}

// Scheduling a function again restarts its one timer. `repeats` counts the calls after the first:
// 2 gives 3 calls, a negative number no end.
void Node::schedule(const Callback<float>& function, float interval, int repeats, float delay) {
	if (!function.isAlive()) return;
	NodeWork::Timer* timer = findTimer(m_work, function);
	if (!timer) timer = &work().timers.emplace_back();
	*timer = {function, interval, delay > 0 ? delay : interval, 0, 0, repeats < 0 ? kForever : repeats + 1, currentFrame()};
	if (m_running) frameWork().enter(this);
}

void Node::unschedule(const Callback<float>& function) {
	// The entry stays as an empty one until the list is no longer being walked.
	if (NodeWork::Timer* timer = findTimer(m_work, function); timer && function) timer->function = {};
}

bool Node::isScheduled(const Callback<float>& function) const { return function && findTimer(m_work, function); }

void Node::scheduleUpdate() {
	if (m_work && m_work->updates) return;
	work().updates = true;
	work().updatesBorn = currentFrame();
	if (m_running) frameWork().enter(this);
}

void Node::unscheduleUpdate() {
	if (m_work) m_work->updates = false;
}

void Node::unscheduleAll() {
	if (!m_work) return;
	m_work->updates = false;
	for (NodeWork::Timer& timer : m_work->timers) timer.function = {};
}

Action* Node::runAction(Action* action) {
	if (!action) return nullptr;
	// Entered before it starts, so that the action can already be stopped from within its own
	// start.
	work().actions.push_back({action, currentFrame()});
	RefPtr<Action> held(action);
	action->startWithTarget(this);
	if (m_running) frameWork().enter(this);
	return action;
}

static void stopActionsIf(NodeWork* work, int tag, bool all) {
	if (!work) return;
	// The count is fixed first, so that actions begun by a stop() go on.
	for (size_t i = 0, count = work->actions.size(); i < count && i < work->actions.size(); ++i) {
		RefPtr<Action> action = work->actions[i].action;
		if (!action || (!all && action->tag() != tag)) continue;
		work->actions[i].action = nullptr;
		action->stop();
	}
}

void Node::stopAllActions() { stopActionsIf(m_work, 0, true); }
void Node::stopActions(int actionTag) {
	if (actionTag != kNoTag) stopActionsIf(m_work, actionTag, false);
}

int Node::actionCount() const {
	return m_work ? int(std::count_if(m_work->actions.begin(), m_work->actions.end(), [](const NodeWork::Run& run) { return bool(run.action.get()); })) : 0;
}

}
