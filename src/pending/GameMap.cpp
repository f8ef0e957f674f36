#include "world/GameMap.h"
#include "data/stores/CHero.h"
#include "engine/Pending.h"

PENDING void GameMap::AddGate(engine::Point) {}
PENDING void GameMap::AddMonster(const MoveMonsterData&) {}
PENDING void GameMap::AddNPC(const NPCData&) {}
PENDING void GameMap::AddNPCEnd() {}
PENDING void GameMap::AddTeamPlayer(int, int, bool) {}
PENDING void GameMap::AddTeamPlayer(qov_Stream&) {}
PENDING void GameMap::AFKTeam(int, int, engine::Point, int) {}
PENDING void GameMap::AutoPath(TaskTrackData&, bool) {}
PENDING void GameMap::BindAutoMoveCallBack() {}
PENDING int GameMap::CalcCreatureZOrder(float, int) const { return 0; }
PENDING float GameMap::CalcHeroBetweenNPCDistance(int, engine::Point&) const { return -1; }
PENDING engine::Point GameMap::CalcMoveDirection(engine::Point, engine::Point) { return {}; }
PENDING bool GameMap::CanHideNearPlayer() const { return false; }
PENDING void GameMap::ChangeScene(const HeroData&, bool) {}
PENDING void GameMap::ChangeTeamLeader(int, int) {}
PENDING void GameMap::CheckHeroWeaponEffect() {}
PENDING bool GameMap::CheckNearNpc(int) { return false; }
PENDING void GameMap::ClearAllMonster() {}
PENDING void GameMap::ClearAllNPC() {}
PENDING void GameMap::clearSelNearPlayer() {}
PENDING GameMap* GameMap::create() { return nullptr; }
PENDING void GameMap::DealMsgAdjustPlayerPos(qov_Stream&) {}
PENDING void GameMap::DealMsgAllPlayerInfo(qov_Stream&) {}
PENDING void GameMap::DealMsgPlayerIOScence(qov_Stream&) {}
PENDING void GameMap::DealMsgPlayerMoveUpdate(qov_Stream&) {}
PENDING void GameMap::DealMsgPlayerUpdateState(qov_Stream&) {}
PENDING void GameMap::DealMsgSinglePlayerInfo(qov_Stream&) {}
PENDING float GameMap::FindNearestPath(engine::Point, engine::Point&) const { return -1; }
PENDING NPCData* GameMap::FindNPC(int, bool) { return nullptr; }
PENDING engine::Point GameMap::Flip(engine::Point) const { return {}; }
PENDING engine::Point GameMap::GetCameraLeftDownPoint(engine::Point) const { return {}; }
PENDING bool GameMap::GetFightMode() const { return false; }
PENDING const HeroData& GameMap::GetHeroData() const { return MyHero(); }
PENDING qov_hero* GameMap::GetHeroNode() const { return nullptr; }
PENDING engine::Size GameMap::GetMapSize() const { return {}; }
PENDING const std::vector<MoveMonsterData>& GameMap::GetMonsterDataList() const {
	static const std::vector<MoveMonsterData> none;
	return none;
}
PENDING const std::vector<HeroData>& GameMap::getNearPlayer() const {
	static const std::vector<HeroData> none;
	return none;
}
PENDING int GameMap::GetNearPlayerIdx(int) const { return -1; }
PENDING const std::vector<NPCData>& GameMap::GetNpcDataList() const {
	static const std::vector<NPCData> none;
	return none;
}
PENDING bool GameMap::IsCanWalk(int, int) const { return false; }
PENDING bool GameMap::IsOpacity(engine::Point) const { return false; }
PENDING void GameMap::MissTeamLeader(int, int, const std::vector<MemberPos>&) {}
PENDING void GameMap::MoveMonster(int, engine::Point) {}
PENDING void GameMap::MoveToPosition(engine::Point) {}
PENDING qov_hero* GameMap::MyHeroNode() { return nullptr; }
PENDING void GameMap::OnNearPlayerClick(engine::Node*) {}
PENDING void GameMap::PlaceHero(engine::Point) {}
PENDING void GameMap::PlayerCreateTeam(int) {}
PENDING void GameMap::PlayerLeaveTeam(int, int, engine::Point, int) {}
PENDING void GameMap::PromoteTeamLeader(int, int) {}
PENDING void GameMap::RemoveMonsterById(int) {}
PENDING void GameMap::RemoveNPCById(int, int) {}
PENDING void GameMap::ResetData(int, int) {}
PENDING void GameMap::SearchMonster(bool) {}
PENDING void GameMap::setAutoMove(engine::Point) {}
PENDING void GameMap::SetCameraPos(engine::Point) {}
PENDING void GameMap::SetFightMode(bool) {}
PENDING void GameMap::setMyHeroAndFollowVisible(bool) {}
PENDING void GameMap::setNearPlayerTeamId(int, int) {}
PENDING void GameMap::SetNianshouPos(int, engine::Point) {}
PENDING void GameMap::SetNpcLogo(int, int) {}
PENDING void GameMap::SetNpcState(int, int) {}
PENDING void GameMap::setTouchEnabled(bool) {}
PENDING void GameMap::StartNPCCollect(int, int, int, int) {}
PENDING void GameMap::StopALL() {}
PENDING void GameMap::StopCommonCollect() {}
PENDING void GameMap::StopHeroMove() {}
PENDING void GameMap::StopNearPleayerShow(bool) {}
PENDING void GameMap::UpdataFollowPet() {}
PENDING void GameMap::UpdateJiaYuanGuard(const HeroData&) {}
PENDING void GameMap::UpdatePlantGuard(const PlantGuard&) {}
PENDING void GameMap::UpdateUnitWithCamera(engine::Point) {}
PENDING void GameMap::UseTaskItemCallBack(engine::Point) {}
PENDING void GameMap::AddPlantCell(int, const PlantCell&, engine::Point, bool) {}
PENDING void GameMap::UpdatePlantCell(int, const PlantCell&) {}
PENDING void GameMap::startHYMarriage(int, int, int) {}
PENDING void GameMap::setMarriageStartPosAndIndex(int, int, int) {}
PENDING void GameMap::finishMarriage() {}
PENDING void GameMap::setMarriageMenuData(int, int, int, int, int) {}
PENDING void GameMap::showMarriageHappyValue(int, bool) {}
PENDING void GameMap::showMarriageLoveFlag(int) {}
PENDING void GameMap::playMarriageFlowerEffect() {}
PENDING void GameMap::playMarrigeFireEffect() {}
