#pragma once
#include "engine/Node.h"
#include "engine/script/Handler.h"

namespace engine {
class Sprite;
class Texture;
}

// A picture button that tells a click from a long touch: holding it reports a long touch, and the release then a long click
// instead of a click. Its place is the picture's middle. Every long touch is followed by exactly one long click, also when the
// button leaves or the app loses the focus. Who has set a long cancel gets that instead when the touch was taken away.
class LongPressButton : public engine::Node { // tolua_export
public:
	using Event = engine::Callback<engine::Node*>;

	static LongPressButton* create(); // tolua_export
	static LongPressButton* create(engine::Sprite* picture, const Event& longTouch, const Event& longClick, const Event& click);
	bool init() override;
	bool initWithSprTexture(engine::Texture* texture); // tolua_export
	engine::Texture* getSprTexture() const; // tolua_export
	void setContentSize(engine::Size size) override; // the picture's
	void setOpacity(int opacity) override;

	void setLongTouchSelecter(const Event& event) { m_longTouch = event; }
	void setLongClickSelecter(const Event& event) { m_longClick = event; }
	void setLongCancelSelecter(const Event& event) { m_longCancel = event; }
	void setSingleClickSelecter(const Event& event) { m_click = event; }
	void setScriptLongTouchCallback(engine::Node* /*button*/, const engine::ScriptHandler& handler) { m_longTouch = handler; } // tolua_export
	void setScriptLongClickCallback(engine::Node* /*button*/, const engine::ScriptHandler& handler) { m_longClick = handler; } // tolua_export
	void setScriptSingleClickCallback(engine::Node* /*button*/, const engine::ScriptHandler& handler) { m_click = handler; } // tolua_export
	void setScriptMoveCallback(engine::Node* /*button*/, const engine::ScriptHandler& handler) { m_moved = handler; } // tolua_export
	void registerScriptLongTouchHandler(const engine::ScriptHandler& handler) { m_longTouch = handler; } // tolua_export
	void unregisterScriptLongTouchHandler() { m_longTouch.script = {}; } // tolua_export
	void registerScriptLongClickHandler(const engine::ScriptHandler& handler) { m_longClick = handler; } // tolua_export
	void unregisterScriptLongClickHandler() { m_longClick.script = {}; } // tolua_export
	void registerScriptSingleClickHandler(const engine::ScriptHandler& handler) { m_click = handler; } // tolua_export
	void unregisterScriptSingleClickHandler() { m_click.script = {}; } // tolua_export
	void registerScriptMoveHandler(const engine::ScriptHandler& handler) { m_moved = handler; } // tolua_export
	void unregisterScriptMoveHandler() { m_moved.script = {}; } // tolua_export

	void setEnabled(bool enabled) { m_isEnabled = enabled; } // tolua_export
	bool isEnabled() const { return m_isEnabled; } // tolua_export
	void setIsNeedLongTouch(bool needed) { m_hasLongTouch = needed; } // tolua_export
	void setIsNeedScaleAnimate(bool needed) { m_isAnimated = needed; } // tolua_export
	void setLongTouchTime(float seconds) { m_holdTime = seconds; } // tolua_export
	// Off: a touch only starts the hold; the button hears nothing more of it.
	void setSwallowTouch(bool swallows) { m_claims = swallows; } // tolua_export
	bool isSwallowed() const { return m_claims; } // tolua_export
	// Inside something that scrolls, a drag is no click. The touches go on to the target, or else to the parent.
	void setIsUsedForScroller(bool used) { m_isInScroller = used; } // tolua_export
	void setScrollerTarget(engine::Node* target) { m_scroller = target; } // tolua_export
	void setPriority(int priority) override; // tolua_export also SetPrio

	void doSingleClickEvent(); // tolua_export
	void stopLongTouch(); // ends a long touch that is still held // tolua_export

	bool touchBegan(const engine::Touch& touch) override;
	void touchMoved(const engine::Touch& touch) override;
	void touchEnded(const engine::Touch& touch) override;
	void touchCancelled(const engine::Touch& touch) override;
	void exit() override;

private:
	void SetPicture(engine::Sprite* picture);
	bool IsHit(engine::Point windowPoint) const;
	engine::Node* Scroller() const;
	void HoldEnds();
	void EndLongTouch(const engine::Handler<engine::Node*>& event);
	void Animate(float scale);

	engine::RefPtr<engine::Sprite> m_picture;
	engine::Handler<engine::Node*> m_longTouch, m_longClick, m_longCancel, m_click;
	engine::Handler<engine::Node*, int, int> m_moved;
	engine::WeakPtr<engine::Node> m_scroller;
	float m_holdTime = 0.5f;
	bool m_isEnabled = true, m_hasLongTouch = true, m_isAnimated = true, m_claims = true, m_isInScroller = false;
	enum {
		kPressed,
		kLong, // held so long that it was reported
		kOver
	} m_touch = kOver; // nothing more comes of it
}; // tolua_export
