#pragma once
#include "control/dialogs/InputNumDialog.h"

// A keypad that is ready to be shown, or null without its layout. `entered` gets the purpose and the number.
//   if (Node* keypad = MakeKeypad(InputNumDialog::kUse, count, 0, {this, &Page::Use})) ShowPopup(this, keypad, kKeypadPlace);
InputNumDialog* MakeKeypad(int purpose, int most, int start, const engine::Callback<int, int>& entered);
