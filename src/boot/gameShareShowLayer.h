#pragma once
#include "control/LayerEx.h"

// Offers to share the game in a messenger or a chat app.
class gameShareShowLayer : public LayerEx {
public:
	enum Moment { kServerChosen = 4 };
	static gameShareShowLayer* create(int moment);
};
