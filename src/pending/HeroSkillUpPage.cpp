#include "gameUI/hero/HeroSkillUpPage.h"
#include "engine/Pending.h"

PENDING void HeroSkillUpPage::LoadUserData() {}
