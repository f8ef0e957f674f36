#pragma once
#include <algorithm>
#include <ctime>
#include <vector>

inline double Microseconds() { // of this thread's own work
	timespec now;
	clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
	return double(now.tv_sec) * 1e6 + double(now.tv_nsec) / 1e3;
}

// The value that this share of them doesn't exceed.
inline double Quantile(std::vector<double> values, double share) {
	std::sort(values.begin(), values.end());
	return values[std::min(size_t(double(values.size()) * share), values.size() - 1)];
}

inline double Median(const std::vector<double>& values) { return Quantile(values, 0.5); }
