#pragma once
#include "engine/Node.h"
#include <string>

// A text in the question's box, over the game. Its buttons only close it: no NPC hears of them.
void ShowNotice(const std::string& text, int z = 100);

// A question that can't be put off: it has no close button, and is asked before all windows.
void AskYesOrNo(const std::string& text, const engine::Callback<engine::Node*>& yes, const engine::Callback<engine::Node*>& no = {});
