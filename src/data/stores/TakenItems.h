#pragma once
#include "shell/helpers/AwaitedAnswer.h"
#include <map>

// What requests on their way take from the bag, by slot. Until the server has answered them, a slot has less than it shows; and
// what comes into an emptied one would be taken by the next request, though the player has never seen it there.
class TakenItems {
public:
	int From(int slot) const {
		const auto found = m_slots.find(slot);
		return found != m_slots.end() && found->second.answer.IsDue() ? found->second.count : 0;
	}
	void Take(int slot, int count) {
		const int before = From(slot);
		m_slots[slot].count = before + count;
		m_slots[slot].answer.Await();
	}
	void Answered(int slot, int count) {
		const int left = From(slot) - count;
		if (left > 0)
			m_slots[slot].count = left;
		else
			m_slots.erase(slot);
	}
	void AllAnswered() { m_slots.clear(); }

private:
	struct Taken {
		AwaitedAnswer answer;
		int count = 0;
	};
	std::map<int, Taken> m_slots;
};
