/*
 * Creates no dialog: create returns null, and horse and medal data, the string list included, are
 * ignored.
 */
#include "gameUI/hero/others/OthersInfoDialog.h"
#include "engine/Pending.h"

PENDING OthersInfoDialog* OthersInfoDialog::create() { return nullptr; }
PENDING void OthersInfoDialog::SetHorseInfo(const HeroData&, int) {}
PENDING void OthersInfoDialog::SetMedalInfo(const HeroData&, int, const std::vector<std::string>&) {}
