/*
 * Yields a null dialog, and the award data is not kept.
 */
#include "gameUI/battle/dungeon/CopyAccountDialog.h"
#include "engine/Pending.h"

PENDING CopyAccountDialog* CopyAccountDialog::create() { return nullptr; }
PENDING void CopyAccountDialog::SetCopyAwardData(const CopyAwardData&) {}
