#pragma once
#include "data/records/Hero.h"
#include "engine/Node.h"
#include <string>
#include <vector>

class MarriageNode;
class MonsterNode;
class UrvaAnim;

// A character: the player's own, another player, a member behind his leader, or a model in a window.
// On the map its place is the point between its feet. Points that the server or the path finder gives count from the map's top.
class qov_hero : public engine::Node {
public:
	static qov_hero* create(const HeroData& data);

	HeroData& GetHeroData(); // its own copy
	bool IsMapHero() const; // stands on the map
	bool IsHidden() const; // not shown and not animated; all but the player's own begin so
	UrvaAnim* GetHeroNode() const; // the body
	engine::Point GetLogicPoint() const; // in cells, not rounded
	int GetSpeed() const; // points a second
	void SetSpeed(int speed);
	void saveSpeed();
	void recoverSpeed();

	// ---- Showing. The number of other players on the map is limited.
	void Start(); // if there is room
	void StartNow();
	void Stop();

	// ---- Walking
	void SetDirection(engine::Point direction); // of the joystick: -1, 0 or 1 each
	void SetMoveState(int directionIndex); // turns without walking
	void StopMove();
	void ResetToNormalState(); // stands
	void SetPause(bool pause); // stays where it is, whatever it is told
	void StartAutoMove(const std::vector<engine::Point>& path); // CAStar's
	void AddMovePath(engine::Point to, bool unused = false); // where the server has seen it
	void ResetCertainPath(const std::vector<engine::Point>& path); // in map points
	void MoveAlongCertainPath();
	bool IsCertainPathMoving() const;
	bool IsPathMoving() const; // along the path finder's way or the server's points
	// The end of a path: true on arrival, false when the joystick cut it short. Forgotten after the call unless kept.
	void SetPathEndCallback(const engine::Callback<bool, engine::Node*>& callback, bool keep = false);
	void SetMoveCallback(const engine::Callback<engine::Point>& callback); // tells the new cell, not rounded
	void SetTapCallback(const engine::Callback<engine::Node*>& callback); // of other players
	void ClearFollowPath(); // the trail that pets and members walk along
	void SetFishingMode(bool on);

	// ---- Team
	void SetLeader(qov_hero* leader);
	qov_hero* getLeader() const;
	void SetTeamId(int id);
	void SetAFK(bool away);
	void AddFollowHero(qov_hero* member);
	void RemoveAllFollow();
	void RemoveFollowById(int id);
	bool IsFollow(int id) const;
	bool IsFollowed() const; // by anyone, also by a pet or a cart
	std::vector<qov_hero*> GetFollowHero() const;
	void setFollowVisible(bool visible);

	// ---- Looks
	void UpdateGender(int sex);
	void UpdateFsModel(const HeroData& data); // ascension
	void UpdateFishModel(const HeroData& data);
	void UpdateHeroUrva(); // the body with all its layers
	void UpdateHorseUrva(); // the mount, then the body
	void SetRideHorse(const std::vector<HorseData>& horses, int index);
	void HideRideHorse();
	std::vector<UrvaAnim*> GetHorseNodes() const;
	void SetHorseNodesOpacity(int opacity);
	void SetHorseNodesVisible(bool visible);
	void UpdateLights(int id);
	void UpdateWings(int id);
	void SetWeaponEffect(int weaponId, int glowId);
	void SetShenqiType(int artifactId);
	void SetTransformShape(bool on, int monsterId, const std::string& label);
	void UpdateShapeState(int state); // 1 hides the shape
	void AddDoubleRide(const HeroData& partner);
	void CancellDoubleRide();
	void HideHeroShadow(bool hide);

	// ---- Labels and marks
	void UpdateHeroName(const std::string& name);
	void HideHeroName(bool hide);
	void SetHeroNameColor(engine::Color color);
	void UpdateTitleShow(const HeroData& data);
	void RemoveTitleByType(int type);
	void UpdateFactionName(const std::string& name, int rankType, int heroId, int factionId);
	void UpdateJieYiName(const std::string& name, int heroId, int jieYiId);
	void SetVipLevel(int level);
	void SetMedalType(int medalId);
	void SetBattleState(int state);
	void UpdateState(int state);
	void SetHookState(bool on);
	void SetAutoPathState(bool on);
	void SetIsChoose(bool chosen);
	void SetLightRing(bool on, int opacity, engine::Color color);
	void SetShieldValue(int value); // the ring follows
	void AddGuangHuan(int auraId);
	float AdjustHeadPos() const; // of the player's own head, 0 for others

	// ---- Companions
	void AddPetFllow(int petId, const std::string& name, int quality);
	void UpdateConvoy(const ConvoyData& data, int state);
	void DelConvoy(const ConvoyData& data);
	void BreakConvoyCheck(); // offers to stop another player's escort
	void setFootId(int id);
	void setMarriageNode(MarriageNode* car);
	void setMarriageData(const HeroData& data);
	void setMarriageStartPos(int x, int y);
	void setBaseIndex(int index);
	void showMarriageLoveFlag();
};
