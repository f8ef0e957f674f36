/*
 * Drops the updates of the equipment page, so hero data and shape states passed here leave no
 * trace.
 */
#include "gameUI/hero/character/HeroEquipPage.h"
#include "engine/Pending.h"

PENDING void HeroEquipPage::UpdateData(const HeroData&) {}
PENDING void HeroEquipPage::ShowTransformTips(int, int) {}
PENDING void HeroEquipPage::setShapeState(int) {}
PENDING void HeroEquipPage::updateFsModel() {}
