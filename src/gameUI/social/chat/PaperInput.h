#pragma once
#include "control/kit/Place.h"
#include "control/text/InputBox.h"

// For a box on the light paper of the social windows, where white can't be read. With `isEchoed` a label of the page shows its
// text in its place.
engine::EditBox* WriteInInk(engine::EditBox* box, bool isEchoed = false);
// Such a box, at any place of a layout.
engine::EditBox* AddPaperInput(engine::Node* parent, const engine::WeakPtr<engine::EditBoxDelegate>& page, const InputLook& look, const Spot& spot, bool isEchoed = false);

// What was typed, as others may read it: without forbidden words, and with so many characters at most (0: all).
std::string Filtered(std::string text, int most = 0);
