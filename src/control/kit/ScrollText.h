#pragma once
#include "control/kit/Place.h"
#include "control/lists/ObjScrollView.h"
#include "control/text/RichText.h"
#include <vector>

// Rich texts below one another in a window that scrolls. The spot is its top left corner, whatever its anchor. A style without
// a width wraps at the window's. The page gives it its priority:
//   FollowPriority(AddScrollText(this, {Str(kTextRules)}, {360, 200}, {40, 260, Anchor::kTopLeft, 2, kRulesTag}));
ObjScrollView* AddScrollText(engine::Node* parent, const std::vector<std::string>& paragraphs, engine::Size size, const Spot& spot, RichTextStyle style = {});
