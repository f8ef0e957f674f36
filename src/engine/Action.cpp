/*
 * Changes nodes over time. Action::advance adds up the time and turns it into update(t), where a
 * simple action sets a value between its start and its end. Sequence, Together and Repeat override
 * advance instead, to share the time among their parts and pass on what is left over. Ease only
 * bends t before handing it to the action it wraps. startWithTarget has to come before the first
 * advance, since start values are read there; stop clears the target, by which the combined
 * actions tell that a part has ended.
 */
#include "engine/Action.h"
#include "engine/Node.h"
#include "engine/draw/FrameWork.h"
#include <algorithm>
#include <cmath>
#include <vector>

namespace engine {

float Action::advance(float dt) {
	m_elapsed += dt;
	// Within kSlack of the duration counts as the end, so no further call is needed for a sliver
	// of time. With a duration of 0 the first call already ends the action.
	if (m_elapsed + kSlack < m_duration) {
		update(float(m_elapsed / m_duration));
		return -1;
	}
	update(1);
	// The surplus lets a following step start on time: 0.6 elapsed of 0.5 leaves 0.1. A negative
	// duration counts as 0.
	return float(std::max(0.0, m_elapsed - std::max(0.f, m_duration)));
}

namespace {

// ---- Over time

struct Delay : Action {
	explicit Delay(float time) : Action(time) {}
};

struct MoveTo : Action {
	MoveTo(float time, Point to) : Action(time), to(to) {}
	void startWithTarget(Node* node) override {
		Action::startWithTarget(node);
		from = node->position();
	}
	// The end value is set as given, not computed, so rounding can't leave the node beside it.
	void update(float t) override { target()->setPosition(t < 1 ? from + (to - from) * t : to); }
	Point from, to;
};

// Several at once add up: each moves on from where the others have put the node.
struct MoveBy : Action {
	MoveBy(float time, Point by, float height = 0, int jumps = 0) : Action(time), by(by), height(height), jumps(jumps) {}
	void startWithTarget(Node* node) override {
		Action::startWithTarget(node);
		from = last = node->position();
	}
	void update(float t) override {
		// Whatever moved the node since the last update shifts the start as well. If this move had
		// put it at x = 50 and it now stands at 70, from grows by 20 and the rest of the way is
		// kept.
		if (Point now = target()->position(); now != last) from = from + (now - last);
		float hop = jumps > 0 && t < 1 ? std::fmod(t * float(jumps), 1.f) : 0;
		// hop runs from 0 to 1 within each jump, and 4 * hop * (1 - hop) is a parabola with its
		// top of 1 in the middle. With 2 jumps of height 30, t = 0.25 gives hop 0.5 and 30
		// upwards; at t = 1 hop is 0 and the node has landed.
		last = from + by * t + Point{0, height * 4 * hop * (1 - hop)};
		target()->setPosition(last);
	}
	Point by, from, last;
	float height;
	int jumps;
};

struct ScaleTo : Action {
	ScaleTo(float time, Point to) : Action(time), to(to) {}
	void startWithTarget(Node* node) override {
		Action::startWithTarget(node);
		from = {node->scaleX(), node->scaleY()};
	}
	void update(float t) override {
		Point now = t < 1 ? from + (to - from) * t : to;
		target()->setScale(now.x, now.y);
	}
	Point from, to;
};

struct Rotate : Action {
	Rotate(float time, float degrees, bool by) : Action(time), degrees(degrees), by(by) {}
	void startWithTarget(Node* node) override {
		Action::startWithTarget(node);
		from = node->rotation();
		// The end angle is fixed at the start: a node at 90 turned by 30 goes to 120. When
		// repeated, each round starts from the angle reached, so the turning goes on.
		to = by ? from + degrees : degrees;
	}
	void update(float t) override { target()->setRotation(t < 1 ? from + (to - from) * t : to); }
	float degrees, from = 0, to = 0;
	bool by;
};

struct Fade : Action {
	Fade(float time, int from, int to) : Action(time), from(from), to(to) {}
	void startWithTarget(Node* node) override {
		Action::startWithTarget(node);
		start = from < 0 ? node->opacity() : from;
	}
	// Rounded to the nearest whole opacity: from 0 to 255, t = 0.5 gives 127.5 and so 128.
	void update(float t) override { target()->setOpacity(int(std::lround(float(start) + float(to - start) * t))); }
	int from, to, start = 0; // from below 0: as it is
};

struct Blink : Action {
	Blink(float time, int times) : Action(time), times(std::max(times, 1)) {}
	void startWithTarget(Node* node) override {
		Action::startWithTarget(node);
		shown = node->isVisible();
	}
	// Each blink hides the node for its first half and shows it for the second. With 2 blinks, t =
	// 0.1 gives 0.2, hidden, and t = 0.3 gives 0.6, shown. The end brings back the visibility
	// found at the start.
	void update(float t) override { target()->setVisible(t < 1 ? std::fmod(t * float(times), 1.f) >= 0.5f : shown); }
	void stop() override {
		// A blink cancelled while hidden must not leave the node invisible. This comes before
		// Action::stop, which clears the target.
		if (target()) target()->setVisible(shown);
		Action::stop();
	}
	int times;
	bool shown = true;
};

// ---- At once

struct Instant : Action {
	explicit Instant(std::function<void(Node*)> run) : Action(0), run(std::move(run)) {}
	// t is ignored; the duration of 0 is what makes advance call this just once.
	void update(float) override { run(target()); }
	std::function<void(Node*)> run;
};

// ---- Combined. A step may remove the node or stop the whole action: then target() is null afterwards.

struct Composite : Action {
	Composite(float time, std::initializer_list<Action*> actions) : Action(time) {
		// Null entries are left out, so a caller may pass null for a step that doesn't apply.
		for (Action* action : actions)
			if (action) parts.emplace_back(action);
	}
	// Driven by an easing instead of the clock.
	void startWithTarget(Node* node) override {
		Action::startWithTarget(node);
		eased = 0;
	}
	void update(float t) override {
		float now = t * duration();
		// Turns the eased position back into a time step: with a duration of 2, t = 0.25 and then
		// 0.5 advance the parts by 0.5 each. Parts can't run backwards, so a curve that falls is
		// ignored until it passes its old height.
		if (now >= eased) advance(now - std::exchange(eased, now));
	}
	std::vector<RefPtr<Action>> parts;
	float eased = 0;
};

template <class Combine> float sumOf(std::initializer_list<Action*> actions, Combine combine) {
	float sum = 0;
	for (const Action* action : actions)
		if (action) sum = combine(sum, std::max(0.f, action->duration()));
	return sum;
}

struct Sequence : Composite {
	explicit Sequence(std::initializer_list<Action*> steps) : Composite(sumOf(steps, [](float a, float b) { return a + b; }), steps) {}
	void startWithTarget(Node* node) override {
		Composite::startWithTarget(node);
		step = 0;
		if (!parts.empty()) parts[0]->startWithTarget(node);
	}
	float advance(float dt) override {
		while (step < parts.size()) {
			// Held here because running the step may let go of the sequence's own parts.
			RefPtr<Action> now = parts[step];
			// The time a step leaves over goes to the next one in the same frame: with steps of
			// 0.1 and 0.5, a dt of 0.15 gives the second step 0.05.
			dt = now->advance(dt);
			if (dt < 0) return -1;
			if (!target()) return 0;
			now->stop();
			if (++step < parts.size()) parts[step]->startWithTarget(target());
		}
		return dt;
	}
	void stop() override {
		// Only the current step can still be running; the earlier ones were stopped as they ended.
		if (target() && step < parts.size()) parts[step]->stop();
		Action::stop();
	}
	size_t step = 0;
};

struct Together : Composite {
	explicit Together(std::initializer_list<Action*> all) : Composite(sumOf(all, [](float a, float b) { return std::max(a, b); }), all) {}
	void startWithTarget(Node* node) override {
		Composite::startWithTarget(node);
		for (const RefPtr<Action>& part : parts) part->startWithTarget(node);
	}
	float advance(float dt) override {
		float left = dt;
		for (const RefPtr<Action>& part : parts) {
			if (!part->target()) continue; // has ended
			float rest = part->advance(dt);
			if (!target()) return 0;
			// The part that ends last decides: with parts of 0.2 and 0.5, a dt of 0.6 leaves 0.4
			// and 0.1, so 0.1 is passed on. One part still running makes the result negative, and
			// the whole goes on.
			left = std::min(left, rest);
			if (rest >= 0) part->stop();
		}
		return left;
	}
	void stop() override {
		for (const RefPtr<Action>& part : parts)
			if (part->target()) part->stop();
		Action::stop();
	}
};

struct Repeat : Action {
	Repeat(Action* action, int times) : Action(times == kForever ? 1e30f : action->duration() * float(times)), action(action), times(times) {}
	void startWithTarget(Node* node) override {
		Action::startWithTarget(node);
		left = times;
		if (left != 0) action->startWithTarget(node);
	}
	float advance(float dt) override {
		while (left != 0) {
			float rest = action->advance(dt);
			if (rest < 0) return -1;
			if (!target()) return 0;
			action->stop();
			// The last round returns its surplus without starting the action again.
			if (left != kForever && --left == 0) return rest;
			action->startWithTarget(target());
			// Without this, an action that uses up no time would keep an endless repeat in this
			// loop for good.
			if (left == kForever && rest >= dt) return -1; // takes no time: one round a frame
			dt = rest;
		}
		return dt;
	}
	void stop() override {
		if (action->target()) action->stop();
		Action::stop();
	}
	RefPtr<Action> action;
	int times, left = 0;
};

struct Ease : Action {
	Ease(Action* action, float (*curve)(float t, float rate), float rate) : Action(action->duration()), action(action), curve(curve), rate(rate) {}
	void startWithTarget(Node* node) override {
		Action::startWithTarget(node);
		action->startWithTarget(node);
	}
	// Calls the inner update directly, so the inner action's own clock stands still and only the
	// curve drives it. At the end it gets exactly 1, whatever the curve would give.
	void update(float t) override { action->update(t < 1 ? curve(t, rate) : 1); }
	void stop() override {
		action->stop();
		Action::stop();
	}
	RefPtr<Action> action;
	float (*curve)(float, float);
	float rate;
};

template <class T, class... Arguments> Action* make(Arguments&&... arguments) {
	Action* action = new T(std::forward<Arguments>(arguments)...);
	// The pool gives up the first reference at the end of the frame, so an action that nobody has
	// retained by then is gone.
	releaseAtFrameEnd(action);
	return action;
}

constexpr float kPi = 3.14159265f;

}

namespace action {

Action* delay(float time) { return make<Delay>(time); }
Action* moveTo(float time, Point to) { return make<MoveTo>(time, to); }
Action* moveBy(float time, Point by) { return make<MoveBy>(time, by); }
Action* jumpBy(float time, Point by, float height, int jumps) { return make<MoveBy>(time, by, height, jumps); }
Action* scaleTo(float time, float scale) { return make<ScaleTo>(time, Point{scale, scale}); }
Action* scaleTo(float time, float x, float y) { return make<ScaleTo>(time, Point{x, y}); }
Action* rotateTo(float time, float degrees) { return make<Rotate>(time, degrees, false); }
Action* rotateBy(float time, float degrees) { return make<Rotate>(time, degrees, true); }
Action* fadeIn(float time) { return make<Fade>(time, 0, 255); }
// The -1 makes the fade start from the opacity the node has at that moment, while fadeIn starts
// from 0 in any case.
Action* fadeOut(float time) { return make<Fade>(time, -1, 0); }
Action* fadeTo(float time, int opacity) { return make<Fade>(time, -1, opacity); }
Action* blink(float time, int times) { return make<Blink>(time, times); }

Action* call(const Callback<>& function) {
	// The lambda keeps a copy of the callback, which holds its target weakly: if that has gone,
	// the step does nothing and the sequence goes on.
	return call([function](Node*) { function(); });
}
Action* call(const Callback<Node*>& function) {
	return call([function](Node* node) { function(node); });
}
Action* call(std::function<void(Node*)> function) { return make<Instant>(std::move(function)); }
Action* place(Point position) {
	return call([position](Node* node) { node->setPosition(position); });
}
Action* show() {
	return call([](Node* node) { node->setVisible(true); });
}
Action* hide() {
	return call([](Node* node) { node->setVisible(false); });
}
Action* setOpacity(int opacity) {
	return call([opacity](Node* node) { node->setOpacity(opacity); });
}
Action* removeSelf() {
	return call([](Node* node) { node->removeFromParent(); });
}

Action* sequence(std::initializer_list<Action*> steps) { return make<Sequence>(steps); }
Action* together(std::initializer_list<Action*> parts) { return make<Together>(parts); }
// A negative count becomes 0, which means no round at all.
Action* repeat(Action* action, int times) { return make<Repeat>(action, std::max(times, 0)); }
Action* repeatForever(Action* action) { return make<Repeat>(action, kForever); }

Action* easeIn(Action* action, float rate) {
	return make<Ease>(
		action, [](float t, float r) { return std::pow(t, r); }, rate);
}
Action* easeOut(Action* action, float rate) {
	return make<Ease>(
		action, [](float t, float r) { return std::pow(t, 1 / r); }, rate);
}
Action* sineIn(Action* action) {
	return make<Ease>(
		action, [](float t, float) { return 1 - std::cos(t * kPi / 2); }, 0.f);
}
Action* sineInOut(Action* action) {
	return make<Ease>(
		action, [](float t, float) { return (1 - std::cos(t * kPi)) / 2; }, 0.f);
}

}
}
