#pragma once
#include "engine/Node.h"
#include "engine/draw/Renderer.h"

namespace engine {

// A node as large as the window, placed by its lower left corner.
class Layer : public Node { // tolua_export
public:
	static Layer* create(); // tolua_export
	bool init() override;
	void exit() override;
	void enter() override;

	// The newest layer on stage that switched the back key on is asked first. False lets the press go on to the next.
	virtual bool keyBackClicked() { return false; }
	void setBackKeyEnabled(bool enabled);

private:
	bool m_backKey = false;
}; // tolua_export

// The root of what is on stage.
class Scene : public Node {
public:
	static Scene* create();
	bool init() override;
};

// A filled rectangle, by default as large as the window.
class ColorLayer : public Layer { // tolua_export
public:
	static ColorLayer* create(Color color, int opacity); // tolua_export
	static ColorLayer* create(Color color, int opacity, Size size); // tolua_export
	using Layer::init;
	bool init(Color color, int opacity, Size size);
	void setBlend(Blend blend) { m_blend = blend; }
	Blend blend() const { return m_blend; }
	void draw(Renderer& renderer, const Transform& world) override;

private:
	Blend m_blend;
}; // tolua_export

}
