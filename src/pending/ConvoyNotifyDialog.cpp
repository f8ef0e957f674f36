#include "control/ConvoyNotifyDialog.h"
#include "engine/Pending.h"

PENDING void ConvoyNotifyDialog::SetText(const std::string&) {}
PENDING bool ConvoyNotifyDialog::TakeFirstChange() { return false; }
