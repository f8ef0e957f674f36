#pragma once
#include <string>

// A text in the question's box, over the game. Its buttons only close it: no NPC hears of them.
void ShowNotice(const std::string& text, int z = 100);
