#pragma once
#include "engine/Node.h"
#include "engine/script/Handler.h"
#include <string>

namespace engine {

constexpr int kMenuPriority = -128; // of touches; input boxes and tables have it too

class Sprite;

// A button of pictures. It reports once, on release inside, with itself as the sender.
class MenuItem : public Node { // tolua_export
public:
	enum State {
		Normal,
		Selected,
		Disabled,
		kStates
	};

	static MenuItem* create(); // without a picture // tolua_export
	static MenuItem* create(const std::string& normal, const std::string& selected = "", const std::string& disabled = ""); // null without the normal one // tolua_export
	static MenuItem* create(Node* normal, Node* selected = nullptr, Node* disabled = nullptr); // tolua_export
	bool init() override { return init(nullptr, nullptr, nullptr); }
	bool init(Node* normal, Node* selected, Node* disabled);

	void setCallback(const Callback<Node*>& callback) { m_tapped = callback; }
	const Callback<Node*>& callback() const { return m_tapped.callback; }
	void setScriptCallback(const ScriptHandler& callback) { m_tapped = callback; } // tolua_export
	// Any node serves as a picture: a sprite, a nine-slice. Null removes it; without one of its own a state shows the normal picture.
	// The item is as large as its normal picture until setContentSize makes it a larger touch area; a new normal picture sets it again.
	void setPicture(State state, Node* picture);
	bool setPicture(State state, const std::string& picture); // false when missing, and then nothing changes
	Node* picture(State state) const { return m_pictures[state]; }

	bool isEnabled() const { return m_enabled; } // tolua_export
	void setEnabled(bool enabled) { m_enabled = enabled; } // a disabled item takes no touch // tolua_export
	void setGrey(bool grey) override; // its pictures; it still reacts
	// A press shows it `pressed` times as large as it is, then `after` times, each in `time`. Its own scale stays what it is.
	void setPressAnimation(float pressed = 1.2f, float after = 1.0f, float time = 0.2f);
	void clearPressAnimation() { setPressAnimation(1, 1, 0); }
	bool hasPressAnimation() const { return m_pressTime > 0; }
	float pressScale() const { return m_pressScale; } // at this moment

	void activate(); // as if tapped // tolua_export
	void press();
	void endPress(bool tapped);
	bool isPressed() const { return m_isPressed; }

	void setOpacity(int opacity) override;
	void setColor(Color color) override;
	void exit() override;
	void visit(Renderer& renderer, const Transform& parent) override;
	void draw(Renderer& renderer, const Transform& world) override;

private:
	friend class Menu;
	void animatePress(float dt);

	RefPtr<Node> m_pictures[kStates];
	Handler<Node*> m_tapped;
	float m_pressed = 1, m_after = 1, m_pressTime = 0;
	float m_pressScale = 1, m_pressScaleBefore = 1, m_sincePress = 0;
	bool m_enabled = true, m_isPressed = false;
	bool m_isBeingDrawn = false; // it may stand in its own picture
}; // tolua_export

// Holds items. It claims only touches that begin on one that is enabled and visible; all else goes on to lower handlers.
class Menu : public Node { // tolua_export
public:
	static Menu* create(); // tolua_export
	bool init() override;
	MenuItem* item(int tag) const { return childByTag<MenuItem>(tag); } // tolua_export
	bool isEnabled() const { return m_enabled; }
	void setEnabled(bool enabled) { m_enabled = enabled; }
	MenuItem* pressedItem() const { return m_item; }

	bool touchBegan(const Touch& touch) override;
	void touchMoved(const Touch& touch) override;
	void touchEnded(const Touch& touch) override;
	void touchCancelled(const Touch& touch) override;
	void exit() override;

private:
	friend class MenuItem;
	MenuItem* itemAt(Point windowPoint) const; // the topmost that takes touches
	RefPtr<MenuItem> m_item; // the pressed one; it shows that only while the finger is on it
	bool m_enabled = true;
}; // tolua_export

// A thumb on a track, from 0 to 1.
class Slider : public Node {
public:
	static Slider* create(const std::string& track, const std::string& progress, const std::string& thumb); // null when a picture is missing
	using Node::init;
	bool init(const std::string& track, const std::string& progress, const std::string& thumb);
	float value() const { return m_value; }
	void setValue(float value); // calls nobody
	void setCallback(const Callback<Slider*>& changed) { m_changed = changed; }
	void setEnabled(bool enabled) { m_enabled = enabled; }
	bool isEnabled() const { return m_enabled; }

	bool touchBegan(const Touch& touch) override;
	void touchMoved(const Touch& touch) override;
	void draw(Renderer& renderer, const Transform& world) override;

private:
	void follow(const Touch& touch);
	RefPtr<Sprite> m_track, m_progress, m_thumb;
	Rect m_wholeProgress;
	Callback<Slider*> m_changed;
	float m_value = 0;
	bool m_enabled = true;
};

}
