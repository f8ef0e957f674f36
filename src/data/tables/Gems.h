#pragma once
#include "data/Rules.h"

// Gems are items: 13 kinds, ten ids apart, with 9 levels each.
namespace Gems {

constexpr int kKinds = 13, kLevels = 9, kIdsOfKind = 10;
constexpr IdRange kItems{2595, 2723};

constexpr int LevelOf(int item) { return (item - kItems.first) % kIdsOfKind + 1; }
constexpr bool IsGem(int item) { return item >= kItems.first && item <= kItems.last && LevelOf(item) <= kLevels; }

}
