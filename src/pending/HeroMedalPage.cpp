#include "gameUI/hero/HeroMedalPage.h"
#include "engine/Pending.h"

PENDING void HeroMedalPage::SetDefaultMedal() {}
