/*
 * Creation yields null; the guide finger and the visibility switch have no effect.
 */
#include "gameUI/main/tracker/TaskTrackLayer.h"
#include "engine/Pending.h"

PENDING TaskTrackLayer* TaskTrackLayer::create() { return nullptr; }
PENDING void TaskTrackLayer::CreateGuideFinger() {}
PENDING void TaskTrackLayer::setTaskViewVisible(bool) {}
