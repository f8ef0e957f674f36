/*
 * Gives null for the page and refreshes nothing on request.
 */
#include "gameUI/social/marriage/MarriagePage.h"
#include "engine/Pending.h"

PENDING MarriagePage* MarriagePage::create() { return nullptr; }
PENDING void MarriagePage::UpdateLayerInfo() {}
