#pragma once
#include <cstdint>
#include <string>

// Large numbers in ten thousands: "12 W" is 120000.
inline std::string ShortNumber(int64_t number) { return number > 10000 ? std::to_string(number / 10000) + " W" : std::to_string(number); }
