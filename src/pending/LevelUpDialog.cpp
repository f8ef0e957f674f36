/*
 * Provides null for the dialog and ignores the level-up data.
 */
#include "gameUI/main/improve/LevelUpDialog.h"
#include "engine/Pending.h"

PENDING LevelUpDialog* LevelUpDialog::create() { return nullptr; }
PENDING void LevelUpDialog::setData(const LevelUpInfo&) {}
