#pragma once
#include <cstddef>
#include <vector>

// Lists whose entries carry an id: `key` is the member that holds it.
//   int index = FindBy(&MineInfo::id, id, mines);

template <class T> int FindBy(int T::*key, int id, const std::vector<T>& list) { // -1
	for (size_t i = 0; i < list.size(); ++i)
		if (list[i].*key == id) return int(i);
	return -1;
}

template <class T> T* FindPtrBy(int T::*key, int id, std::vector<T>& list) { // null
	int index = FindBy(key, id, list);
	return index < 0 ? nullptr : &list[size_t(index)];
}

template <class T> bool RemoveBy(int T::*key, int id, std::vector<T>& list) { // the first; false without any
	const int index = FindBy(key, id, list);
	if (index >= 0) list.erase(list.begin() + index);
	return index >= 0;
}

template <class T> void ReplaceOrAppend(int T::*key, int id, std::vector<T>& list, const T& entry) {
	if (T* known = FindPtrBy(key, id, list))
		*known = entry;
	else
		list.push_back(entry);
}
