#pragma once
#include "engine/Label.h"
#include "shell/helpers/Deadline.h"
#include <functional>
#include <string>

// How the seconds are written. CountdownText (text/TimerLabel.h) has more ways.
using TimeText = std::function<std::string(int seconds)>;
std::string HoursClock(int seconds); // "01:02:03"
std::string MinutesClock(int seconds); // "62:03"

// The label shows the time that is left, from now on and in place of the countdown before. The last text is that of 0 seconds;
// then `ended` is called, unless the deadline was over from the start. It is one of the label's actions, and stops with them.
//   ShowCountdown(leftTimeText, shop.refresh, HoursClock, {this, &ShopMysteryLayer::AskAgain});
void ShowCountdown(engine::Label* label, Deadline deadline, const TimeText& text = HoursClock, const engine::Callback<>& ended = {});
void StopCountdown(engine::Label* label); // its text stays
