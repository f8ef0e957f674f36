/*
 * Makes sprites from names, files, textures or frames and hands them to the renderer as quads.
 * Whatever is given as a picture ends up as a SpriteFrame in setPicture, which notes the part of
 * the texture to show and its place in the node. Drawing combines these with the flip. A batch
 * holds one texture and passes grey on to its children.
 */
#include "engine/Sprite.h"

namespace engine {

Sprite* Sprite::create() { return Create<Sprite>(); }
Sprite* Sprite::create(const std::string& picture) { return create(findPicture(picture)); }
Sprite* Sprite::create(const std::string& file, const Rect& part) { return create(textures().load(file), part); }
Sprite* Sprite::create(SpriteFrame* frame) { return Create<Sprite>(frame); }
Sprite* Sprite::create(Texture* texture) { return create(SpriteFrame::create(texture)); }
Sprite* Sprite::create(Texture* texture, const Rect& part) { return create(SpriteFrame::create(texture, part)); }

bool Sprite::init() {
	setAnchor({0.5f, 0.5f});
	return Node::init();
}

bool Sprite::init(SpriteFrame* frame) { return init() && setPicture(frame); }

bool Sprite::setPicture(const std::string& picture) { return setPicture(findPicture(picture)); }
bool Sprite::setPicture(Texture* texture) { return setPicture(SpriteFrame::create(texture)); }
bool Sprite::setPicture(Texture* texture, const Rect& part) { return setPicture(SpriteFrame::create(texture, part)); }

bool Sprite::setPicture(SpriteFrame* frame) {
	if (!frame) return false;
	m_frame = frame;
	m_part = frame->rect();
	// The trim counts from the top, the node from the bottom: 100 high in all, 10 gone above and a
	// part of 60 give y = 100 - 10 - 60 = 30.
	m_place = Rect({frame->trimmed().x, frame->wholeSize().height - frame->trimmed().y - m_part.height}, m_part.size());
	setContentSize(frame->wholeSize());
	return true;
}

void Sprite::setTextureRect(const Rect& part) {
	m_part = part;
	m_place = Rect({}, part.size());
	setContentSize(part.size());
}

void Sprite::setFlip(bool x, bool y) {
	m_flipX = x;
	m_flipY = y;
}

Quad Sprite::quad(const Transform& world) const {
	if (!m_flipX && !m_flipY) return m_frame->quad(world, m_place, m_part, color(), opacity());
	// Mirrors within the whole size, trimmed borders included: at width 100 a part from 10 to 40
	// lands on 60 to 90.
	Transform flip{m_flipX ? -1.f : 1.f, 0, 0, m_flipY ? -1.f : 1.f, m_flipX ? size().width : 0, m_flipY ? size().height : 0};
	return m_frame->quad(world * flip, m_place, m_part, color(), opacity());
}

void Sprite::draw(Renderer& renderer, const Transform& world) {
	if (m_frame) renderer.add(quad(world), texture(), m_blend, m_shader);
}

// ---- Batch

SpriteBatch* SpriteBatch::create(const std::string& file) { return Create<SpriteBatch>(file); }

bool SpriteBatch::init(const std::string& file) {
	m_texture = textures().load(file);
	return m_texture && Node::init();
}

void SpriteBatch::insertChild(Node* child, int z, int tag) {
	Node::insertChild(child, z, tag);
	// Only grey is passed on: a child that is grey already stays so in a batch that isn't.
	if (m_grey && child) child->setGrey(true);
}

void SpriteBatch::setGrey(bool grey) {
	m_grey = grey;
	for (Node* child : children()) child->setGrey(grey);
}

}
