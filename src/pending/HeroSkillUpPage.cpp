/*
 * Loads no skills and discards the four numbers of a skill part.
 */
#include "gameUI/hero/character/HeroSkillUpPage.h"
#include "engine/Pending.h"

PENDING void HeroSkillUpPage::LoadUserData() {}
PENDING void HeroSkillUpPage::UpdateSkillPartInfo(int, int, int, int) {}
