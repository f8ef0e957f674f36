/*
 * Creation yields null; the wings' data and the request for a dark background are ignored.
 */
#include "gameUI/hero/others/WindsInfoDialog.h"
#include "engine/Pending.h"

PENDING WindsInfoDialog* WindsInfoDialog::create() { return nullptr; }
PENDING void WindsInfoDialog::SetWingsServerInfo(const HeroData&, const ServerChiBang&) {}
PENDING void WindsInfoDialog::showBlackAlphaBg() {}
