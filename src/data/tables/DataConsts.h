#pragma once
#include <string>

// What the game looks up by id.
class DataConsts {
public:
	static DataConsts* GetInstance();

	std::string GetResourceStr(int id) const; // empty when there is none
};
