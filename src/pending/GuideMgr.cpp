/*
 * Ignores guide calls: no target is stored and no step advances, whatever index is asked for.
 */
#include "gameUI/main/guide/GuideMgr.h"
#include "engine/Pending.h"

PENDING void GuideMgr::setLayerTarget(engine::Node*) {}
PENDING void GuideMgr::CreateGuideWithIndex(int) {}
PENDING void GuideMgr::RunNextStep() {}
PENDING void GuideMgr::CloseCurrGuide() {}
