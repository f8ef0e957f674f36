/*
 * Returns null for the dialog and doesn't keep the level data.
 */
#include "control/NotifyWorldLevelDialog.h"
#include "engine/Pending.h"

PENDING NotifyWorldLevelDialog* NotifyWorldLevelDialog::create() { return nullptr; }
PENDING void NotifyWorldLevelDialog::setData(const WorldLevelData&) {}
