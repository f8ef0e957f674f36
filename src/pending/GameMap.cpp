#include "world/GameMap.h"
#include "data/stores/CHero.h"
#include "engine/Pending.h"

PENDING bool GameMap::CanHideNearPlayer() const { return false; }
PENDING void GameMap::CheckHeroWeaponEffect() {}
PENDING float GameMap::FindNearestPath(engine::Point, engine::Point&) const { return -1; }
PENDING void GameMap::SetNpcLogo(int, int) {}
PENDING void GameMap::SetNpcState(int, int) {}
PENDING void GameMap::StopNearPleayerShow(bool) {}
PENDING void GameMap::UpdateJiaYuanGuard(const HeroData&) {}
PENDING void GameMap::UpdatePlantGuard(const PlantGuard&) {}
PENDING qov_hero* GameMap::MyHeroNode() { return nullptr; }
PENDING const HeroData& GameMap::GetHeroData() const { return MyHero(); }
PENDING void GameMap::PlaceHero(engine::Point) {}
PENDING void GameMap::AutoPath(TaskTrackData&, bool) {}
PENDING void GameMap::ClearAllMonster() {}
PENDING void GameMap::ClearAllNPC() {}
PENDING void GameMap::SetFightMode(bool) {}
PENDING void GameMap::UpdataFollowPet() {}
