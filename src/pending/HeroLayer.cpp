/*
 * Makes no hero window, so create gives null. The update calls read no hero data and refresh
 * nothing, whatever numbers UpdateSkillLayer gets.
 */
#include "gameUI/hero/character/HeroLayer.h"
#include "engine/Pending.h"

PENDING HeroLayer* HeroLayer::create() { return nullptr; }
PENDING void HeroLayer::UpdatebagEquipData() {}
PENDING void HeroLayer::UpdateJingJieData() {}
PENDING void HeroLayer::UpdateJingJieDot() {}
PENDING void HeroLayer::UpdateSkillLayer(int, int) {}
