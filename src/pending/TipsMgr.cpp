#include "control/TipsMgr.h"
#include "engine/Pending.h"

PENDING TipsMgr* TipsMgr::GetInstance() {
	static TipsMgr none;
	return &none;
}
PENDING void TipsMgr::SetCenterTip(const std::string&) {}
PENDING void TipsMgr::SetDelayTips(const std::vector<std::string>&) {}
PENDING void TipsMgr::PlayDelayTips() {}
