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
