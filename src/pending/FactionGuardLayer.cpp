/*
 * Yields a null layer, and the guard record is left unread.
 */
#include "gameUI/social/manor/FactionGuardLayer.h"
#include "engine/Pending.h"

PENDING FactionGuardLayer* FactionGuardLayer::create() { return nullptr; }
PENDING void FactionGuardLayer::UpdateLayerInfo(const PlantGuard&) {}
