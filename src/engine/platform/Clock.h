#pragma once
#include <cstdint>
#include <functional>

namespace engine {

// The wall clock. Everything asks it here, so that a test can put its own in place; an empty function restores the real one.
int64_t wallMicroseconds(); // since 1970
inline int64_t wallMilliseconds() { return wallMicroseconds() / 1000; }
inline int64_t wallSeconds() { return wallMicroseconds() / 1000000; }
void setWallClock(std::function<int64_t()> microseconds);

// For intervals (tap lock, hold time): never goes back. Follows a replaced wall clock.
int64_t steadyMilliseconds();

struct CalendarTime {
	int year = 1970, month = 1, day = 1, hour = 0, minute = 0, second = 0;
	int weekday = 4; // 0 is Sunday
};
CalendarTime localTime(int64_t seconds);
CalendarTime utcTime(int64_t seconds);

}
