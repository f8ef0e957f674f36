#pragma once
#include <cstdio>
#include <functional>
#include <string>

// A copy of this process, which begins with all that this one has. What it does leaves no trace here.
class Copy {
public:
	explicit Copy(const std::function<void(FILE* told)>& live);
	std::string Listen(); // until its end

private:
	int m_process;
	FILE* m_told;
};
