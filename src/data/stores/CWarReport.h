#pragma once
#include "data/records/Copy.h"
#include <string>
#include <vector>

// Reports of the dice board's events. They are kept on the device, for each hero.
class CWarReport { // tolua_export
public:
	std::vector<WarCast> reports;

	void ReadWardCast(); // tolua_export
	// A text mustn't hold a "|".
	void SaveWarCast(int id, const std::string& text); // tolua_export
	void DelAllWarCast(); // tolua_export
}; // tolua_export

CWarReport& ReportStore();
