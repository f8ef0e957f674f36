#pragma once
#include "control/kit/Screen.h"
#include "engine/Action.h"
#include "engine/Types.h"
#include <string>

namespace engine {
class DigitLabel;
}

// What all that moves in a battle shares.

// So many seconds at the speed that the player has chosen. A time without it is the same at every speed.
float Paced(float seconds);

// When the steps of an animation come, counted from its start. Whoever waits for one waits for its time and not for the
// pictures: a step that the animation lacks comes with its end, and the end of a missing animation at once.
struct StepTimes {
	int count = 0;
	float interval = 0;
	float End() const { return float(count) * interval; }
	float At(int step) const { return step >= 0 && step < count ? float(step + 1) * interval : End(); }
};

engine::Action* Glide(float time, engine::Point to); // slowly at first
engine::Action* Later(float time, engine::Action* action);
engine::Action* ThenRemove(engine::Action* action);

void ShakeField(engine::Node* field, float time, float strength); // in place of a shake that still runs
// From a picture of so many cells: the ten digits, and in an eleventh a sign, which is written ":". Null without the picture.
engine::DigitLabel* MakeDigits(const std::string& text, const std::string& picture, int cells);
