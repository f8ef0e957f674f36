#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// What an NPC says. There is one at a time: RemoveWindow<NPCChatBaseDialog>() closes whichever it is.
class NPCChatBaseDialog : public LayerEx {
public:
	static constexpr WindowPlace kPlace{9, 20};
};
