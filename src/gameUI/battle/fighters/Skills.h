#pragma once
#include <algorithm>
#include <initializer_list>
#include <utility>

// Many skills have a habit of their own that their parameters don't tell. The code knows them by their ids, as the content does.

inline bool IsAnyOf(int skill, std::initializer_list<int> skills) { return std::find(skills.begin(), skills.end(), skill) != skills.end(); }

using SkillTable = std::initializer_list<std::pair<int, int>>; // a skill, and its value
inline int LookUp(int skill, SkillTable table, int otherwise) {
	for (const auto& row : table)
		if (row.first == skill) return row.second;
	return otherwise;
}
