/*
 * Ignores the update, leaving the stance layer as it was.
 */
#include "gameUI/pet/stance/PetStanceLayer.h"
#include "engine/Pending.h"

PENDING void PetStanceLayer::UpdateStanceLayer() {}
