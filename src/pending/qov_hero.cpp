/*
 * Gives the heroes of the map an interface whose methods change nothing. Commands drop their
 * arguments, and queries answer with null, zero, false or an empty list whatever was set before.
 * No state links a setter to its getter, so the order of calls doesn't matter. The one thing that
 * is shared is the HeroData that GetHeroData hands out.
 */
#include "world/qov_hero.h"
#include "engine/Pending.h"

PENDING void qov_hero::AddDoubleRide(const HeroData&) {}
PENDING void qov_hero::AddFollowHero(qov_hero*) {}
PENDING void qov_hero::AddGuangHuan(int) {}
PENDING void qov_hero::AddMovePath(engine::Point, bool) {}
PENDING void qov_hero::AddPetFllow(int, const std::string&, int) {}
// The correction is zero, so a position that adds it stays as it is.
PENDING float qov_hero::AdjustHeadPos() const { return 0; }
PENDING void qov_hero::BreakConvoyCheck() {}
PENDING void qov_hero::CancellDoubleRide() {}
PENDING void qov_hero::ClearFollowPath() {}
// Null for any data: the result must be tested before a hero is added to a map or given a
// callback.
PENDING qov_hero* qov_hero::create(const HeroData&) { return nullptr; }
PENDING void qov_hero::DelConvoy(const ConvoyData&) {}
// The list is a fresh, empty one on each call, so a loop over it has no turns.
PENDING std::vector<qov_hero*> qov_hero::GetFollowHero() const { return {}; }
PENDING HeroData& qov_hero::GetHeroData() {
	// Made on the first call and kept until the program ends. The reference isn't const and every
	// hero returns the same object, so what is written through one is read through all the others.
	static HeroData none;
	return none;
}
PENDING UrvaAnim* qov_hero::GetHeroNode() const { return nullptr; }
PENDING std::vector<UrvaAnim*> qov_hero::GetHorseNodes() const { return {}; }
// Stays null after SetLeader too, as that keeps no pointer.
PENDING qov_hero* qov_hero::getLeader() const { return nullptr; }
PENDING engine::Point qov_hero::GetLogicPoint() const { return {}; }
// SetSpeed, saveSpeed and recoverSpeed don't change this zero, so it must not be used as a divisor
// untested.
PENDING int qov_hero::GetSpeed() const { return 0; }
PENDING void qov_hero::HideHeroName(bool) {}
PENDING void qov_hero::HideHeroShadow(bool) {}
PENDING void qov_hero::HideRideHorse() {}
PENDING bool qov_hero::IsCertainPathMoving() const { return false; }
PENDING bool qov_hero::IsFollow(int) const { return false; }
PENDING bool qov_hero::IsFollowed() const { return false; }
PENDING bool qov_hero::IsHidden() const { return false; }
PENDING bool qov_hero::IsMapHero() const { return false; }
// Stays false after AddMovePath or StartAutoMove, so whoever waits for a walk to begin won't see
// it here.
PENDING bool qov_hero::IsPathMoving() const { return false; }
PENDING void qov_hero::MoveAlongCertainPath() {}
PENDING void qov_hero::recoverSpeed() {}
PENDING void qov_hero::RemoveAllFollow() {}
PENDING void qov_hero::RemoveFollowById(int) {}
PENDING void qov_hero::RemoveTitleByType(int) {}
PENDING void qov_hero::ResetCertainPath(const std::vector<engine::Point>&) {}
PENDING void qov_hero::ResetToNormalState() {}
PENDING void qov_hero::saveSpeed() {}
PENDING void qov_hero::SetAFK(bool) {}
PENDING void qov_hero::SetAutoPathState(bool) {}
PENDING void qov_hero::setBaseIndex(int) {}
PENDING void qov_hero::SetBattleState(int) {}
PENDING void qov_hero::SetDirection(engine::Point) {}
PENDING void qov_hero::SetFishingMode(bool) {}
PENDING void qov_hero::setFollowVisible(bool) {}
PENDING void qov_hero::setFootId(int) {}
PENDING void qov_hero::SetHeroNameColor(engine::Color) {}
PENDING void qov_hero::SetHookState(bool) {}
PENDING void qov_hero::SetHorseNodesOpacity(int) {}
PENDING void qov_hero::SetHorseNodesVisible(bool) {}
PENDING void qov_hero::SetIsChoose(bool) {}
PENDING void qov_hero::SetLeader(qov_hero*) {}
PENDING void qov_hero::SetLightRing(bool, int, engine::Color) {}
PENDING void qov_hero::setMarriageData(const HeroData&) {}
PENDING void qov_hero::setMarriageNode(MarriageNode*) {}
PENDING void qov_hero::setMarriageStartPos(int, int) {}
PENDING void qov_hero::SetMedalType(int) {}
// The callback isn't stored, so no step is ever reported to it.
PENDING void qov_hero::SetMoveCallback(const engine::Callback<engine::Point>&) {}
PENDING void qov_hero::SetMoveState(int) {}
// The end of a path isn't reported either: what should follow a walk doesn't start from here.
PENDING void qov_hero::SetPathEndCallback(const engine::Callback<bool, engine::Node*>&, bool) {}
PENDING void qov_hero::SetPause(bool) {}
PENDING void qov_hero::SetRideHorse(const std::vector<HorseData>&, int) {}
PENDING void qov_hero::SetShenqiType(int) {}
PENDING void qov_hero::SetShieldValue(int) {}
PENDING void qov_hero::SetSpeed(int) {}
// Taps don't reach the callback, as it is dropped on return.
PENDING void qov_hero::SetTapCallback(const engine::Callback<engine::Node*>&) {}
PENDING void qov_hero::SetTeamId(int) {}
PENDING void qov_hero::SetTransformShape(bool, int, const std::string&) {}
PENDING void qov_hero::SetVipLevel(int) {}
PENDING void qov_hero::SetWeaponEffect(int, int) {}
PENDING void qov_hero::showMarriageLoveFlag() {}
PENDING void qov_hero::Start() {}
PENDING void qov_hero::StartAutoMove(const std::vector<engine::Point>&) {}
PENDING void qov_hero::StartNow() {}
PENDING void qov_hero::Stop() {}
PENDING void qov_hero::StopMove() {}
PENDING void qov_hero::UpdateConvoy(const ConvoyData&, int) {}
PENDING void qov_hero::UpdateFactionName(const std::string&, int, int, int) {}
PENDING void qov_hero::UpdateFishModel(const HeroData&) {}
PENDING void qov_hero::UpdateFsModel(const HeroData&) {}
PENDING void qov_hero::UpdateGender(int) {}
PENDING void qov_hero::UpdateHeroName(const std::string&) {}
PENDING void qov_hero::UpdateHeroUrva() {}
PENDING void qov_hero::UpdateHorseUrva() {}
PENDING void qov_hero::UpdateJieYiName(const std::string&, int, int) {}
PENDING void qov_hero::UpdateLights(int) {}
PENDING void qov_hero::UpdateShapeState(int) {}
PENDING void qov_hero::UpdateState(int) {}
PENDING void qov_hero::UpdateTitleShow(const HeroData&) {}
PENDING void qov_hero::UpdateWings(int) {}
