/*
 * Returns null from create, and updateShow changes nothing.
 */
#include "gameUI/activity/daily/PrivilegeCardLayer.h"
#include "engine/Pending.h"

PENDING PrivilegeCardLayer* PrivilegeCardLayer::create() { return nullptr; }
PENDING void PrivilegeCardLayer::updateShow() {}
