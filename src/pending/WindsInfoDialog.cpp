#include "gameUI/hero/others/WindsInfoDialog.h"
#include "engine/Pending.h"

PENDING WindsInfoDialog* WindsInfoDialog::create() { return nullptr; }
