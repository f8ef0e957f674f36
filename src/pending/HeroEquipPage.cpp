#include "gameUI/hero/HeroEquipPage.h"
#include "engine/Pending.h"

PENDING void HeroEquipPage::UpdateData(const HeroData&) {}
