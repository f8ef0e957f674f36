/*
 * Yields a null layer from create, and reloading titles changes nothing.
 */
#include "gameUI/main/settings/HelpLayer.h"
#include "engine/Pending.h"

PENDING HelpLayer* HelpLayer::create() { return nullptr; }
PENDING void HelpLayer::ReloadTitleData() {}
