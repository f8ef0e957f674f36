/*
 * A layer that fills its content box with one colour at its own opacity; when no size is given it
 * takes the director's window size as it is at creation.
 */
#include "engine/Director.h"
#include "engine/Layer.h"

namespace engine {

ColorLayer* ColorLayer::create(Color color, int opacity) { return create(color, opacity, director().windowSize()); }
ColorLayer* ColorLayer::create(Color color, int opacity, Size size) { return Create<ColorLayer>(color, opacity, size); }

bool ColorLayer::init(Color color, int opacity, Size size) {
	if (!Layer::init()) return false;
	setColor(color);
	setOpacity(opacity);
	setContentSize(size);
	return true;
}

void ColorLayer::draw(Renderer& renderer, const Transform& world) { renderer.addRect(world, Rect({}, size()), {}, nullptr, color(), opacity(), m_blend); }

}
