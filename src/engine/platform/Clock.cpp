#include "engine/platform/Clock.h"
#include <algorithm>
#include <chrono>
#include <ctime>

namespace engine {

namespace {

struct Clocks {
	std::function<int64_t()> wall, steady;
};

Clocks& replaced() {
	static Clocks clocks;
	return clocks;
}

}

int64_t wallMicroseconds() {
	if (replaced().wall) return replaced().wall();
	const int64_t now = std::chrono::duration_cast<std::chrono::microseconds>(std::chrono::system_clock::now().time_since_epoch()).count();
	return now >= 0 ? now : now + (int64_t(1) << 32) * 1000000; // a time_t of 32 bits wraps in 2038
}

int64_t steadyMilliseconds() {
	if (replaced().steady) return replaced().steady() / 1000;
	std::timespec now{};
	clock_gettime(CLOCK_BOOTTIME, &now); // std::chrono::steady_clock stands still while the phone sleeps
	return int64_t(now.tv_sec) * 1000 + now.tv_nsec / 1000000;
}

void setWallClock(std::function<int64_t()> wall, std::function<int64_t()> steady) {
	if (!steady) steady = wall;
	replaced() = {std::move(wall), std::move(steady)};
}

// Until 2100 the calendar repeats every 28 years. So what a time_t of 32 bits can't hold is asked for some such cycles earlier.
static CalendarTime calendarTime(int64_t seconds, std::tm* (*convert)(const std::time_t*, std::tm*)) {
	constexpr int64_t kCycle = (28 * 365 + 7) * 86400;
	seconds = std::clamp<int64_t>(seconds, 0, UINT32_MAX); // what servers can say
	const int64_t cycles = seconds > INT32_MAX ? (seconds - INT32_MAX) / kCycle + 1 : 0;
	const std::time_t time = std::time_t(seconds - cycles * kCycle);
	std::tm tm{};
	convert(&time, &tm);
	return {tm.tm_year + 1900 + int(cycles) * 28, tm.tm_mon + 1, tm.tm_mday, tm.tm_hour, tm.tm_min, tm.tm_sec, tm.tm_wday};
}

CalendarTime localTime(int64_t seconds) { return calendarTime(seconds, localtime_r); }
CalendarTime utcTime(int64_t seconds) { return calendarTime(seconds, gmtime_r); }

}
