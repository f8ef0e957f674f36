/*
 * Returns the point unchanged: (100, 50) stays (100, 50).
 */
#include "control/ScreenMgr.h"
#include "engine/Pending.h"

PENDING engine::Point ScreenMgr::GetRelativePointByCenterUI(engine::Point point) const { return point; }
