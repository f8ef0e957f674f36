#pragma once
#include "engine/Node.h"
#include "engine/SpriteFrame.h"
#include "engine/draw/Shader.h"

namespace engine {

// A node that shows a picture. Replacing the picture keeps place, scale and children; the size follows.
// A missing picture gives null from create, and changes nothing in setPicture.
class Sprite : public Node { // tolua_export
public:
	static Sprite* create(); // empty // tolua_export
	static Sprite* create(const std::string& picture); // see findPicture // tolua_export
	static Sprite* create(const std::string& file, const Rect& part);
	static Sprite* create(SpriteFrame* frame);
	static Sprite* create(Texture* texture);
	static Sprite* create(Texture* texture, const Rect& part);
	bool init() override;
	bool init(SpriteFrame* frame);

	bool setPicture(const std::string& picture); // tolua_export
	bool setPicture(SpriteFrame* frame);
	bool setPicture(Texture* texture);
	bool setPicture(Texture* texture, const Rect& part);
	bool hasPicture() const { return m_frame; }
	SpriteFrame* frame() const { return m_frame; }
	Texture* texture() const { return m_frame ? m_frame->texture() : nullptr; }
	// In pixels from the texture's top left, y down. Cutting it keeps origin and height of a bar; the content size follows.
	const Rect& textureRect() const { return m_part; }
	void setTextureRect(const Rect& part);

	void setFlip(bool x, bool y); // tolua_export
	bool flipX() const { return m_flipX; }
	bool flipY() const { return m_flipY; }
	void setGrey(bool grey) override { m_shader = ShaderProgram::find(grey ? "ShaderPositionTextureGray" : "ShaderPositionTextureColor"); }
	void setShader(ShaderProgram* shader) { m_shader = shader; }
	ShaderProgram* shader() const { return m_shader; }
	void setBlend(Blend blend) { m_blend = blend; }
	Blend blend() const { return m_blend; }
	Quad quad(const Transform& world) const; // as it is drawn
	void draw(Renderer& renderer, const Transform& world) override;

private:
	RefPtr<SpriteFrame> m_frame;
	RefPtr<ShaderProgram> m_shader;
	Rect m_part, m_place; // where that part is drawn
	Blend m_blend;
	bool m_flipX = false, m_flipY = false;
}; // tolua_export

// Many sprites of one picture (snow).
class SpriteBatch : public Node {
public:
	static SpriteBatch* create(const std::string& file);
	using Node::init;
	bool init(const std::string& file);
	Texture* texture() const { return m_texture; }
	void insertChild(Node* child, int z, int tag) override;
	void setGrey(bool grey) override; // all of them, also those to come

private:
	RefPtr<Texture> m_texture;
	bool m_grey = false;
};

}
