#pragma once
#include <cstdint>
#include <functional>

namespace engine {

// Everything asks for the time here, so that a test can put its own in place.

// The wall clock, which its owner may set.
int64_t wallMicroseconds(); // since 1970
inline int64_t wallSeconds() { return wallMicroseconds() / 1000000; }

// For intervals, from a double tap to a day: nobody can set it, and it runs on while the phone sleeps.
int64_t steadyMilliseconds();

// Both in microseconds; the steady one follows the wall clock unless it is given. An empty function restores the real ones.
void setWallClock(std::function<int64_t()> wall, std::function<int64_t()> steady = {});

struct CalendarTime {
	int year = 1970, month = 1, day = 1, hour = 0, minute = 0, second = 0;
	int weekday = 4; // 0 is Sunday
};
CalendarTime localTime(int64_t seconds);
CalendarTime utcTime(int64_t seconds);

}
