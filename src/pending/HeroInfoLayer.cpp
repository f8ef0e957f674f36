/*
 * Returns null for whatever hero data it is given, and ignores priorities.
 */
#include "gameUI/hero/others/HeroInfoLayer.h"
#include "engine/Pending.h"

PENDING HeroInfoLayer* HeroInfoLayer::CreateWithData(const HeroData&) { return nullptr; }
PENDING void HeroInfoLayer::SetPriority(int) {}
