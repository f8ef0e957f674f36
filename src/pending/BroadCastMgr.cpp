/*
 * Shares one manager among all callers, but tips are not queued and the parent node is not kept.
 */
#include "gameUI/main/notices/BroadCastMgr.h"
#include "engine/Pending.h"

PENDING BroadCastMgr* BroadCastMgr::GetInstance() {
	// Built on the first call and kept until exit, so the pointer is never null.
	static BroadCastMgr none;
	return &none;
}
PENDING void BroadCastMgr::AddRadioTips(const std::string&) {}
PENDING void BroadCastMgr::SetParentTarget(engine::Node*) {}
