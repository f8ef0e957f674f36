#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"
#include <string>
#include <vector>

// Sweeping: rounds of a dungeon that the server fights by itself.
class CopySweepLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{82, 10};
	static CopySweepLayer* create();

	void SetMaxRound(int rounds, int unused); // that the player may choose
	// Both turn the window to pet dungeons.
	void updatePetSweep(int id);
	void ReLoadPetCopyInfo(const std::vector<std::string>& lines); // a line for each finished round
};
