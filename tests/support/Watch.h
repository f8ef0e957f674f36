#pragma once
#include <cstddef>
#include <string>

// While it lives, a crash or a hang is reported with what was being done, and memory that is asked for is counted.
class Watch {
public:
	Watch(const std::string& what, const std::string& bytes);
	~Watch();
	static const std::string& What();
	size_t Allocated() const; // 0 without a sanitizer
	static size_t InUse(); // by the whole program; likewise
};
