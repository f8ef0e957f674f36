/*
 * Yields a null dialog, and neither the text nor the callback is kept.
 */
#include "control/ConvoyNotifyDialog.h"
#include "engine/Pending.h"

PENDING ConvoyNotifyDialog* ConvoyNotifyDialog::createDialog(const HeroData&, float, int) { return nullptr; }
PENDING void ConvoyNotifyDialog::SetCallBack(const engine::Callback<engine::Node*, int, int>&) {}
PENDING void ConvoyNotifyDialog::SetText(const std::string&) {}
// False on the first call as well as later ones, so callers see no change to act on.
PENDING bool ConvoyNotifyDialog::TakeFirstChange() { return false; }
