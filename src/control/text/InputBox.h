#pragma once
#include "engine/EditBox.h"

// A line that the player types into, as most pages have it: white, in the game's font, without suggestions of the keyboard.
// LayerEx::AddInput puts one on a page.
struct InputLook {
	int placeholder; // text id; 0: none
	int maxLength = 0; // characters; 0: no limit
	bool isSecret = false; // shown as dots
	engine::Size size{220, 40};
	float fontSize = 20;
};
engine::EditBox* MakeInput(const InputLook& look, const engine::WeakPtr<engine::EditBoxDelegate>& page);
