/*
 * Yields a null layer, and IsEnded answers false even after OnMyHeroDeath, which records nothing.
 */
#include "gameUI/battle/fight/BattleLayer.h"
#include "engine/Pending.h"

PENDING BattleLayer* BattleLayer::create() { return nullptr; }
PENDING void BattleLayer::OnMyHeroDeath() {}
PENDING bool BattleLayer::IsEnded() const { return false; }
PENDING void BattleLayer::updateMenuHeroSkills() {}
