#pragma once
#include "control/kit/Place.h"
#include "shell/helpers/Deadline.h"

class TimerLabel;

// What draws the eye to a button. A mark that is there already stays as it is, so these can be called with every refresh.

constexpr int kMarkTag = 666; // a button has a dot or a light, under this tag

void ShowDot(engine::Node* button, bool on); // red, at its upper right
void ShowDot(engine::Node* parent, bool on, const Spot& spot); // elsewhere, under the spot's tag
void ShowLight(engine::Node* button, bool on); // flows around it

struct TimerLook {
	int size = Style::kTextSize;
	engine::Color color = Style::kYellow;
	float outline = 2;
};

// A running countdown, in place of the one with the spot's tag. `ended` gets the display type (text/TimerLabel.h) and that tag.
//   AddTimer(button, shop.refresh, TimerLabel::kClock, {Middle(button), Anchor::kCentre, 10, kTimerTag}, {this, &Page::AskAgain});
TimerLabel* AddTimer(engine::Node* parent, Deadline end, int displayType, const Spot& spot, const engine::Callback<int, int>& ended, const TimerLook& look = {});
