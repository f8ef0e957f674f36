/*
 * Tips are accepted and dropped: neither a text, a list nor the target node is kept.
 */
#include "control/TipsMgr.h"
#include "engine/Pending.h"

PENDING void TipsMgr::SetCenterTip(const std::string&) {}
PENDING void TipsMgr::SetParentTarget(engine::Node*) {}
PENDING void TipsMgr::SetDelayTips(const std::vector<std::string>&) {}
PENDING void TipsMgr::PlayDelayTips() {}
PENDING void TipsMgr::ClearDelayTips() {}
