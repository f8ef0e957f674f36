/*
 * Creation yields null, and a topic or item id given later is ignored.
 */
#include "gameUI/social/chat/TrumPetDialog.h"
#include "engine/Pending.h"

PENDING TrumPetDialog* TrumPetDialog::create() { return nullptr; }
PENDING void TrumPetDialog::setTopic(int) {}
PENDING void TrumPetDialog::setLayerByItemId(int) {}
