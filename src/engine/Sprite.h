#pragma once
#include "engine/Node.h"
#include "engine/Renderer.h"
#include "engine/SpriteFrame.h"

namespace engine {

class ShaderProgram;

// A node that shows a picture. Replacing the picture keeps place, scale and children; the size follows.
// A missing picture gives null from create, and changes nothing in setPicture.
class Sprite : public Node {
public:
	static Sprite* create(); // empty
	static Sprite* create(const std::string& picture); // see findPicture
	static Sprite* create(const std::string& file, const Rect& part);
	static Sprite* create(SpriteFrame* frame);
	static Sprite* create(Texture* texture);
	static Sprite* create(Texture* texture, const Rect& part);
	using Node::init;
	bool init() override;
	bool init(SpriteFrame* frame);

	bool setPicture(const std::string& picture);
	bool setPicture(SpriteFrame* frame);
	bool setPicture(Texture* texture, const Rect& part);
	bool hasPicture() const { return m_frame; }
	SpriteFrame* frame() const { return m_frame; }
	Texture* texture() const;
	// In pixels from the picture's top left, y down. Cutting it keeps origin and height of a bar; the content size follows.
	const Rect& textureRect() const { return m_part; }
	void setTextureRect(const Rect& part);

	void setFlip(bool x, bool y);
	bool flipX() const { return m_flipX; }
	bool flipY() const { return m_flipY; }
	void setGrey(bool grey);
	bool isGrey() const;
	void setShader(ShaderProgram* shader);
	ShaderProgram* shader() const { return m_shader; }
	void setBlend(Blend blend) { m_blend = blend; }
	Blend blend() const { return m_blend; }
	void draw(Renderer& renderer, const Transform& world) override;

private:
	RefPtr<SpriteFrame> m_frame;
	RefPtr<ShaderProgram> m_shader;
	Rect m_part;
	Blend m_blend;
	bool m_flipX = false, m_flipY = false;
};

// Many sprites of one picture (snow).
class SpriteBatch : public Node {
public:
	static SpriteBatch* create(const std::string& file, int expected);
	bool init(const std::string& file, int expected);
	Texture* texture() const { return m_texture; }
	void setGrey(bool grey);

private:
	RefPtr<Texture> m_texture;
};

// Greys a node's own picture, whatever kind it is.
void setGrey(Node* node, bool grey);

}
