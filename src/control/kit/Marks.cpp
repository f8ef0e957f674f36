/*
 * Puts a dot, a light or a countdown on a node as a child, and finds it again by its tag. The dot
 * and the light keep a mark that they find, while a timer is made anew at each call.
 */
#include "control/kit/Marks.h"
#include "control/kit/Once.h"
#include "control/text/TimerLabel.h"
#include "engine/Sprite.h"
#include "world/UrvaAnim.h"

using namespace engine;

constexpr float kLightHeight = 75; // of the button that the animation is drawn for

void ShowDot(Node* button, bool on) {
	const Size size = button->size();
	// A button of 120 by 50 gets it at 100, 40.
	ShowDot(button, on, {size.width / 1.2f, size.height / 1.25f, Anchor::kCentre, 1, kMarkTag});
}

void ShowDot(Node* parent, bool on, const Spot& spot) {
	if (!on) return parent->removeChildByTag(spot.tag);
	if (!parent->childByTag<Sprite>(spot.tag)) AddPicture(parent, "yuandian_1.qelp", spot);
}

void ShowLight(Node* button, bool on) {
	if (!on) return button->removeChildByTag(kMarkTag);
	if (button->childByTag<UrvaAnim>(kMarkTag)) return;
	// A button 150 high gets the animation at scale 2, one of 75 at scale 1.
	AddLoop(button, "UI/liuguang", {Middle(button), Anchor::kCentre, 5, kMarkTag}, 0.3f)->setScale(button->size().height / kLightHeight);
}

TimerLabel* AddTimer(Node* parent, Deadline end, int displayType, const Spot& spot, const Callback<int, int>& ended, const TimerLook& look) {
	TimerLabel* timer = Put(parent, TimerLabel::CreateTimer(float(end.SecondsLeft()), displayType, look.size, look.color, look.outline), spot);
	timer->SetCallBack(ended);
	timer->StartTiming(spot.tag, 1);
	return timer;
}
