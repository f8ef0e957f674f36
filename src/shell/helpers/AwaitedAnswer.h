#pragma once
#include "shell/helpers/Deadline.h"
#include "shell/link/OpenQuestions.h"

// The answer to a request that mustn't be sent twice, as the second would cost, or take something else. While it is due, a tap does
// nothing; but an answer may get lost, and those of an earlier connection never come.
class AwaitedAnswer {
public:
	static constexpr int kLongest = 10; // seconds

	void Await() {
		const Deadline::Counting fromNow(0);
		m_end = Deadline::In(kLongest);
		m_connection = OpenQuestions::Connection();
	}
	void Came() { m_end = {}; }
	void MayHaveCome() { // or comes right behind what has
		const Deadline::Counting fromNow(0);
		if (m_end.SecondsLeft() > 1) m_end = Deadline::In(1);
	}
	bool IsDue() const { return !m_end.IsOver() && m_connection == OpenQuestions::Connection(); }

private:
	Deadline m_end;
	int m_connection = 0;
};
