#pragma once
#include <cstddef>
#include <vector>

// An array that takes no room until somebody writes to it; read before, all of it is empty. Of most players on the map
// nobody learns what it would hold.
template <class T, size_t Count> class LazyArray {
public:
	explicit operator bool() const { return !m_all.empty(); }

	const T& operator[](size_t index) const {
		static const T kEmpty{};
		return m_all.empty() ? kEmpty : m_all[index];
	}
	T& Write(size_t index) {
		if (m_all.empty()) m_all.resize(Count);
		return m_all[index];
	}

private:
	std::vector<T> m_all;
};
