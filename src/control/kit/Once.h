#pragma once
#include "control/kit/Place.h"
#include "world/UrvaAnim.h"

// An action of an animation that is played once, and what waits for it. The callbacks get the animation, or nothing.
struct Once {
	int action = 0;
	float interval = 0.1f; // between its steps
	engine::Callback<engine::Node*> ended = {};
	int step = 0; // counted from 0
	engine::Callback<engine::Node*> stepped = {};
};

// Each callback comes exactly once, the step before the end, and never during this call. That holds whatever the files are: a
// step that the action lacks comes with its end, and the end of a missing action comes with the next frame. It also holds when
// the animation is told to show something else meanwhile. Nothing more comes once the animation has been removed, or after
// the next PlayOnce or ForgetOnce.
//   PlayOnce(m_body, {kAttack, interval, {this, &Fighter::Rest}, 3, {this, &Fighter::Strike}});
void PlayOnce(UrvaAnim* animation, const Once& once);
void ForgetOnce(UrvaAnim* animation);

// An animation of base.qelp and base.ani. An effect removes itself after `ended`; a loop repeats action 0.
UrvaAnim* PlayEffect(engine::Node* parent, const std::string& base, const Spot& spot, const Once& once = {});
UrvaAnim* AddLoop(engine::Node* parent, const std::string& base, const Spot& spot, float interval = 0.1f);
