#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// The overview of the scene's map.
class CurrentMapLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{45, 10};
	static CurrentMapLayer* create();

	void UpdateHeroPos(engine::Point cell); // moves the player's dot
	void DisableWorldMap(); // its button 101 takes the picture "uis_btn_ysmall_nor.qelp" and no touch
};
