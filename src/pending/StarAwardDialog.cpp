/*
 * Gives no dialog; the result is null for every call.
 */
#include "gameUI/battle/dungeon/StarAwardDialog.h"
#include "engine/Pending.h"

PENDING StarAwardDialog* StarAwardDialog::create() { return nullptr; }
