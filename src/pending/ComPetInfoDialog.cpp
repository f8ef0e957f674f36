/*
 * Yields a null dialog, and reLoadData leaves the pet record unread.
 */
#include "gameUI/pet/catalogue/ComPetInfoDialog.h"
#include "engine/Pending.h"

PENDING ComPetInfoDialog* ComPetInfoDialog::create() { return nullptr; }
PENDING void ComPetInfoDialog::reLoadData(const PetData&) {}
