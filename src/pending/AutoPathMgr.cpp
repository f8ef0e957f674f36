#include "world/AutoPathMgr.h"
#include "data/records/Task.h"
#include "engine/Pending.h"

PENDING AutoPathMgr* AutoPathMgr::GetInstance() {
	static AutoPathMgr none;
	return &none;
}
PENDING bool AutoPathMgr::CreatePath(int, int, engine::Point, const TaskTrackData&, bool, float) { return false; }
PENDING bool AutoPathMgr::IsValidAutoPath() const { return false; }
PENDING TaskTrackData AutoPathMgr::GetTaskTrackDizhi(int) { return {}; }
PENDING TaskTrackData AutoPathMgr::GetTaskTrackShifu(int) { return {}; }
