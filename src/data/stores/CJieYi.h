/*
 * Holds one info record and a member list, and hands both out by reference, so callers change the
 * stored data itself.
 */
#pragma once
#include "data/records/JieYi.h"
#include "data/stores/DataMgr.h"
#include <vector>

// The sworn brotherhood.
class CJieYi { // tolua_export
public:
	JieYiInfo info;
	std::vector<JieYiMemberInfo> members;

	JieYiInfo& GetInfo() { return info; } // tolua_export
	std::vector<JieYiMemberInfo>& GetmemberList() { return members; } // tolua_export
}; // tolua_export

inline CJieYi& OathStore() { return DataMgr::GetInstance()->GetJieYi(); }
