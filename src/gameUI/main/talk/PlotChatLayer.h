#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

struct NpcChatData;

// What is said in a story, line by line.
class PlotChatLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{37, 111};
	static PlotChatLayer* create();

	void LoadData(const NpcChatData& line); // one more
};
