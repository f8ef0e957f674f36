#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// A game that the hub leads to. When the player leaves it, the hub's list is asked for again: his plays have changed it.
class DailyGame : public LayerEx {
protected:
	void CloseWindow() override;
	void Finish(); // the same by itself, without a sound
};
