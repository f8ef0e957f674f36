#include "engine/platform/Clock.h"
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
	return std::chrono::duration_cast<std::chrono::microseconds>(std::chrono::system_clock::now().time_since_epoch()).count();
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

static CalendarTime calendarTime(const std::tm& tm) { return {tm.tm_year + 1900, tm.tm_mon + 1, tm.tm_mday, tm.tm_hour, tm.tm_min, tm.tm_sec, tm.tm_wday}; }

CalendarTime localTime(int64_t seconds) {
	std::time_t time = std::time_t(seconds);
	std::tm tm{};
	localtime_r(&time, &tm);
	return calendarTime(tm);
}

CalendarTime utcTime(int64_t seconds) {
	std::time_t time = std::time_t(seconds);
	std::tm tm{};
	gmtime_r(&time, &tm);
	return calendarTime(tm);
}

}
