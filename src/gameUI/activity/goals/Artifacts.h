#pragma once
#include "control/Style.h"
#include "data/records/ShenQi.h"
#include "engine/Types.h"
#include <vector>

// What the windows of artifacts and stage goals share. The records are the store's, and a reply may replace them: don't keep them.
namespace Artifacts {
constexpr int kOpen = 3; // only the first ones can be looked at
constexpr int kTextNotOpen = 21005;
constexpr engine::Color kReachedColor = Style::kDarkGreen;

std::vector<UnitTarget*> All();
UnitTarget* At(int index); // null
std::string Icon(int index);
}
