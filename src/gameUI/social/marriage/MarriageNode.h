#pragma once
#include "engine/Node.h"

// A wedding procession on the map. The character that leads it carries it along.
class MarriageNode : public engine::Node {
public:
	void updateFace(int direction); // 0 stands, else the facing + 1
};
