/*
 * Leaves the state page as it was when an update is asked for.
 */
#include "gameUI/hero/character/HeroStatePage.h"
#include "engine/Pending.h"

PENDING void HeroStatePage::UpdateState() {}
