#pragma once
#include "data/records/BaseStruct.h"
#include <string>
#include <vector>

// One row of a ranking; what the columns hold depends on its kind.
struct RankListInfo final : __BaseStruct { // tolua_export
	int m_roleId = 0;
	std::string m_name;
	int m_prof = 0; // -1 none
	int m_value = 0; // level, -1 none
	int m_flag = 0; // VIP level
	std::string m_rawName; // shown in the name column
	std::string m_col1, m_col2, m_col3;
}; // tolua_export

struct XianHuaRankListInfo final : __BaseStruct {
	int rank = 0;
	int roleId = 0;
	std::string name;
	int flowerNum = 0;
	int titleId = 0;
};

// The flower ranking: the player's own place and the list.
struct XHRankInfo final : __BaseStruct {
	int rank = 0; // -1 none
	int value = 0;
	std::string name;
	int flowerNum = 0;
	int titleId = 0;
	std::vector<XianHuaRankListInfo> list;
};
