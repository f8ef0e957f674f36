/*
 * Hands out null from create, and loading the dialog has no effect.
 */
#include "gameUI/main/improve/ImproveDialog.h"
#include "engine/Pending.h"

PENDING ImproveDialog* ImproveDialog::create() { return nullptr; }
PENDING void ImproveDialog::LoadImproveDialog() {}
