/*
 * Runs a countdown as an action on the label itself. ShowCountdown writes the first text and
 * starts the action only if time is left; each step then asks the deadline again instead of adding
 * up frame times, so the text can't drift from it.
 */
#include "control/kit/Countdown.h"
#include "control/text/TimerLabel.h"
#include "engine/Action.h"
#include "shell/Format.h"

using namespace engine;

namespace {

constexpr int kCountdownTag = 7301; // among a label's actions

class Countdown : public Action {
public:
	Countdown(Deadline deadline, int shown, const TimeText& text, const Callback<>& ended) : Action(0), m_deadline(deadline), m_shown(shown), m_text(text), m_ended(ended) { setTag(kCountdownTag); }

	// Writes only when the second has changed; -1 keeps the action going, and 0 ends it after the
	// text of 0 seconds and the callback.
	float advance(float) override {
		const int left = m_deadline.SecondsLeft();
		if (left != m_shown) static_cast<Label*>(target())->setText(m_text(left));
		m_shown = left;
		if (left > 0) return -1;
		m_ended();
		return 0;
	}

private:
	Deadline m_deadline;
	int m_shown;
	TimeText m_text;
	Callback<> m_ended;
};

}

std::string HoursClock(int seconds) { return CountdownText(seconds, TimerLabel::kLongClock); }
std::string MinutesClock(int seconds) { return Format("%02d:%02d", seconds / 60, seconds % 60); }

void ShowCountdown(Label* label, Deadline deadline, const TimeText& text, const Callback<>& ended) {
	StopCountdown(label);
	const int left = deadline.SecondsLeft();
	label->setText(text(left));
	if (left > 0) label->runAction(RefPtr<Action>::adopt(new Countdown(deadline, left, text, ended)));
}

void StopCountdown(Label* label) { label->stopActions(kCountdownTag); }
