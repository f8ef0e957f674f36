#include "gameUI/social/MarriageMenu.h"
#include "engine/Pending.h"

PENDING MarriageMenu* MarriageMenu::create() { return nullptr; }
PENDING void MarriageMenu::openMenuNianshou(bool, bool) {}
