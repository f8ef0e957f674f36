/*
 * Builds no popup: create returns null, which callers must test for.
 */
#include "gameUI/main/notices/GetFirstWingsPopLayer.h"
#include "engine/Pending.h"

PENDING GetFirstWingsPopLayer* GetFirstWingsPopLayer::create() { return nullptr; }
