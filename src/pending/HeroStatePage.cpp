#include "gameUI/hero/HeroStatePage.h"
#include "engine/Pending.h"

PENDING void HeroStatePage::UpdateState() {}
