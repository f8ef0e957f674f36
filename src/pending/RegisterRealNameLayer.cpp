/*
 * Gives no registration layer, only null. Type, data and visibility aren't remembered, so setting
 * them before or after one another makes no difference.
 */
#include "boot/RegisterRealNameLayer.h"
#include "engine/Pending.h"

PENDING RegisterRealNameLayer* RegisterRealNameLayer::create() { return nullptr; }
PENDING void RegisterRealNameLayer::setType(int) {}
PENDING void RegisterRealNameLayer::setRegData(const RegisterData&) {}
PENDING void RegisterRealNameLayer::SetCloseVisible(bool) {}
PENDING void RegisterRealNameLayer::SetClientCheckRealName(int) {}
