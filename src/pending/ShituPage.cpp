/*
 * Returns null for the page, and updates have no effect.
 */
#include "gameUI/social/master/ShituPage.h"
#include "engine/Pending.h"

PENDING ShituPage* ShituPage::create() { return nullptr; }
PENDING void ShituPage::UpdateLayerInfo() {}
