#pragma once
#include "engine/Node.h"

// Where a panel on the map is, in its page's points. Its layout's root may be as large as the screen: the panel is its largest picture.
engine::Rect GroundOf(const engine::Node* root);
