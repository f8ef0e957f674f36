#include "gameUI/pet/PetArmourPage.h"
#include "engine/Pending.h"

PENDING void PetArmourPage::UpdatePetKaiJiaLayer() {}
