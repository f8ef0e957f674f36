#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// Asks the player to type something.
class InputMsgDialog : public LayerEx {
public:
	static constexpr WindowPlace kPlace{54, 100};
	static InputMsgDialog* create();

	void setTitle(const std::string& title, const std::string& text);
	void setMode(int mode); // what is asked for, and where it goes
};
