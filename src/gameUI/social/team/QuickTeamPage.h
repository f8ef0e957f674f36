#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// Finds a team.
class QuickTeamPage : public LayerEx {
public:
	static constexpr int kTag = 10; // in the team window, as the other pages
	static QuickTeamPage* create();
	void RadioCallBack(int tab);
};
