#pragma once
#include "shell/helpers/Deadline.h"

// The answer to a request that mustn't be sent twice, as the second would cost, or take something else. While it is due, a tap does
// nothing. It ends by itself, as an answer may get lost; but what the window shows may then be from before that request, so not while
// the network stands still, nor before the server has told everything anew behind a repeated login.
class AwaitedAnswer {
public:
	static constexpr int kLongest = 10; // seconds

	void Await(int seconds = kLongest);
	void Came() { *this = {}; }
	void MayHaveCome(); // or comes right behind what has
	bool IsDue() const;

private:
	static constexpr int kNone = -1;
	Deadline m_end;
	int m_connection = kNone; // that it was sent on, until the answer has come
	int m_heartbeat = 0; // the last one before it
};
