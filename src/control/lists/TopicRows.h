#pragma once
#include "control/lists/ObjScrollView.h"

// A column of large titles, of which one is chosen: the help's and the notice board's.
ObjScrollCell* AddTopicRow(ObjScrollView* list, const std::string& title);
void MarkTopicRow(ObjScrollView* list, int chosen);
