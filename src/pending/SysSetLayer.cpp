/*
 * Ignores results meant for the settings window, so picture and frame numbers change nothing.
 */
#include "gameUI/main/settings/SysSetLayer.h"
#include "engine/Pending.h"

PENDING void SysSetLayer::showDelSucc() {}
PENDING void SysSetLayer::setShowForcePVPState(int) {}
PENDING void SysSetLayer::setTouXiang(int) {}
PENDING void SysSetLayer::setTouXiangKuang(int) {}
