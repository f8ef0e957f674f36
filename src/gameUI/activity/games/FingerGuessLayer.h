#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// Rock, paper, scissors.
class FingerGuessLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{65, 10};
	static FingerGuessLayer* create();
	void SetSpaicialGuessType();
	void SetNoAwardMode(bool unused);
};
