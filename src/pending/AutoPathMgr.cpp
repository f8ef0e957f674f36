/*
 * Answers path queries as if no route exists: both CreatePath overloads refuse, IsEndMap holds for
 * any scene, and the lookups return -1 values.
 */
#include "world/AutoPathMgr.h"
#include "engine/Pending.h"

PENDING TaskTrackData AutoPathMgr::GetTaskTrackDizhi(int) { return {}; }
PENDING TaskTrackData AutoPathMgr::GetTaskTrackShifu(int) { return {}; }
PENDING bool AutoPathMgr::CreatePath(int, int, engine::Point, const TaskTrackData&, bool, float) { return false; }
PENDING bool AutoPathMgr::CreatePath(int, int, engine::Point, int, bool, float) { return false; }
PENDING bool AutoPathMgr::IsEndMap(int) const { return true; }
PENDING engine::Point AutoPathMgr::GetPathByScene(int) const { return {-1, -1}; }
// -1 means no next scene, which agrees with IsEndMap returning true.
PENDING int AutoPathMgr::GetNextPathSceneByScene(int) const { return -1; }
PENDING void AutoPathMgr::ResetPath() {}
