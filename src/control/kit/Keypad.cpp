/*
 * Makes a keypad and gives it its callback, purpose, limit and starting number; showing it is left
 * to the caller.
 */
#include "control/kit/Keypad.h"

InputNumDialog* MakeKeypad(int purpose, int most, int start, const engine::Callback<int, int>& entered) {
	InputNumDialog* keypad = InputNumDialog::create();
	if (!keypad) return nullptr;
	keypad->SetCallFunction(entered);
	keypad->LoadData(purpose, most, start);
	return keypad;
}
