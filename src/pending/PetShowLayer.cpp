/*
 * Starts no draw and changes no share display; create returns null.
 */
#include "gameUI/pet/catalogue/PetShowLayer.h"
#include "engine/Pending.h"

PENDING PetShowLayer* PetShowLayer::create() { return nullptr; }
PENDING void PetShowLayer::StartDraw(int) {}
PENDING void PetShowLayer::setShowShare(int) {}
