#pragma once
#include "data/stores/DataMgr.h"

// The last fight against a daily boss, for the dialog of its stars.
class CDailyBoss { // tolua_export
public:
	int stars = 0; // 0 to 3
	int second = 0, third = 0;
	int score = 0;
	int fifth = 0;
	int mode = -1; // 0, 1 or 2; -1: shown
}; // tolua_export

inline CDailyBoss& BossStore() { return DataMgr::GetInstance()->GetDailyboss(); }
