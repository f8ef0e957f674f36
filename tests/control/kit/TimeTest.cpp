/*
 * Checks what the kit does over time: animations that play once and countdowns. Each case steps
 * the clock by hand and reads from a recording object which callbacks have run, and in what order.
 * Callbacks may start something new or remove what called them.
 */
#include "control/kit/Countdown.h"
#include "control/kit/Once.h"
#include "tests/control/kit/KitTest.h"
#include "world/UrvaAnim.h"

using namespace engine;

static const char* const kFourSteps = "item/equipLight";

TEST_CASE_FIXTURE(KitTest, "kit: an animation played once reports its step and its end, whatever its files are") {
	// At 0.2 seconds an interval, step 1 is over after 0.5 seconds and step 3 is not. A step that
	// never comes, such as 9 of four, is still reported just before the end, so whoever waits for
	// it gets his call.
	const struct {
		const char* base;
		int action, step;
		const char* early; // after two and a half intervals
	} kCases[] = {
		{kFourSteps, 0, 1, "step "},
		{kFourSteps, 0, 3, ""},
		{kFourSteps, 0, 9, ""}, // too short
		{kFourSteps, 5, 1, "step end "}, // no such action
		{"nowhere/nothing", 0, 1, "step end "},
	};
	for (const auto& one : kCases) {
		CAPTURE(one.action);
		CAPTURE(one.step);
		ear->heard.clear();
		const RefPtr<UrvaAnim> effect = PlayOnce(page, one.base, {100, 100}, {one.action, 0.2f, {ear.get(), &Ear::End}, one.step, {ear.get(), &Ear::Step}});
		// Nothing may be called from within PlayOnce, even when there is nothing to play.
		CHECK(ear->heard == "");
		Step(0.5f);
		CHECK(ear->heard == one.early);
		Step(2);
		CHECK(ear->heard == "step end ");
		CHECK(effect->parent() == nullptr);
	}
}

TEST_CASE_FIXTURE(KitTest, "kit: an animation's end outlives another action, but not the animation") {
	const Once once{0, 0.1f, {ear.get(), &Ear::End}};
	PlayOnce(page, kFourSteps, {100, 100}, once)->PlayActionRepeat(0, 0.1f, false);
	Step(1);
	CHECK(std::exchange(ear->heard, "") == "end ");

	// Removed before its end, the animation must not report it any more.
	PlayOnce(page, kFourSteps, {100, 100}, once)->removeFromParent();
	Step(1);
	CHECK(ear->heard == "");
}

TEST_CASE_FIXTURE(KitTest, "kit: a countdown runs to its deadline and ends once") {
	Label* label = AddLabel(page, "", {100, 100});
	// Taken before the first step, so 1.1 of its 3 seconds are over when it is shown. The 1.9 left
	// are rounded up to 00:02.
	const Deadline deadline = Deadline::In(3);
	// 3661 seconds are one hour, one minute and one second.
	ShowCountdown(label, Deadline::In(3661), HoursClock, {ear.get(), &Ear::Step});
	CHECK(label->text() == "01:01:01");
	Step(1.1f);
	CHECK(label->text() == "01:01:00");

	ShowCountdown(label, deadline, MinutesClock, {ear.get(), &Ear::End}); // showing it later doesn't wind it back
	CHECK(label->text() == "00:02");
	Step(1.5f);
	CHECK(ear->heard == "");
	Step(2);
	CHECK(label->text() == "00:00");
	CHECK(ear->heard == "end ");

	// An end that asks the server again mustn't loop on an answer of 0 seconds.
	ShowCountdown(label, Deadline::In(0), MinutesClock, {ear.get(), &Ear::End});
	// A deadline that is already over when shown doesn't call its end, so the earlier "end " stays
	// the only one.
	Step(1);
	CHECK(ear->heard == "end ");
}

TEST_CASE_FIXTURE(KitTest, "kit: a countdown's end may start the next one, or close its window") {
	struct Owner : Ref {
		// Called from the end of the first countdown on the same label, so the new one must
		// survive the finishing of the old.
		void Again() { ShowCountdown(label, Deadline::In(1), MinutesClock, {this, &Owner::Close}); }
		void Close() { RemoveWindow<Bench>(); }
		Label* label = nullptr;
	};
	const auto owner = RefPtr<Owner>::adopt(new Owner);
	owner->label = AddLabel(page, "", {100, 100});
	ShowCountdown(owner->label, Deadline::In(1), MinutesClock, {owner.get(), &Owner::Again});
	Step(1.5f);
	CHECK(owner->label->text() == "00:01");
	Step(1);
	CHECK_FALSE(IsWindowOpen<Bench>());
}
