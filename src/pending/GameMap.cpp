#include "world/GameMap.h"
#include "engine/Pending.h"

PENDING bool GameMap::CanHideNearPlayer() const { return false; }
PENDING void GameMap::CheckHeroWeaponEffect() {}
PENDING float GameMap::FindNearestPath(engine::Point, engine::Point&) const { return -1; }
PENDING void GameMap::SetNpcLogo(int, int) {}
PENDING void GameMap::SetNpcState(int, int) {}
PENDING void GameMap::StopNearPleayerShow(bool) {}
PENDING void GameMap::UpdateJiaYuanGuard(const HeroData&) {}
PENDING void GameMap::UpdatePlantGuard(const PlantGuard&) {}
