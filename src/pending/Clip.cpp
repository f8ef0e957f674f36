/*
 * Gives the clipping and background nodes their basic behaviour: sizes, colours and child
 * traversal work, while NineSlice and ColorLayer draw nothing themselves.
 */
#include "engine/Clip.h"
#include "engine/Layer.h"
#include "engine/NineSlice.h"
#include "engine/Pending.h"

namespace engine {

PENDING bool ClipBox::init(Size size) {
	setContentSize(size);
	return true;
}
// Children are still visited through the base class, without which they would not be drawn.
PENDING void ClipBox::visit(Renderer& renderer, const Transform& parent) { Node::visit(renderer, parent); }
PENDING const Rect* ClipBox::clipBox() {
	// Kept in a member because the caller receives a pointer; a local would be gone on return. The
	// next call overwrites it.
	m_windowBox = windowBox();
	return &m_windowBox;
}
PENDING NineSlice* NineSlice::create() { return Create<NineSlice>(); }
// Unlike the overload without arguments, this one returns null for every name.
PENDING NineSlice* NineSlice::create(const std::string&) { return nullptr; }
PENDING bool NineSlice::init() { return true; }
PENDING void NineSlice::setInsets(float, float, float, float) {}
PENDING void NineSlice::draw(Renderer&, const Transform&) {}
PENDING ColorLayer* ColorLayer::create(Color color, int opacity, Size size) { return Create<ColorLayer>(color, opacity, size); }
PENDING bool ColorLayer::init(Color color, int opacity, Size size) {
	// The base is set up first, then colour, opacity and size are applied over it.
	Layer::init();
	setColor(color);
	setOpacity(opacity);
	setContentSize(size);
	return true;
}
PENDING void ColorLayer::draw(Renderer&, const Transform&) {}

}
