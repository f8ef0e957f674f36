#pragma once
#include "engine/Ref.h"
#include "engine/Types.h"
#include <cstdint>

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

// Who is asked first about a touch that begins:
// 1. What is drawn below a cover (Node::setCoversBelow) comes after the cover and all that isn't below it. Windows are covers,
//    and so are popups that darken what lies below them (LayerEx.cpp). Hence of two windows the one drawn on top comes first.
// 2. Else the lower number comes first, whatever is drawn on top; of equal ones the handler that registered last, so that
//    children, which register after their parent, come before it.
// A lock is a handler that is stronger than kStrongestInWindows and no part of a cover: a script's layer at -200. Only rule 2
// holds for it, so it blocks the windows that are drawn over it too.
// Hidden handlers and those outside a clip box that holds them aren't asked at all. Who claims the touch and swallows it is
// the last one asked.
// Registering, leaving and new numbers are safe at any time, also from the running handler: what was removed gets nothing more.
//
// When something else has come to lie under the last tap, a tap there does nothing for half a second. The dispatcher sees by itself
// that another window (a cover) lies there, because one has opened or closed; all else is told to it (noteChange). Who has closed a
// popup by a tap beside it has seen what it uncovers, so that doesn't count. A question (Node::setRestsAtFirst) takes neither taps nor
// drags in its first half second. A finger that is still down when the rest is over is asked then.
class TouchDispatcher {
public:
	static constexpr int kStrongestInWindows = -160;
	static constexpr uint32_t kRest = 500; // milliseconds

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
	void cancel(int id);
	void cancelAll(); // the app lost the focus or goes to the background

	bool rests(Point location) const; // a tap there would do nothing yet
	void askResting(); // in each frame
	void noteWindows(); // a cover may have come or gone
	void noteChange(); // something else has come to lie under the last tap, such as the next row of a list
	void forgetChange(); // a loading screen has gone: the player has waited for what lies there now, unless that is a window

	TouchDispatcher();
	~TouchDispatcher();

private:
	struct State;
	State* m_state;
};

TouchDispatcher& touches();

}
