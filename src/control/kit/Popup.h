#pragma once
#include "engine/Node.h"

// Shows a popup over the window that `opener` (a page, a row, a button) belongs to. It is drawn above that window's pages, is
// asked before their buttons and lists, and closes with the window. `at` is a point of the centred 960 x 640 design.
void ShowPopup(engine::Node* opener, engine::Node* popup, engine::Point at);
void ShowPopup(engine::Node* opener, engine::Node* popup); // one that places itself on the screen
