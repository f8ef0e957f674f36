#pragma once
#include "data/Texts.h"
#include <algorithm>
#include <cstdint>

// How long an event still runs. A begun minute doesn't count.
inline std::string DaysHoursMinutes(int64_t seconds) {
	constexpr int kTextDaysHoursMinutes = 26911;
	constexpr int kHour = 60, kDay = 24 * kHour;
	const int minutes = int(std::max<int64_t>(seconds, 0) / 60);
	return Str(kTextDaysHoursMinutes, minutes / kDay, minutes % kDay / kHour, minutes % kHour);
}
