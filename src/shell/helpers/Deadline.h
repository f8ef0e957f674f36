#pragma once
#include "engine/platform/Clock.h"
#include <algorithm>
#include <climits>
#include <utility>

// When something ends. Servers send the seconds that are left: take the deadline when the reply comes (ReadDeadline), and keep it in the store.
// Then nothing winds it back, it runs on while the phone sleeps, and setting the phone's clock doesn't move it. By default it is over.
class Deadline {
public:
	static Deadline In(int seconds) {
		Deadline deadline;
		deadline.m_end = Now() + int64_t(std::max(seconds, 0)) * 1000;
		return deadline;
	}
	static Deadline In(uint32_t) = delete; // what has ended would last 68 years
	static Deadline In(uint16_t) = delete;
	// While a message is handled it is the time when that came, for every deadline: the message may have waited for the phone to wake
	// or a battle to end, and its seconds have run since.
	struct Counting {
		explicit Counting(int64_t came) : before(std::exchange(s_came, came)) {}
		~Counting() { s_came = before; }
		const int64_t before;
	};
	static int64_t Now() { return s_came ? s_came : engine::steadyMilliseconds(); }

	int SecondsLeft() const { return int(std::clamp<int64_t>((m_end - Now() + 999) / 1000, 0, INT_MAX)); } // a begun one counts
	bool IsOver() const { return SecondsLeft() == 0; }

private:
	int64_t m_end = 0; // steady milliseconds, as all here
	static inline int64_t s_came = 0; // 0: no message is being handled
};
