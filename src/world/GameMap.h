#pragma once
#include "control/Window.h"
#include "data/records/Map.h"
#include <string>
#include <vector>

class qov_Stream;
class qov_hero;
struct HeroData;
struct PlantCell;
struct PlantGuard;
struct TaskTrackData;

// The map of the player's scene, and everybody on it.
//
// Nodes stand on it in map points, which count from its lower left corner. Records, routes and messages hold grid points,
// which count from its upper left corner; Flip turns one into the other. A cell has 32 x 32 points, the first row on top.
class GameMap : public engine::Node {
public:
	static constexpr WindowPlace kPlace{11, 1};
	static constexpr int kMyHeroTag = 222;
	static constexpr float kCellSize = 32;
	enum CreatureType { kNpc,
		kMonster,
		kMyHero };

	static GameMap* create();
	static qov_hero* MyHeroNode(); // the player's own character on the game's map; null without either

	engine::Size GetMapSize() const;
	engine::Point Flip(engine::Point point) const;
	bool IsCanWalk(int x, int y) const; // cells
	bool IsOpacity(engine::Point cell) const; // creatures shine through there
	int CalcCreatureZOrder(float gridY, int type) const;

	// ---- The scene
	void ResetData(int sceneId, int mapId); // empties the map unless the player stays in the scene
	void ChangeScene(const HeroData& player, bool unused);
	const HeroData& GetHeroData() const; // the player as he came here; scene and map are -1 before
	qov_hero* GetHeroNode() const; // his character on this map
	void SetFightMode(bool on); // the player stays where he is
	bool GetFightMode() const;
	void AddGate(engine::Point gridPoint);

	// ---- Camera
	engine::Point GetCameraLeftDownPoint(engine::Point gridPoint) const; // the map point in the screen's corner
	void SetCameraPos(engine::Point gridPoint);
	void UpdateUnitWithCamera(engine::Point gridPoint); // shows who comes into view there
	void PlaceHero(engine::Point gridPoint); // at once; his followers and the camera go with him

	// ---- Walking
	void BindAutoMoveCallBack(); // AutoPathMgr tells this map where to go
	void MoveToPosition(engine::Point mapPoint); // as if it had been tapped
	void AutoPath(TaskTrackData& target, bool changeCity);
	void StopHeroMove(); // also automatic walks and fights
	void StopALL(); // before something new begins
	void setAutoMove(engine::Point cell);
	void setTouchEnabled(bool enabled);
	void SearchMonster(bool unused); // the next step of automatic fighting
	void UseTaskItemCallBack(engine::Point cell); // offers the item that a quest wants used there
	bool CheckNearNpc(int npcId); // talks to it when the player stands beside it
	// The free cell two cells beside that point that is nearest to the player, and how far it is in cells; -1 without a player.
	float FindNearestPath(engine::Point gridPoint, engine::Point& cell) const;
	float CalcHeroBetweenNPCDistance(int npcId, engine::Point& gridPoint) const; // the same beside an NPC; -1 also without it
	static engine::Point CalcMoveDirection(engine::Point from, engine::Point to); // -1, 0 or 1 each

	// ---- Other players
	void DealMsgAllPlayerInfo(qov_Stream& body);
	void DealMsgPlayerMoveUpdate(qov_Stream& body);
	void DealMsgPlayerIOScence(qov_Stream& body);
	void DealMsgSinglePlayerInfo(qov_Stream& body);
	void DealMsgPlayerUpdateState(qov_Stream& body);
	void DealMsgAdjustPlayerPos(qov_Stream& body);
	const std::vector<HeroData>& getNearPlayer() const;
	int GetNearPlayerIdx(int id) const; // -1
	void OnNearPlayerClick(engine::Node* character);
	void clearSelNearPlayer();
	void StopNearPleayerShow(bool hide);
	bool CanHideNearPlayer() const; // the scene always shows them
	void setMyHeroAndFollowVisible(bool visible);

	// ---- Teams. Positions are grid points.
	struct MemberPos {
		int id;
		engine::Point pos;
	};
	void PlayerCreateTeam(int id);
	void AddTeamPlayer(int leader, int member, bool isAFK);
	void AddTeamPlayer(qov_Stream& body); // only makes them known
	void PlayerLeaveTeam(int leader, int member, engine::Point pos, int unused); // the leader himself: the team ends
	void ChangeTeamLeader(int to, int from); // from -1: whoever leads him now
	void PromoteTeamLeader(int to, int from);
	void MissTeamLeader(int to, int from, const std::vector<MemberPos>& members); // the old one has vanished
	void AFKTeam(int leader, int member, engine::Point unused, int unused2);
	void setNearPlayerTeamId(int id, int teamId);

	// ---- NPCs and monsters
	void AddNPC(const NPCData& npc);
	void AddNPCEnd(); // all of a message have been added
	void RemoveNPCById(int id, int serialNum);
	void ClearAllNPC();
	void SetNpcState(int npcId, int state);
	void SetNpcLogo(int npcId, int logo);
	NPCData* FindNPC(int id, bool nearest); // null; else the first of that id
	const std::vector<NPCData>& GetNpcDataList() const;
	void AddMonster(const MoveMonsterData& monster);
	void MoveMonster(int id, engine::Point gridPoint);
	void RemoveMonsterById(int id);
	void ClearAllMonster();
	void SetNianshouPos(int id, engine::Point gridPoint); // the new-year beast
	const std::vector<MoveMonsterData>& GetMonsterDataList() const;

	// ---- Collecting: the player stands still until a bar is full.
	void StartNPCCollect(int kind, int npcId, int serialNum, int seconds);
	void StopCommonCollect();

	// ---- What goes with the player, and objects of homes and manors
	void CheckHeroWeaponEffect();
	void UpdataFollowPet();
	void UpdateJiaYuanGuard(const HeroData& hero);
	void UpdatePlantGuard(const PlantGuard& guard);
	void AddPlantCell(int area, const PlantCell& cell, engine::Point at, bool showMark);
	void UpdatePlantCell(int area, const PlantCell& cell);

	// ---- Weddings
	void startHYMarriage(int state, int leaderId, int partnerId); // a parade of the second kind
	void setMarriageStartPosAndIndex(int x, int y, int step); // how far it has come
	void finishMarriage();
	void setMarriageMenuData(int kind, int candyWait, int candyLeft, int loveWait, int loveLeft);
	void showMarriageHappyValue(int value, bool secondKind);
	void showMarriageLoveFlag(int playerId);
	void playMarriageFlowerEffect();
	void playMarrigeFireEffect();
};
