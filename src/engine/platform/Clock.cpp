#include "engine/platform/Clock.h"
#include <chrono>
#include <ctime>

namespace engine {

static std::function<int64_t()>& replaced() {
	static std::function<int64_t()> clock;
	return clock;
}

int64_t wallMicroseconds() {
	if (replaced()) return replaced()();
	return std::chrono::duration_cast<std::chrono::microseconds>(std::chrono::system_clock::now().time_since_epoch()).count();
}

void setWallClock(std::function<int64_t()> microseconds) { replaced() = std::move(microseconds); }

int64_t steadyMilliseconds() {
	if (replaced()) return replaced()() / 1000;
	return std::chrono::duration_cast<std::chrono::milliseconds>(std::chrono::steady_clock::now().time_since_epoch()).count();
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
