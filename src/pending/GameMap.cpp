#include "world/map/GameMap.h"
#include "engine/Pending.h"

PENDING void GameMap::AddMapEffects(int) {}
PENDING void GameMap::AddPlantCell(int, const PlantCell&, engine::Point, bool) {}
PENDING void GameMap::AskMarriageCar(const HeroData&) {}
PENDING void GameMap::checkChangeMarriageLeader(const HeroData&) {}
PENDING void GameMap::CheckHeroWeaponEffect() {}
PENDING void GameMap::finishMarriage() {}
PENDING void GameMap::InitMobaiModel(const std::vector<WorshipModel>&, bool) {}
PENDING bool GameMap::IsChangeFishMode() { return false; }
PENDING void GameMap::OnPlantObjectReached(engine::Node*) {}
PENDING void GameMap::playMarriageFlowerEffect() {}
PENDING void GameMap::playMarrigeFireEffect() {}
PENDING void GameMap::setMarriageMenuData(int, int, int, int, int) {}
PENDING void GameMap::setMarriageStartPosAndIndex(int, int, int) {}
PENDING void GameMap::ShowMarriageCar(HeroData&, bool) {}
PENDING void GameMap::showMarriageHappyValue(int, bool) {}
PENDING void GameMap::showMarriageLoveFlag(int) {}
PENDING void GameMap::startHYMarriage(int, int, int) {}
PENDING void GameMap::StartCommonCollect(float, engine::Node*, const std::string&, const Collected&, const Collected&) {}
PENDING void GameMap::StartNPCCollect(int, int, int, int) {}
PENDING void GameMap::StopCommonCollect() {}
PENDING void GameMap::syncMarriageFlowPosByLeader(const HeroData&) {}
PENDING void GameMap::UpdataFollowPet() {}
PENDING void GameMap::UpdateCopyDropItem(int, const CopyDropAward&, int, int) {}
PENDING void GameMap::UpdateJiaYuanGuard(const HeroData&) {}
PENDING void GameMap::UpdatePlantCell(int, const PlantCell&) {}
PENDING void GameMap::UpdatePlantGuard(const PlantGuard&) {}
PENDING void GameMap::YuRenJieShowDia(const YuRenJie&) {}
