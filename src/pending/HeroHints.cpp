/*
 * Holds empty bodies for one method each of two hero classes.
 */
#include "engine/Pending.h"
#include "gameUI/hero/character/HeroLayer.h"
#include "gameUI/hero/character/HeroSkillUpPage.h"

PENDING void HeroLayer::ShowHeroMedalPage() {}
PENDING void HeroSkillUpPage::SelectSkillByIdx(int) {}
