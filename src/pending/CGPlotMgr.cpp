/*
 * Offers one shared plot manager whose Init and PlayCGEffect do nothing.
 */
#include "world/cutscene/CGPlotMgr.h"
#include "engine/Pending.h"

PENDING CGPlotMgr* CGPlotMgr::GetInstance() {
	// A function-local static gives every caller the same non-null pointer.
	static CGPlotMgr none;
	return &none;
}
PENDING void CGPlotMgr::Init() {}
PENDING void CGPlotMgr::PlayCGEffect() {}
