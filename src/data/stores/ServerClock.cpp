/*
 * Keeps no running time, but the moments in milliseconds at which the server's day and the year
 * 1970 began; reading subtracts them from the present.
 */
#include "data/stores/ServerClock.h"
#include "engine/platform/Clock.h"
#include "shell/helpers/Deadline.h"
#include <cmath>

using engine::steadyMilliseconds;

constexpr int kHour = 3600, kDay = 24 * kHour;

void ServerClock::SetTimeOfDay(int64_t seconds) {
	if (seconds >= kDay) seconds %= kHour; // no hour has that number: it counts as the first
	const int64_t midnight = Deadline::Now() - seconds * 1000;
	// Rounding to whole days swallows delays of the answers: a midnight 86397 seconds after the
	// last one counts as one day, one 3 seconds after it as none.
	if (m_knowsTime) m_days += int(std::lround(double(midnight - m_midnight) / 1000 / kDay));
	m_midnight = midnight;
	m_knowsTime = true;
}

int ServerClock::TimeOfDay() const { return m_knowsTime ? int((steadyMilliseconds() - m_midnight) / 1000 % kDay) : 0; }
int ServerClock::Day() const { return m_knowsTime ? m_days + int((Deadline::Now() - m_midnight) / 1000 / kDay) : 0; }

void ServerClock::SetDate(int64_t seconds) {
	m_year1970 = Deadline::Now() - seconds * 1000;
	m_knowsDate = true;
}

int64_t ServerClock::Date() const { return m_knowsDate ? (Deadline::Now() - m_year1970) / 1000 : 0; }
