#pragma once
#include "engine/Callback.h"
#include "engine/Types.h"
#include <functional>
#include <initializer_list>

namespace engine {

class Node;

// Something that happens to a node over time. An action belongs to the one run it is given to.
class Action : public Ref {
public:
	int tag() const { return m_tag; }
	void setTag(int tag) { m_tag = tag; }
	float duration() const { return m_duration; }
	Node* target() const { return m_target; }

	// ---- For actions of the game's own.
	virtual void startWithTarget(Node* target) {
		m_target = target;
		m_elapsed = 0;
	}
	virtual void update(float /*t*/) {} // t runs from 0 to 1 and ends exactly there
	virtual void stop() { m_target = nullptr; } // the end, also when cancelled

	// Advances by dt; answers the time left over, or a negative number while it still runs.
	virtual float advance(float dt);

protected:
	explicit Action(float duration) : m_duration(duration) {}

private:
	Node* m_target = nullptr;
	float m_duration = 0;
	double m_elapsed = 0;
	int m_tag = -1;
};

// How actions are made:
//   node->runAction(action::sequence({action::delay(0.5f), action::moveBy(0.2f, {0, 30}), action::removeSelf()}));
namespace action {

Action* delay(float time);
Action* moveTo(float time, Point to);
Action* moveBy(float time, Point by);
Action* jumpBy(float time, Point by, float height, int jumps);
Action* scaleTo(float time, float scale);
Action* scaleTo(float time, float x, float y);
Action* rotateTo(float time, float degrees);
Action* rotateBy(float time, float degrees);
Action* fadeIn(float time);
Action* fadeOut(float time);
Action* fadeTo(float time, int opacity);
Action* blink(float time, int times);
Action* progress(float time, float fromPercent, float toPercent); // of a Progress node

// Instant ones.
Action* call(const Callback<>& function);
Action* call(const Callback<Node*>& function); // with the node that runs it
template <class T, class U> Action* call(T* target, void (U::*function)()) { return call(Callback<>(target, function)); }
template <class T, class U> Action* call(T* target, void (U::*function)(Node*)) { return call(Callback<Node*>(target, function)); }
// With data of the caller's: it lives as long as the action.
Action* call(std::function<void(Node*)> function);
Action* place(Point position);
Action* show();
Action* hide();
Action* setOpacity(int opacity);
Action* removeSelf();

Action* sequence(std::initializer_list<Action*> steps);
Action* together(std::initializer_list<Action*> parts);
Action* repeat(Action* action, int times);
Action* repeatForever(Action* action);

Action* easeIn(Action* action, float rate = 2);
Action* easeOut(Action* action, float rate = 2);
Action* sineIn(Action* action);
Action* sineInOut(Action* action);

}
}
