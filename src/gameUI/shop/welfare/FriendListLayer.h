#pragma once
#include "control/LayerEx.h"

// The player's friends in a popup of 260 x 400, only to look at. Nothing in the game opens it.
class FriendListLayer : public LayerEx {
public:
	static constexpr int kListTag = 111;
	static FriendListLayer* create();

	void loadData();
};
