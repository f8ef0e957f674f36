/*
 * Yields null in place of a layer; test before use.
 */
#include "gameUI/pet/window/QunXianZBPetLayer.h"
#include "engine/Pending.h"

PENDING QunXianZBPetLayer* QunXianZBPetLayer::create() { return nullptr; }
