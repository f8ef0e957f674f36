#pragma once
#include "engine/Node.h"

// A number as pictures.
class ImageNumConsole : public engine::Node {
public:
	static ImageNumConsole* createWithNumber(int value, int type, float scale);
};
