/*
 * Takes medal choices without storing them, so wearing or selecting one sends no request and
 * redraws nothing.
 */
#include "gameUI/hero/character/HeroMedalPage.h"
#include "engine/Pending.h"

PENDING void HeroMedalPage::SetDefaultMedal() {}
PENDING void HeroMedalPage::WearMedal(int, int) {}
PENDING void HeroMedalPage::showSelect(int, int) {}
PENDING void HeroMedalPage::updateMedalShow() {}
