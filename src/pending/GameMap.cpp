#include "world/GameMap.h"
#include "engine/Pending.h"

PENDING void GameMap::AddMapEffects(int) {}
PENDING void GameMap::AskMarriageCar(const HeroData&) {}
PENDING void GameMap::checkChangeMarriageLeader(const HeroData&) {}
PENDING void GameMap::CheckHeroWeaponEffect() {}
PENDING bool GameMap::IsChangeFishMode() { return false; }
PENDING void GameMap::OnPlantObjectReached(engine::Node*) {}
PENDING void GameMap::ShowMarriageCar(HeroData&, bool) {}
PENDING void GameMap::StartNPCCollect(int, int, int, int) {}
PENDING void GameMap::StopCommonCollect() {}
PENDING void GameMap::syncMarriageFlowPosByLeader(const HeroData&) {}
PENDING void GameMap::UpdataFollowPet() {}
PENDING void GameMap::UpdateJiaYuanGuard(const HeroData&) {}
PENDING void GameMap::UpdatePlantGuard(const PlantGuard&) {}
PENDING void GameMap::InitMobaiModel(const std::vector<WorshipModel>&, bool) {}
