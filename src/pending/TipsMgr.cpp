#include "control/TipsMgr.h"
#include "engine/Pending.h"

PENDING void TipsMgr::SetCenterTip(const std::string&) {}
