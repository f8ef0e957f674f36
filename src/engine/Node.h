#pragma once
#include "engine/Callback.h"
#include "engine/Touch.h"
#include "engine/draw/Transform.h"
#include <cstdint>
#include <vector>

namespace engine {

class Action;
class Renderer;

constexpr int kNoTag = -1; // never found by a look-up
constexpr int kForever = -1;

// Something with a place in the tree: it has children, timers and actions, and can be touched.
// Main thread only. Whatever is removed during a callback lives on to the end of the frame, but hears nothing more.
class Node : public TouchHandler { // tolua_export
public:
	static Node* create(); // tolua_export
	Node();
	~Node() override;

	// ---- Hooks to override; call the base first.
	virtual bool init() { return true; }
	virtual void enter(); // now on stage: this node first, then its children
	virtual void exit(); // leaves the stage; parent and siblings are still there
	virtual void cleanup(); // removed for good: timers and actions of the subtree stop
	virtual void update(float /*dt*/) {} // every frame, once scheduleUpdate() was called
	virtual void visit(Renderer& renderer, const Transform& parent); // draws this node with its children
	virtual void draw(Renderer&, const Transform& /*world*/) {} // its own picture only

	// ---- Tree. Children stand in the order of z, then of adding.
	void addChild(Node* child) { insertChild(child, child ? child->z() : 0, child ? child->tag() : kNoTag); } // tolua_export
	void addChild(Node* child, int z) { insertChild(child, z, child ? child->tag() : kNoTag); } // tolua_export
	void addChild(Node* child, int z, int tag) { insertChild(child, z, tag); } // tolua_export
	// What the three above come down to. A child that still has another parent moves here without clean-up.
	virtual void insertChild(Node* child, int z, int tag);

	void removeFromParent(bool cleanup = true); // without clean-up, timers and actions wait for the next enter // tolua_export
	void removeChild(Node* child, bool cleanup = true);
	void removeChildByTag(int tag); // the first match // tolua_export
	void removeAllChildren(); // tolua_export
	Node* parent() const { return m_parent; } // tolua_export
	Node* childByTag(int tag) const; // tolua_export
	// Null also when the first match is of another class.
	template <class T> T* childByTag(int tag) const { return dynamic_cast<T*>(childByTag(tag)); }
	int childCount() const { return int(m_children.size()); } // tolua_export
	Node* childAt(int index) const; // null beyond the count // tolua_export
	bool isRunning() const { return m_running; } // on stage // tolua_export
	bool isInside(const Node* ancestor) const; // also true for the node itself
	bool isDrawnBelow(const Node* other) const; // in the same scene

	int tag() const { return m_tag; } // tolua_export
	void setTag(int tag) { m_tag = tag; } // tolua_export
	int z() const { return m_z; } // tolua_export
	void setZ(int z); // tolua_export

	// ---- Place. Positions count from the lower left corner of the parent's content box.
	Point position() const { return m_position; } // tolua_export
	void setPosition(Point position); // tolua_export
	void setPosition(float x, float y) { setPosition({x, y}); } // tolua_export
	Point anchor() const { return m_anchor; }
	void setAnchor(Point anchor); // tolua_export
	// Layers, menus and scenes are placed by their lower left corner whatever their anchor, unless told that it counts.
	void setAnchorCounts(bool counts);
	Size size() const { return m_size; } // tolua_export
	virtual void setContentSize(Size size); // tolua_export
	float scaleX() const { return m_scaleX; }
	float scaleY() const { return m_scaleY; }
	float scale() const { return m_scaleX; } // tolua_export
	void setScale(float scale) { setScale(scale, scale); } // tolua_export
	void setScale(float x, float y); // tolua_export
	float rotation() const { return m_rotation; } // clockwise // tolua_export
	void setRotation(float degrees); // tolua_export

	Transform toParent() const; // from this node's space
	Transform toWindow() const;
	Point toNode(Point windowPoint) const { return toWindow().inverse().apply(windowPoint); }
	Point toWindow(Point nodePoint) const { return toWindow().apply(nodePoint); }
	Rect box() const { return toParent().apply(Rect({}, m_size)); } // in the parent's space
	Rect windowBox() const { return toWindow().apply(Rect({}, m_size)); }

	// ---- Look. Only visibility reaches the children.
	bool isVisible() const { return m_visible; } // tolua_export
	void setVisible(bool visible); // tolua_export
	bool isShown() const; // with all its ancestors
	int opacity() const { return m_opacity; } // tolua_export
	virtual void setOpacity(int opacity); // 0 to 255 // tolua_export
	Color color() const { return m_color; }
	virtual void setColor(Color color); // tolua_export
	virtual void setGrey(bool /*grey*/) {} // takes the colours from its own picture, whatever kind it is // tolua_export

	// ---- Timers. A function is due after each interval, never at once, and at most once a frame; 0 means every frame.
	// It gets the time since its last call. Timers wait while the node is off stage. Scheduling again starts anew.
	//   schedule(&BagPage::OnTick, 1.f);   layer->scheduleOnce(&GameLayer::CheckQueue, 0.1f);
	template <class T> void schedule(void (T::*function)(float), float interval = 0, int repeats = kForever, float delay = 0) {
		schedule(Callback<float>(static_cast<T*>(this), function), interval, repeats, delay);
	}
	template <class T> void schedule(void (T::*function)(), float interval = 0, int repeats = kForever, float delay = 0) {
		schedule(Callback<float>(static_cast<T*>(this), function), interval, repeats, delay);
	}
	template <class T, class... Time> void scheduleOnce(void (T::*function)(Time...), float delay) { schedule(function, delay, 0, delay); }
	template <class T, class... Time> void unschedule(void (T::*function)(Time...)) { unschedule(Callback<float>(static_cast<T*>(this), function)); }
	template <class T, class... Time> bool isScheduled(void (T::*function)(Time...)) const {
		return isScheduled(Callback<float>(const_cast<T*>(static_cast<const T*>(this)), function));
	}
	// The same for a function of another object, which runs on this node's time.
	// With a delay the first call comes after it and `repeats` more follow.
	void schedule(const Callback<float>& function, float interval = 0, int repeats = kForever, float delay = 0);
	void unschedule(const Callback<float>& function);
	bool isScheduled(const Callback<float>& function) const;
	void scheduleUpdate();
	void unscheduleUpdate();
	void unscheduleAll();

	// ---- Actions (Action.h). They first advance in the next frame and wait while the node is off stage.
	Action* runAction(Action* action);
	void stopAllActions(); // delayed calls included // tolua_export
	void stopActions(int actionTag);
	int actionCount() const;

	// ---- Touches (Touch.h). A node registers when it enters, before its children do.
	void setTouchEnabled(bool enabled); // tolua_export
	bool isTouchEnabled() const { return m_touchEnabled; }
	int priority() const { return m_priority; }
	virtual void setPriority(int priority); // tolua_export
	void setSwallowsTouches(bool swallows);
	void setTakesTouchesWhileHidden(bool takes) { m_touchesWhileHidden = takes; }
	void setCoversBelow(bool covers) { m_coversBelow = covers; } // while it is shown and takes touches
	void setTakesSeveralFingers(bool takes) { m_severalFingers = takes; }
	bool takesTouchesWhileHidden() const { return m_touchesWhileHidden; }
	virtual bool coversBelow() const { return m_coversBelow; }
	void setRestsAtFirst(bool rests) { m_restsAtFirst = rests; } // a cover that nobody has asked for
	bool restsAtFirst() const { return m_restsAtFirst; }
	bool takesSeveralFingers() const { return m_severalFingers; }
	// Null or the window rectangle outside which nothing of this subtree is drawn or touched.
	virtual const Rect* clipBox() { return nullptr; }
	Node* asNode() override { return this; }

	const std::vector<Node*>& children() const; // in order; don't add or remove while walking it

private:
	friend class FrameWork;
	void detach(Node* child, bool cleanup);
	void sortChildren() const;
	class NodeWork& work();

	Node* m_parent = nullptr;
	mutable std::vector<Node*> m_children;
	class NodeWork* m_work = nullptr; // timers and actions, once there are any
	uint32_t m_order = 0; // among children of the same z
	Point m_position, m_anchor;
	Size m_size;
	float m_scaleX = 1, m_scaleY = 1, m_rotation = 0, m_sine = 0, m_cosine = 1;
	int m_tag = kNoTag, m_z = 0, m_priority = 0;
	Color m_color;
	uint8_t m_opacity = 255;
	mutable bool m_unsorted = false;
	bool m_leaving = false, m_running = false, m_visible = true, m_anchorCounts = true;
	bool m_touchEnabled = false, m_swallows = true, m_touchesWhileHidden = false, m_coversBelow = false, m_severalFingers = false, m_restsAtFirst = false;
}; // tolua_export

}
