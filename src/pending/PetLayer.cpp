#include "gameUI/pet/PetLayer.h"
#include "engine/Pending.h"

PENDING void PetLayer::UpdatePetLayer() {}
