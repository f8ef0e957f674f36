#pragma once
#include "engine/Callback.h"
#include "engine/Node.h"
#include <string>

namespace engine {

class NineSlice;
class SpriteFrame;

// A button of pictures. It reports once, on release inside, with itself as the sender.
class MenuItem : public Node {
public:
	enum State { Normal,
		Selected,
		Disabled,
		kStates };

	static MenuItem* create(); // without a picture
	static MenuItem* create(const std::string& normal, const std::string& selected = "", const std::string& disabled = "");
	static MenuItem* create(Node* normal, Node* selected = nullptr, Node* disabled = nullptr);
	using Node::init;
	bool init(Node* normal, Node* selected, Node* disabled);

	void setCallback(const Callback<Node*>& callback) { m_callback = callback; }
	const Callback<Node*>& callback() const { return m_callback; }
	// Any node serves as a picture: a sprite, a nine-slice. Null removes it; without one of its own a state shows the normal picture.
	void setPicture(State state, Node* picture);
	bool setPicture(State state, const std::string& picture);
	Node* picture(State state) const { return m_pictures[state]; }
	// The size is the normal picture's until it is set apart as a larger touch area; a new normal picture sets it again.

	bool isEnabled() const { return m_enabled; }
	void setEnabled(bool enabled); // a disabled item takes no touch
	void setGrey(bool grey); // greyed, yet it still reacts
	// A press scales it to `pressed` times its resting scale, then to `after` times, each in `time`.
	void setPressAnimation(float pressed = 1.2f, float after = 1.0f, float time = 0.2f);
	void clearPressAnimation() { m_pressTime = 0; }
	bool hasPressAnimation() const { return m_pressTime > 0; }

	void activate(); // as if tapped
	void press();
	void endPress(bool tapped);
	bool isPressed() const { return m_isPressed; }

	void setOpacity(int opacity) override;
	void setColor(Color color) override;
	void draw(Renderer& renderer, const Transform& world) override;

private:
	RefPtr<Node> m_pictures[kStates];
	Callback<Node*> m_callback;
	float m_pressed = 1, m_after = 1, m_pressTime = 0, m_restScaleX = 1, m_restScaleY = 1;
	bool m_enabled = true, m_isPressed = false, m_animating = false;
};

// Holds items. It claims only touches that begin on one that is enabled and visible; all else goes on to lower handlers.
class Menu : public Node {
public:
	static Menu* create();
	bool init() override;
	MenuItem* item(int tag) const { return childByTag<MenuItem>(tag); }
	bool isEnabled() const { return m_enabled; }
	void setEnabled(bool enabled) { m_enabled = enabled; }
	MenuItem* pressedItem() const { return m_item; }

	bool touchBegan(const Touch& touch) override;
	void touchMoved(const Touch& touch) override;
	void touchEnded(const Touch& touch) override;
	void touchCancelled(const Touch& touch) override;
	void exit() override;

private:
	MenuItem* itemAt(Point windowPoint) const;
	RefPtr<MenuItem> m_item;
	bool m_enabled = true;
};

// A thumb on a track, from 0 to 1.
class Slider : public Node {
public:
	static Slider* create(const std::string& track, const std::string& progress, const std::string& thumb);
	bool init(const std::string& track, const std::string& progress, const std::string& thumb);
	float value() const { return m_value; }
	void setValue(float value);
	void setCallback(const Callback<Slider*>& changed) { m_changed = changed; }
	void setEnabled(bool enabled) { m_enabled = enabled; }
	bool isEnabled() const { return m_enabled; }

	bool touchBegan(const Touch& touch) override;
	void touchMoved(const Touch& touch) override;
	void touchEnded(const Touch& touch) override;
	void draw(Renderer& renderer, const Transform& world) override;

private:
	void follow(const Touch& touch);
	RefPtr<Node> m_track, m_progress, m_thumb;
	Callback<Slider*> m_changed;
	float m_value = 0;
	bool m_enabled = true;
};

}
