/*
 * Ignores the refresh, so the armour page stays as it is.
 */
#include "gameUI/pet/stance/PetArmourPage.h"
#include "engine/Pending.h"

PENDING void PetArmourPage::UpdatePetKaiJiaLayer() {}
