#pragma once
#include "control/kit/Place.h"

class UrvaAnim;

// An action of an animation that is played once, and what waits for it. The callbacks get the animation, or nothing.
struct Once {
	int action = 0;
	float interval = 0.1f; // between its steps
	engine::Callback<engine::Node*> ended = {};
	int step = 0; // counted from 0
	engine::Callback<engine::Node*> stepped = {};
};

// An animation of base.qelp and base.ani, which removes itself after `ended`. Each callback comes exactly once, the step before
// the end, and never during this call. That holds whatever the files are: a step that the action lacks comes with its end, and
// the end of a missing action comes with the next frame. Nothing more comes once the animation has been removed.
//   PlayOnce(Root(), "UI/star", place, {0, 0.08f, {this, &StarAwardDialog::LightStar}});
UrvaAnim* PlayOnce(engine::Node* parent, const std::string& base, const Spot& spot, const Once& once = {});
// One that repeats its action 0.
UrvaAnim* AddLoop(engine::Node* parent, const std::string& base, const Spot& spot, float interval = 0.1f);
