#pragma once
#include "shell/helpers/Deadline.h"

// The answer to a request that mustn't be sent twice, as the second would cost, or take something else. While it is due, a tap does
// nothing; but an answer may get lost.
class AwaitedAnswer {
public:
	void Await() { m_end = Deadline::In(10); }
	void Came() { m_end = {}; }
	void MayHaveCome() { // or comes right behind what has
		if (m_end.SecondsLeft() > 1) m_end = Deadline::In(1);
	}
	bool IsDue() const { return !m_end.IsOver(); }

private:
	Deadline m_end;
};
