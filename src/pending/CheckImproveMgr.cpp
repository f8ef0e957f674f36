/*
 * Shares one manager that checks nothing and keeps no medals.
 */
#include "gameUI/main/improve/CheckImproveMgr.h"
#include "engine/Pending.h"

PENDING CheckImproveMgr* CheckImproveMgr::getInstance() {
	// Created on first use and shared from then on, so callers may hold the pointer until exit.
	static CheckImproveMgr none;
	return &none;
}
PENDING void CheckImproveMgr::CheckImproveItemByIdx(int) {}
PENDING void CheckImproveMgr::UpdateMedal() {}
PENDING void CheckImproveMgr::RemoveMedal(int) {}
PENDING void CheckImproveMgr::CheckAllImproveItem() {}
