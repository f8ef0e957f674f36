/*
 * Accepts the wedding calls of the map, and the YuRenJie dialogue, without changing the map or the
 * data passed in.
 */
#include "world/map/GameMap.h"
#include "engine/Pending.h"

PENDING void GameMap::AskMarriageCar(const HeroData&) {}
PENDING void GameMap::checkChangeMarriageLeader(const HeroData&) {}
PENDING void GameMap::finishMarriage() {}
PENDING void GameMap::playMarriageFlowerEffect() {}
PENDING void GameMap::playMarrigeFireEffect() {}
// The values are not stored, so startHYMarriage does not depend on this call or on
// setMarriageStartPosAndIndex.
PENDING void GameMap::setMarriageMenuData(int, int, int, int, int) {}
PENDING void GameMap::setMarriageStartPosAndIndex(int, int, int) {}
// The hero is passed as a changeable reference, yet comes back unmodified.
PENDING void GameMap::ShowMarriageCar(HeroData&, bool) {}
PENDING void GameMap::showMarriageHappyValue(int, bool) {}
PENDING void GameMap::showMarriageLoveFlag(int) {}
PENDING void GameMap::startHYMarriage(int, int, int) {}
PENDING void GameMap::syncMarriageFlowPosByLeader(const HeroData&) {}
PENDING void GameMap::YuRenJieShowDia(const YuRenJie&) {}
