#pragma once
#include <algorithm>
#include <cmath>
#include <cstddef>

// For rules that are written as tables by id. Each row has a `first` and a `last` id, and the rows ascend.

struct IdRange {
	int first, last;
};

template <class Row, size_t Count> const Row* FindRange(const Row (&rows)[Count], int id) { // null
	const Row* row = std::lower_bound(rows, rows + Count, id, [](const Row& one, int wanted) { return one.last < wanted; });
	return row != rows + Count && row->first <= id ? row : nullptr;
}

// Towards zero, as the server computes. What no int can hold gives the nearest one, and what is no number 0.
inline int Truncate(double value) { return std::isnan(value) ? 0 : int(std::clamp(value, -2147483648.0, 2147483647.0)); }
