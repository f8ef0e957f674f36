#include "gameUI/hero/HeroYaoLing.h"
#include "engine/Pending.h"

PENDING void HeroYaoLing::uploadYaoLingInfo(int, int) {}
