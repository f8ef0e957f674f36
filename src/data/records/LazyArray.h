#pragma once
#include <cstddef>
#include <vector>

// An array that takes no room until somebody may write to it; read before, all of it is empty. Of most players on the map
// nobody learns what it would hold.
template <class T, size_t Count> class LazyArray {
public:
	explicit operator bool() const { return !m_all.empty(); }

	T& operator[](size_t index) { return begin()[index]; }
	const T& operator[](size_t index) const {
		static const T kEmpty{};
		return m_all.empty() ? kEmpty : m_all[index];
	}
	T* begin() {
		if (m_all.empty()) m_all.resize(Count);
		return m_all.data();
	}
	T* end() { return begin() + Count; }
	const T* begin() const { return m_all.data(); }
	const T* end() const { return m_all.data() + m_all.size(); }

private:
	std::vector<T> m_all;
};
