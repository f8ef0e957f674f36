#pragma once
#include "engine/Node.h"
#include "engine/SpriteFrame.h"
#include "engine/draw/Shader.h"

namespace engine {

// A picture that grows in the middle and keeps its corners. Its size is free; a new picture keeps it.
class NineSlice : public Node { // tolua_export
public:
	static NineSlice* create(); // a place for an edit box // tolua_export
	static NineSlice* create(const std::string& picture); // corners are thirds of the picture // tolua_export
	static NineSlice* create(const std::string& picture, const Rect& middle); // in picture pixels from its top left; empty for thirds
	static NineSlice* create(const std::string& picture, const Rect& part, const Rect& middle); // counted inside that part
	static NineSlice* create(SpriteFrame* frame, const Rect& middle = {});
	bool init() override;
	bool init(SpriteFrame* frame, const Rect& part, const Rect& middle);

	bool setPicture(const std::string& picture); // tolua_export
	bool setPicture(SpriteFrame* frame);
	void setInsets(float left, float top, float right, float bottom);
	void setGrey(bool grey) override;
	void draw(Renderer& renderer, const Transform& world) override;

private:
	RefPtr<SpriteFrame> m_frame;
	Rect m_part; // of the whole picture
	float m_left = 0, m_top = 0, m_right = 0, m_bottom = 0;
	bool m_hasInsets = false;
	RefPtr<ShaderProgram> m_shader;
}; // tolua_export

}
