/*
 * No layer is made: create returns null to whoever asks.
 */
#include "gameUI/main/tracker/TaskWWDXLayer.h"
#include "engine/Pending.h"

PENDING TaskWWDXLayer* TaskWWDXLayer::create() { return nullptr; }
