#pragma once
#include "engine/Node.h"
#include "engine/SpriteFrame.h"

namespace engine {

// A picture that grows in the middle and keeps its corners. A new picture keeps the size.
class NineSlice : public Node {
public:
	static NineSlice* create(); // empty: a place for an edit box
	static NineSlice* create(const std::string& picture); // corners are thirds of the picture
	static NineSlice* create(const std::string& picture, const Rect& middle); // in picture pixels from its top left
	static NineSlice* create(const std::string& picture, const Rect& part, const Rect& middle);
	static NineSlice* create(SpriteFrame* frame, const Rect& middle = {});
	using Node::init;
	bool init() override;
	bool init(SpriteFrame* frame, const Rect& part, const Rect& middle);

	bool setPicture(const std::string& picture);
	bool setPicture(SpriteFrame* frame);
	void setInsets(float left, float top, float right, float bottom);
	void setGrey(bool grey) { m_grey = grey; }
	void draw(Renderer& renderer, const Transform& world) override;

private:
	RefPtr<SpriteFrame> m_frame;
	Rect m_part; // of the frame, in pixels
	float m_left = 0, m_top = 0, m_right = 0, m_bottom = 0;
	bool m_grey = false;
};

}
