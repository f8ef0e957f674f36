#pragma once
#include <cstdint>
#include <optional>

// The entry of a list that the player has chosen. It is kept by the member that names it, not by its row, so it stays the
// same entry while the list is sorted or replaced, and is nobody while the list lacks it.
//   Choice<&FriendsData::id> m_friend;
//   m_friend.ChooseRow(friends, row);
//   if (const FriendsData* partner = m_friend.In(friends)) …
template <auto Id> class Choice {
public:
	void Choose(int64_t id) { m_id = id; }
	void Clear() { m_id.reset(); }
	template <class List> void ChooseRow(const List& list, int row) { // none, for a row beyond the list
		Clear();
		if (row >= 0 && size_t(row) < list.size()) Choose(list[size_t(row)].*Id);
	}

	template <class List> int RowIn(const List& list) const { // -1: it isn't there
		for (size_t row = 0; m_id && row < list.size(); ++row)
			if (list[row].*Id == *m_id) return int(row);
		return -1;
	}
	template <class List> auto* In(List& list) const { // null likewise; don't keep it
		const int row = RowIn(list);
		return row < 0 ? nullptr : &list[size_t(row)];
	}
	// For a list that has changed and always has a choice: its row, or else the first is chosen. -1 in an empty list.
	template <class List> int KeepOrFirst(const List& list) {
		if (RowIn(list) < 0) ChooseRow(list, 0);
		return RowIn(list);
	}

private:
	std::optional<int64_t> m_id;
};
