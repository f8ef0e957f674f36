#pragma once
#include <cstdint>

// What the server's clock says. It runs on between the answers that set it, also while the phone sleeps.
class ServerClock {
public:
	void SetTimeOfDay(int64_t seconds);
	int TimeOfDay() const; // seconds; 0 until the server has told
	int Day() const; // counts the midnights since the first answer

	void SetDate(int64_t seconds); // since 1970
	int64_t Date() const; // likewise; 0 until the server has told

private:
	int64_t m_midnight = 0, m_year1970 = 0; // steady milliseconds; the last midnight that an answer has shown
	int m_days = 0; // until then
	bool m_knowsTime = false, m_knowsDate = false;
};
