/*
 * Callers get one shared object, never null, so they can call it without a test; its methods show,
 * change and remove nothing.
 */
#include "control/WaitAniMgr.h"
#include "engine/Pending.h"

PENDING WaitAniMgr* WaitAniMgr::GetInstance() {
	static WaitAniMgr none;
	return &none;
}
PENDING void WaitAniMgr::SetWaitAniByKey(int, const std::string&, int, float) {}
PENDING void WaitAniMgr::RemoveWaitAnimation(int) {}
PENDING void WaitAniMgr::ForceRemoveWaitAnimation() {}
PENDING void WaitAniMgr::UpdateMsg(const std::string&) {}
PENDING void WaitAniMgr::setLayerTarget(engine::Node*) {}
