#pragma once
#include "engine/Node.h"

// Darkens the window but for a hole. It takes no touches.
class Spotlight : public engine::Node {
public:
	static Spotlight* create(const engine::Rect& hole, int opacity);
	using Node::init;
	bool init(const engine::Rect& hole, int opacity);
};
