#pragma once
#include "engine/Ref.h"
#include "engine/Types.h"

namespace engine {

class Node;

// One finger. All points are window points.
struct Touch {
	int id = 0;
	Point location, previous, start;
	Point delta() const { return location - previous; }
};

// Whatever can be asked about touches. Every node is one; a manager without a node may be one too
// (it registers itself with touches()).
class TouchHandler : public Ref {
public:
	// True claims the touch: only claimers get what follows.
	virtual bool touchBegan(const Touch&) { return false; }
	virtual void touchMoved(const Touch&) {}
	virtual void touchEnded(const Touch&) {}
	virtual void touchCancelled(const Touch&) {}
	// Asked at every move of a touch that a handler below this node has claimed. True takes it over:
	// the claimer gets touchCancelled, this node the rest. That is how a drag from a row's button scrolls the list.
	virtual bool takesTouchOver(const Touch&) { return false; }

	virtual Node* asNode() { return nullptr; }
};

// Lower numbers are asked first, whatever is drawn on top; within one number the handler registered last.
// Registering, leaving and new numbers are safe at any time, also from the running handler: what was removed gets nothing more.
class TouchDispatcher {
public:
	// Nodes register and leave by themselves (Node::setTouchEnabled).
	void add(TouchHandler* handler, int priority, bool swallows);
	void remove(TouchHandler* handler);
	bool has(const TouchHandler* handler) const;
	// Puts the handler behind those that have the number already; children of a node stay ahead of it.
	void setPriority(TouchHandler* handler, int priority);
	void setSwallows(TouchHandler* handler, bool swallows);

	// What the host reports, in window points.
	void began(int id, Point location);
	void moved(int id, Point location);
	void ended(int id, Point location);
	void cancelAll(); // the app lost the focus or goes to the background

	TouchDispatcher();
	~TouchDispatcher();

private:
	struct State;
	State* m_state;
};

TouchDispatcher& touches();

}
