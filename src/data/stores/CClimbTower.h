#pragma once
#include "data/records/Item.h"
#include "data/stores/DataMgr.h"
#include <vector>

// What the first to clear a floor of the tower gets.
class CClimbTower { // tolua_export
public:
	bool isFirstPass = false;
	std::vector<itemInfoStr> awards;
	int floor = 0;
}; // tolua_export

inline CClimbTower& TowerStore() { return DataMgr::GetInstance()->GetClimbTower(); }
