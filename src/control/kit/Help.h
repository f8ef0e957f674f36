#pragma once
#include "engine/Node.h"
#include <initializer_list>

// The boxes behind a page's question mark, over the page's window (Popup.h). Titles and texts are text ids.

constexpr int kTextHelp = 26939; // the usual title

void ShowHelp(engine::Node* page, int title, int text, engine::Point at = {260, 150}); // a short plain text
void ShowRules(engine::Node* page, int title, int text, engine::Point at = {260, 150}); // a long rich one, which scrolls on paper
void ShowHelpLines(engine::Node* page, int title, std::initializer_list<int> lines); // rich lines, and OK
