/*
 * Shares one manager that is never playing, so callers waiting on IsPlaying go straight on.
 */
#include "gameUI/main/guide/FuncPushMgr.h"
#include "engine/Pending.h"

PENDING FuncPushMgr* FuncPushMgr::GetInstance() {
	// One instance serves all callers and lives until exit.
	static FuncPushMgr none;
	return &none;
}
PENDING void FuncPushMgr::PlayDeferred() {}
PENDING bool FuncPushMgr::IsPlaying() const { return false; }
PENDING void FuncPushMgr::createPushEffectByIndex(int) {}
