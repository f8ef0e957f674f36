/*
 * Writes a count of seconds in one of several forms and counts it down. StartTiming fixes the
 * moment of the end, UpdateTime works out from the clock what is left, and Show writes it and
 * reports the end. As nothing is summed up from tick to tick, late or missed ticks don't make the
 * count drift. RestTime stops the count, so StartTiming has to follow if it shall run on.
 */
#include "control/text/TimerLabel.h"
#include "control/Style.h"
#include "control/text/EffectStrokeLabel.h"
#include "data/Rules.h"
#include "data/Texts.h"
#include "engine/Label.h"
#include "engine/platform/Clock.h"
#include "shell/helpers/Deadline.h"
#include <algorithm>

using namespace engine;

constexpr int kMinute = 60, kHour = 3600, kDay = 86400;
enum {
	kTextWithDays = 28214, // four numbers
	kTextWithoutDays = 28215, // three
};

std::string CountdownText(int seconds, int displayType) {
	// 3725 seconds give 1 hour, 62 % 60 = 2 minutes and 5 seconds.
	const int hours = seconds / kHour, minutes = seconds / kMinute % 60, rest = seconds % 60;
	switch (displayType) {
	case TimerLabel::kSeconds: return Format("%d", seconds);
	case TimerLabel::kUnits:
		if (hours > 0) return Format("%d%s%d%s", hours, Str(kTextHours), minutes, Str(kTextMinutes));
		return Format("%d%s%d%s", minutes, Str(kTextMinutes), rest, Str(kTextSeconds));
	case TimerLabel::kMinutes:
		// Exactly one day is still written in minutes, as 1440:00.
		if (seconds > kDay) return "> 1day";
		return Format("%02d:%02d", seconds / kMinute, rest);
	case TimerLabel::kDays:
		if (seconds >= kDay) return Str(kTextWithDays, seconds / kDay, seconds % kDay / kHour, minutes, rest);
		return Str(kTextWithoutDays, hours, minutes, rest);
	case TimerLabel::kLongClock: break;
	default:
		// From one hour on this falls through to the form with hours below.
		if (hours == 0) return Format("%02d:%02d", minutes, rest);
	}
	return Format("%02d:%02d:%02d", hours, minutes, rest);
}

TimerLabel* TimerLabel::CreateTimer(float seconds, int displayType, int fontSize, Color color, float strokeWidth) {
	return Create<TimerLabel>(seconds, displayType, fontSize, color, strokeWidth);
}

bool TimerLabel::init(float seconds, int displayType, int fontSize, Color color, float strokeWidth) {
	if (!Node::init()) return false;
	m_seconds = Truncate(seconds); // the largest int is larger as a float
	m_displayType = displayType;
	const std::string text = CountdownText(m_seconds, displayType);
	// Either the outlined or the plain text is made, not both; the other pointer stays null, which
	// later methods test.
	if (strokeWidth > 0) {
		m_outlined = CEffectStrokeLabel::create(text, GetGlobalFontName(), fontSize, strokeWidth, color, Style::kBlack);
		m_outlined->setAnchor({0.5f, 0.5f});
		addChild(m_outlined);
		return true;
	}
	m_plain = Label::create(text, GetGlobalFontName(), float(fontSize));
	m_plain->setColor(color);
	addChild(m_plain);
	if (displayType == kRedOrGreen) ShowRedOrGreen();
	return true;
}

void TimerLabel::ShowRedOrGreen() {
	// Replaces the text whatever the display type is, and needs the plain label.
	m_plain->setText(CountdownText(m_seconds, kLongClock));
	m_plain->setColor(m_seconds < kDay ? Style::kRed : Style::kLink);
}

void TimerLabel::StartTiming(int tag, float interval) {
	m_tag = tag;
	// At least one millisecond, because UpdateTime divides by it.
	m_interval = std::max<int64_t>(1, int64_t(double(interval) * 1000));
	m_isStopped = false;
	// A count of 0 still runs for one interval before it ends.
	m_end = Deadline::Now() + std::max(1, m_seconds) * m_interval;
	schedule(&TimerLabel::UpdateTime);
}

void TimerLabel::RestTime(int seconds, int displayType) {
	m_displayType = displayType;
	m_isStopped = true;
	unschedule(&TimerLabel::UpdateTime);
	Show(seconds);
}

void TimerLabel::UpdateTime() {
	// Rounds up, so a second stays until its interval is over: 2500 ms left at 1000 ms each show
	// 3.
	const int64_t left = std::max<int64_t>(0, (m_end - steadyMilliseconds() + m_interval - 1) / m_interval);
	// 0 passes even if 0 is shown already; otherwise a count started at 0 would not report its
	// end.
	if (left < m_seconds || left == 0) Show(int(left));
}

void TimerLabel::Show(int seconds) {
	m_seconds = seconds;
	// The state is settled before the report, so a callback may start the timer anew or set
	// another rest time; the text below is then written from what it left.
	if (m_seconds < 1) {
		unschedule(&TimerLabel::UpdateTime);
		m_isStopped = true;
		m_seconds = 0;
		m_ended(m_displayType, m_tag);
	}
	const std::string text = CountdownText(m_seconds, m_displayType);
	// Suffix and red or green are for the plain text only.
	if (m_outlined) return m_outlined->setText(text);
	m_plain->setText(text);
	if (m_isRedOrGreen) ShowRedOrGreen();
	// Comes last, since ShowRedOrGreen writes the whole text anew.
	if (!m_suffix.empty()) m_plain->setText(m_plain->text() + m_suffix);
}

void TimerLabel::SetColor(Color color) {
	if (m_plain) m_plain->setColor(color);
	if (m_outlined) m_outlined->setTextColor(color);
}

void TimerLabel::SetStrokeWidth(float width) {
	if (m_outlined) m_outlined->setStroke(width, Style::kBlack);
}
