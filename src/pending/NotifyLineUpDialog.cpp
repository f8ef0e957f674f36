/*
 * Returns null for the dialog and discards both strings.
 */
#include "control/NotifyLineUpDialog.h"
#include "engine/Pending.h"

PENDING NotifyLineUpDialog* NotifyLineUpDialog::create() { return nullptr; }
PENDING void NotifyLineUpDialog::setData(const std::string&, const std::string&) {}
