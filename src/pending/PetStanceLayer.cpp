#include "gameUI/pet/PetStanceLayer.h"
#include "engine/Pending.h"

PENDING void PetStanceLayer::UpdateStanceLayer() {}
