#pragma once
#include "shell/helpers/Deadline.h"

// The answer to a request that mustn't be sent twice, as the second would cost, or take something else. While it is due, a tap does
// nothing. It ends by itself, as an answer may get lost and a refusal needn't have one; but what the window shows may then be from
// before that request, so not while the network stands still, nor before the server has told everything anew behind a repeated login.
class AwaitedAnswer {
public:
	static constexpr int kUsual = 3, kLongest = 10; // seconds. The longer one is for what is always answered, or costs only the second time

	bool Begin(int seconds = kUsual); // asks before the request: false while it is due, else it is awaited from now on
	void Await(int seconds = kUsual);
	void Came(); // the player must still see what it has changed
	bool IsDue() const; // asked at a tap
	bool IsComing() const; // the same, but for the moment to see it

private:
	static constexpr int kNone = -1;
	static constexpr int64_t kPause = 500, kQuick = 250, kToSee = 300; // milliseconds
	Deadline m_end;
	int64_t m_pauseStart = 0, m_pause = 0; // steady milliseconds: since it was sent, or has come; the next tap counts behind it
	mutable bool m_isTappedInVain = false; // since it was sent: he taps until he sees the answer, and needs longer to stop
	int m_connection = kNone; // that it was sent on, until the answer has come
};
