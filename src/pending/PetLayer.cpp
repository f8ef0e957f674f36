/*
 * Returns null for the pet window and ignores its updates.
 */
#include "gameUI/pet/window/PetLayer.h"
#include "engine/Pending.h"

PENDING void PetLayer::UpdatePetLayer() {}
PENDING PetLayer* PetLayer::create() { return nullptr; }
