/*
 * Two nodes that limit where their subtree is drawn, one to a box and one to a shape. Both wrap
 * Node::visit between an opening and a closing call to the renderer, so an early return has to
 * come before the opening one.
 */
#include "engine/Clip.h"
#include "engine/draw/Renderer.h"

namespace engine {

// ---- Clip box

ClipBox* ClipBox::create(Size size) { return Create<ClipBox>(size); }

bool ClipBox::init(Size size) {
	setContentSize(size);
	return Node::init();
}

void ClipBox::visit(Renderer& renderer, const Transform& parent) {
	Rect box = (parent * toParent()).apply(clipArea());
	if (!isVisible() || renderer.isOutside(box)) return;
	renderer.pushClip(box);
	Node::visit(renderer, parent);
	renderer.popClip();
}

const Rect* ClipBox::clipBox() {
	// Kept in a member because the caller gets a pointer; the next call overwrites it.
	m_windowBox = toWindow().apply(clipArea());
	return &m_windowBox;
}

// ---- Stencil

StencilClip* StencilClip::create(Node* shape) { return Create<StencilClip>(shape); }

bool StencilClip::init(Node* shape) {
	m_shape = shape;
	return Node::init();
}

void StencilClip::setShape(Node* shape) {
	if (m_shape == shape) return;
	if (m_shape) {
		if (isRunning()) m_shape->exit();
		m_shape->cleanup();
		m_shape->retain(); // its own action may be asking
		releaseAtFrameEnd(m_shape);
	}
	// This drops the node's own reference to the old shape, which the retain above outlasts until
	// the frame ends.
	m_shape = shape;
	if (m_shape && isRunning()) m_shape->enter();
}

// The shape isn't a child, yet its actions run with this node's.
void StencilClip::enter() {
	Node::enter();
	// setShape enters a shape itself once this node runs, so the last check prevents a second
	// enter.
	if (m_shape && isRunning() && !m_shape->isRunning()) m_shape->enter();
}

void StencilClip::exit() {
	Node::exit();
	if (m_shape && m_shape->isRunning()) m_shape->exit();
}

void StencilClip::cleanup() {
	Node::cleanup();
	if (m_shape) m_shape->cleanup();
}

void StencilClip::visit(Renderer& renderer, const Transform& parent) {
	// Without a shape nothing of the subtree is drawn, rather than all of it.
	if (!isVisible() || !m_shape) return;
	renderer.beginStencil(m_shape, parent * toParent());
	Node::visit(renderer, parent);
	renderer.endStencil();
}

}
