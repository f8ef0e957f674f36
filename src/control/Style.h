#pragma once
#include "engine/Types.h"

// The looks and sounds that the whole game shares. What a single window needs stands in that window.
namespace Style {

constexpr float kDesignWidth = 960, kDesignHeight = 640;

constexpr engine::Color kText{116, 59, 21};
constexpr engine::Color kWhite{255, 255, 255};
constexpr engine::Color kBlack{0, 0, 0};
constexpr engine::Color kRed{255, 0, 0};
constexpr engine::Color kGreen{0, 255, 0};
constexpr engine::Color kLink{0, 255, 14};
constexpr engine::Color kViolet{91, 0, 241}; // titles on paper

// On paper.
constexpr engine::Color kDarkGreen{10, 146, 0}; // what is gained, reached or enough
constexpr engine::Color kBlue{0, 97, 171};
constexpr engine::Color kOrange{241, 130, 0};
constexpr engine::Color kOchre{220, 171, 0};
constexpr engine::Color kGrey{119, 118, 118}; // not yet, or no more
constexpr engine::Color kDarkGrey{100, 100, 100}; // also the tint of what is locked

// On dark panels and on the map.
constexpr engine::Color kPale{248, 232, 207}; // titles and captions
constexpr engine::Color kCream{249, 234, 213}; // texts
constexpr engine::Color kYellow{255, 255, 0};
constexpr engine::Color kGold{255, 204, 51};
constexpr engine::Color kBrightGreen{41, 247, 0};
constexpr engine::Color kCyan{0, 195, 212};

constexpr int kTitleSize = 24;
constexpr int kTextSize = 20;
constexpr int kSmallSize = 18;

constexpr int kDimming = 200; // opacity of what darkens the screen below a window

enum Sound {
	kSoundClick = 27,
	kSoundClose = 35,
	kSoundTab = 41,
};

}
