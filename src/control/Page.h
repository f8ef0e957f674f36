#pragma once
#include <string>

// What every page says.

void Tip(int textId); // in the middle of the screen, for two seconds
void Tip(const std::string& text);
