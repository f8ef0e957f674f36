/*
 * Yields a null layer, and the page index selects nothing.
 */
#include "gameUI/social/guild/BangPaiLayer.h"
#include "engine/Pending.h"

PENDING BangPaiLayer* BangPaiLayer::create() { return nullptr; }
PENDING void BangPaiLayer::LoadLayerByIndex(int) {}
PENDING void BangPaiLayer::UpdateMyFactionInfo() {}
