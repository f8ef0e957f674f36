#pragma once
#include "engine/Types.h"

// The colours that the hero's windows share.
namespace HeroStyle {
constexpr engine::Color kGood{10, 146, 0}; // on paper: what is gained, reached or enough
constexpr engine::Color kNotYet{119, 118, 118};
constexpr engine::Color kName{241, 130, 0};
constexpr engine::Color kPale{248, 232, 207}; // on dark panels
constexpr engine::Color kPaleNote{249, 234, 213};
constexpr engine::Color kGold{255, 204, 51};
constexpr engine::Color kBright{41, 247, 0};
}
