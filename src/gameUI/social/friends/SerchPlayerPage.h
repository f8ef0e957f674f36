#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"
#include <vector>

struct FriendsData;

// Finds players, or shows the blacklist.
class SerchPlayerPage : public LayerEx {
public:
	static constexpr WindowPlace kPlace{100, 100};
	static SerchPlayerPage* create();

	void LoadPlayer(const std::vector<FriendsData>& players);
};
