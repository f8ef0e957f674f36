/*
 * Builds no marriage menu, so create gives null; counts and cooldowns passed to the setters are
 * not kept for a later menu.
 */
#include "gameUI/social/marriage/MarriageMenu.h"
#include "engine/Pending.h"

PENDING MarriageMenu* MarriageMenu::create() { return nullptr; }
PENDING void MarriageMenu::openMenuNianshou(bool, bool) {}
PENDING void MarriageMenu::setCandyLeftNum(int) {}
PENDING void MarriageMenu::setCDTime(int, int) {}
PENDING void MarriageMenu::setLoveLeftNum(int) {}
