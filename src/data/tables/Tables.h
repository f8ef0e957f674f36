#pragma once
#include <string>
#include <unordered_map>

// What DataConsts holds.
struct Tables {
	std::unordered_map<int, std::string> texts;
};
