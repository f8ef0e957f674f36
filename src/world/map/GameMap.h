#pragma once
#include "control/Window.h"
#include "data/records/Hero.h"
#include "data/records/Map.h"
#include "world/paths/CAStar.h"
#include <optional>
#include <string>
#include <unordered_map>
#include <vector>

class MapObject;
class UrvaAnim;
class qov_Stream;
class qov_hero;
struct CopyDropAward;
struct PlantCell;
struct PlantFurniture;
struct PlantGuard;
struct TaskTrackData;
struct WorshipModel;
class MarriageNode;
struct YuRenJie;
namespace engine {
class Sprite;
}

// The map of the player's scene, and everybody on it.
//
// Nodes stand on it in map points, which count from its lower left corner. Records, routes and messages hold grid points,
// which count from its upper left corner; Flip turns one into the other. A cell has 32 x 32 points, the first row on top.
class GameMap : public engine::Node { // tolua_export
public:
	static constexpr WindowPlace kPlace{11, 1};
	static constexpr int kMyHeroTag = 222;
	static constexpr float kCellSize = 32;
	enum CreatureType {
		kNpc,
		kMonster,
		kMyHero
	};

	static GameMap* create(); // tolua_export
	static qov_hero* MyHeroNode(); // the player's own character on the game's map; null without either

	engine::Size GetMapSize() const { return m_mapSize; } // tolua_export
	engine::Point Flip(engine::Point point) const { return {point.x, m_mapSize.height - point.y}; }
	static engine::Point CellOf(engine::Point gridPoint) { return gridPoint * (1 / kCellSize); } // not rounded
	bool IsCanWalk(int x, int y) const { return m_grid.CanWalk(x, y); } // cells // tolua_export
	bool IsOpacity(engine::Point cell) const; // creatures shine through there // tolua_export
	int CalcCreatureZOrder(float gridY, int type) const; // tolua_export

	// ---- The scene
	void ResetData(int sceneId, int mapId); // empties the map unless the player stays in the scene // tolua_export
	void ChangeScene(const HeroData& player, bool unused); // tolua_export
	void ForgetScene() { m_player.sid = -1; } // also the same one is then entered anew
	void ShowScenery(const HeroData& player); // for a cutscene's map: only his scene's ground and gates, and nothing happens on it
	const HeroData& GetHeroData() const { return m_player; } // the player as he came here; scene and map are -1 before // tolua_export
	qov_hero* GetHeroNode() const; // his character on this map // tolua_export
	void SetFightMode(bool on); // the player stays where he is // tolua_export
	bool GetFightMode() const { return m_isFighting; } // tolua_export
	void AddGate(engine::Point gridPoint); // tolua_export
	void StartPlayBgMusic(const HeroData& player); // of his scene // tolua_export

	// ---- Camera
	engine::Point GetCameraLeftDownPoint(engine::Point gridPoint) const; // the map point in the screen's corner // tolua_export
	void SetCameraPos(engine::Point gridPoint); // tolua_export
	void UpdateUnitWithCamera(engine::Point gridPoint); // shows who comes into view there // tolua_export
	void PlaceHero(engine::Point gridPoint); // at once; his followers and the camera go with him
	void SetLayoutMode(bool on); // the player drags the map and its decorations instead of walking
	void AddHomeThing(int id, float x, float y); // a decoration, at that window point // tolua_export

	// ---- Walking
	qov_hero* Walker() const; // the player's character; null while it follows a leader or a parade: nothing else makes it walk or stop
	void BindAutoMoveCallBack(); // AutoPathMgr tells this map where to go // tolua_export
	void MoveToPosition(engine::Point mapPoint); // as if it had been tapped // tolua_export
	void AutoPath(TaskTrackData& target, bool changeCity); // tolua_export
	void StopHeroMove(); // also automatic walks and fights // tolua_export
	static void StopAutoFight(); // before a walk is begun: this stops the player
	void StopALL(); // before something new begins // tolua_export
	void setAutoMove(engine::Point cell); // below 0: an automatic walk has come to its point on this map // tolua_export
	void SearchMonster(bool unused); // the next step of automatic fighting // tolua_export
	void UseTaskItemCallBack(engine::Point cell); // offers the item that a quest wants used there // tolua_export
	bool IsBesideNpc(int npcId); // near enough to talk
	bool CheckNearNpc(int npcId); // talks to it when the player stands beside it // tolua_export
	// The free cell two cells beside that point that is nearest to the player, and how far it is in cells; -1 without a player.
	float FindNearestPath(engine::Point gridPoint, engine::Point& cell) const;
	float CalcHeroBetweenNPCDistance(int npcId, engine::Point& gridPoint) const; // the same beside an NPC; -1 also without it
	// Of the free cells around a cell, so many away, the one nearest to another; the cell itself and -1 when none is free.
	engine::Point CalcPointNearestDest(engine::Point cell, engine::Point to, float away, float* distance) const;
	static engine::Point CalcMoveDirection(engine::Point from, engine::Point to); // -1, 0 or 1 each // tolua_export

	// ---- Other players
	void DealMsgAllPlayerInfo(qov_Stream& body); // tolua_export
	void DealMsgPlayerMoveUpdate(qov_Stream& body); // tolua_export
	void DealMsgPlayerIOScence(qov_Stream& body); // tolua_export
	void DealMsgSinglePlayerInfo(qov_Stream& body); // tolua_export
	void DealMsgPlayerUpdateState(qov_Stream& body); // tolua_export
	void DealMsgAdjustPlayerPos(qov_Stream& body); // tolua_export
	const std::vector<HeroData>& getNearPlayer() const { return m_near; } // tolua_export
	int GetNearPlayerIdx(int id) const; // -1 // tolua_export
	void OnNearPlayerClick(engine::Node* character); // tolua_export
	void OnFactionZonePKCallBack(engine::Node* dialog); // the player accepts a duel; a script's dialog names the other by its z // tolua_export
	void clearSelNearPlayer(); // tolua_export
	void StopNearPleayerShow(bool hide); // tolua_export
	void HidePlayersAsSet(); // as the player's settings want it, where the scene allows that
	bool CanHideNearPlayer() const; // the scene always shows them // tolua_export
	void setMyHeroAndFollowVisible(bool visible); // tolua_export

	// ---- Teams. Positions are grid points.
	struct MemberPos {
		int id;
		engine::Point pos;
	};
	void PlayerCreateTeam(int id);
	void AddTeamPlayer(int leader, int member, bool isAFK);
	void AddTeamPlayer(qov_Stream& body); // with their looks: some weren't known here
	void PlayerLeaveTeam(int leader, int member, engine::Point pos, int unused); // the leader himself: the team ends
	void ChangeTeamLeader(int to, int from); // from -1: whoever leads him now
	void PromoteTeamLeader(int to, int from);
	void MissTeamLeader(int to, int from, const std::vector<MemberPos>& members); // the old one has vanished
	void AFKTeam(int leader, int member, engine::Point unused, int unused2);
	void UpdateMyTeam(); // the store has a new list of it
	void setNearPlayerTeamId(int id, int teamId); // into another one than before: he walks on his own

	// ---- NPCs and monsters
	void AddNPC(const NPCData& npc); // tolua_export
	void AddNPCEnd(); // all of a message have been added // tolua_export
	void RemoveNPCById(int id, int serialNum); // tolua_export
	void ClearAllNPC(); // tolua_export
	void SetNpcState(int npcId, int state); // tolua_export
	void SetNpcLogo(int npcId, int logo); // tolua_export
	NPCData* FindNPC(int id, bool nearest); // null; else the first of that id // tolua_export copied
	const std::vector<NPCData>& GetNpcDataList() const { return m_npcs; } // tolua_export
	void AddMonster(const MoveMonsterData& monster); // tolua_export
	void InitMonster(const std::vector<MoveMonsterData>& monsters); // in place of all // tolua_export
	void MoveMonster(int id, engine::Point gridPoint); // tolua_export
	void RemoveMonsterById(int id); // tolua_export
	void ClearAllMonster(); // tolua_export
	void SetNianshouPos(int id, engine::Point gridPoint); // the new-year beast // tolua_export
	void ShowNianshouTalk(const std::string& text); // tolua_export
	void showNianshouMenu(bool show); // its bar in place of the main menu
	const std::vector<MoveMonsterData>& GetMonsterDataList() const { return m_monsters; } // tolua_export

	// ---- Collecting: the player stands still until a bar is full. One at a time: a new one takes the place of the old.
	// The callbacks get the target: `done` when the bar is full, `stopped` when the player does something else. Neither comes
	// when the target or the map has gone.
	//   map->StartCommonCollect(2, plot, Str(kTextWatering), {this, &GameMap::Water});
	using Collected = engine::Callback<engine::Node*>;
	void StartCommonCollect(float seconds, engine::Node* target, const std::string& caption, const Collected& done, const Collected& stopped = {});
	void StartNPCCollect(int kind, int npcId, int serialNum, int seconds); // tolua_export
	void StopCommonCollect(); // tolua_export

	// ---- What a dungeon's room leaves behind: so many drops in a row. One that is shown goes away instead.
	void UpdateCopyDropItem(int id, const CopyDropAward& drop, int index, int count); // tolua_export

	// ---- What goes with the player
	void UpdataFollowPet(); // tolua_export
	void AddConvoyFollow(const ConvoyData& convoy, int state); // tolua_export
	void DelConvoyFollow(const ConvoyData& convoy); // the pet takes the cart's place // tolua_export
	void SetFollowShengQi(int artifactId); // tolua_export
	void UpdateRide(const std::vector<HorseData>& horses, int index); // tolua_export
	void setMyHeroFootId(int id); // tolua_export
	void CheckHeroWeaponEffect(); // tolua_export
	bool SetSelfFishingMode(bool on); // false, and nothing happens, outside the fishing scene // tolua_export
	// The answer was yes to a question about an escort: that of the player tapped last, or the way to the own one's NPC.
	void ConvoyOptionCallBack(engine::Node* dialog); // tolua_export
	void ConvoyGoToFightCallBack(engine::Node* dialog); // tolua_export
	void ConvoyServerCallBack(engine::Node* dialog); // tolua_export

	// ---- Objects of homes and manors
	// Places are map points. An object takes the place of the one with the same numbers; what isn't there isn't updated.
	void AddPlantCell(int area, const PlantCell& cell, engine::Point at, bool showMark);
	void UpdatePlantCell(int area, const PlantCell& cell);
	void AddPlantOpenDescLabel(bool isShown, int level, engine::Point at); // of a locked area
	void AddPlantGodTree(const std::string& guildName, int level, engine::Point at);
	void AddPlantMagicFire(engine::Point at);
	void UpdateMagicFire(bool isLit);
	void AddPlantGuard(bool isOpen, const PlantGuard& guard, engine::Point at);
	void UpdatePlantGuard(const PlantGuard& guard);
	void UpdateJiaYuanGuard(const HeroData& hero); // wherever he guards the home
	void RemoveAllPlantObjects();
	void AddFurniture(int area, const PlantFurniture& piece, engine::Point at, bool unused);
	void UpdateFurnCell(int area, const PlantFurniture& piece, bool withButtons);
	void SetFurnCellEnabled(int area, const PlantFurniture& piece, bool on); // never unless the home is being decorated
	void SetAllFurnEnabled(bool on);
	void RemoveAllRoomObjects();
	void DelayShowPlantUI(); // the place's title in the main menu, as soon as that is there; and a manor's welcome
	void DelayShowJiaYuanUI(); // only a yard's title

	// ---- Events
	void YuRenJieShowDia(const YuRenJie& event); // NPCs say their April-fool texts
	void InitMobaiModel(const std::vector<WorshipModel>& statues, bool removeOld); // on the worship map
	void addXJDHchampion(const std::vector<HeroData>& champions); // of the sword contest, in place of those before

	// ---- Weddings
	void startMarriage(int type, int leaderId, int partnerId);
	void startHYMarriage(int type, int leaderId, int partnerId); // a parade of the second kind
	void setMarriageStartPosAndIndex(int x, int y, int step); // how far it has come
	void finishMarriage();
	void setMarriageMenuData(int kind, Deadline candyWait, int candyLeft, Deadline loveWait, int loveLeft);
	void showMarriageHappyValue(int value, bool secondKind);
	void showMarriageLoveFlag(int playerId);
	void playMarriageFlowerEffect();
	void playMarrigeFireEffect();

	// ---- Scripts may call these; nothing happens.
	void UpdateMapWithPoint(...) {} // tolua_export
	void ShowDecoration(...) {} // tolua_export
	void removeAction(...) {} // tolua_export
	void InitNpc(...) {} // tolua_export
	void DealDoubleRide(...) {} // tolua_export
	void ShowMsBossHpBar(...) {} // tolua_export

	bool init() override;

private:
	// The scene
	void LoadMapPathAndImage(int mapId);
	void PlaceSlices(int mapId);
	void CheckHeroNode(const HeroData& player);
	void ClearAllCreature();
	void ShowGates(int sceneId);
	void ShowActivityUI();
	bool ResumeWalk(); // false when nothing more is to be done in this scene
	void AddMapEffects(int mapId);

	// Camera and touches
	engine::Rect ViewAround(engine::Point gridPoint) const;
	void MoveMap(engine::Point by);
	void ShowTreasureHint(engine::Point gridPoint);
	void OnDig();
	bool touchBegan(const engine::Touch& touch) override;
	void touchMoved(const engine::Touch& touch) override;
	void touchEnded(const engine::Touch&) override { m_dragged = nullptr; }
	void touchCancelled(const engine::Touch&) override { m_dragged = nullptr; }

	// Walking
	void OnAutoMoveCallBack(engine::Point gridPoint);
	void OnAutoChatCallBack(bool arrived, engine::Node*);
	void OnHeroMoveCallBack(bool arrived, engine::Node*);
	void OnClickAniCallBack();
	void setAutoMoveEffect(bool on);
	void ResetSelectedNPC(int index);
	bool IsChangeFishMode(); // asks the fishing player whether he wants to stop
	void StopFishingCallBack();

	// Homes and manors
	void AddPlantObject(MapObject* object, engine::Point at, int tag);
	void OnPlantObjectClick(MapObject* object, engine::Point tap);
	void OnPlantObjectReached(engine::Node* object);

	// Collecting and drops
	struct Collect {
		engine::WeakPtr<engine::Node> target;
		Collected done, stopped;
		float left = 0, total = 0; // seconds
	};
	void OnCollectUpdate(float seconds);
	void EndCollect(Collected Collect::*tell = nullptr);
	void OnNpcCollected(engine::Node* npc);
	void OnNpcCollectStopped(engine::Node* npc);
	void OnCopyDropClick(MapObject* node, engine::Point);
	void OnUnlockDropItem();

	// Other players
	HeroData* FindNear(int id);
	HeroData* FindPlayer(int id); // the player himself too
	qov_hero* ShownCharacter(const HeroData& player) const; // of one that FindPlayer gave; null while he has none
	void OprNearTeamPlayer(qov_Stream& body, HeroData&& player);
	void ReadLooks(qov_Stream& body, HeroData& player, bool isFull) const;
	void Meet(HeroData&& player);
	void MeetMembers(std::vector<HeroData>&& members, const HeroData& leader);
	void AddSingleNearPlayer(HeroData&& player);
	void RemoveNearPlayer(int index);
	void ClearAllNearPlayer();
	void CreateHero(HeroData& player);
	void CheckSingleNearPlayer(const HeroData& player, qov_hero* character);
	bool MayBeSeen(const HeroData& player, int seen) const; // beside so many others
	void UpdateCharacters(bool buildsNext = false);
	void UpdateCharacter(HeroData& player, qov_hero* leader, bool isInView, bool isSeen);
	void OnNearPlayerUpdate();

	// Teams
	static bool IsLed(const HeroData& player);
	const HeroData* LeaderOf(const HeroData& player); // whom he walks behind; null: nobody
	void SetTeam(int playerId, int leaderId, bool isAway);
	void KeepPlace(HeroData& player);
	void MoveTeam(int to, int from);
	void PlacePlayer(int playerId, engine::Point gridPoint);

	// Weddings
	static bool isMarriageRole(const HeroData& player);
	static bool isMarriageLeaderRole(const HeroData& player);
	void AskMarriageCar(const HeroData& leader); // the server tells how far it has come
	void ShowMarriageCar(HeroData& leader, bool isInView);
	void syncMarriageFlowPosByLeader(const HeroData& leader);
	void checkChangeMarriageLeader(HeroData& leaving);
	void StartParade(int HeroData::*kind, int type, int leaderId, int partnerId);
	void createMarriageCar(const HeroData& leader, qov_hero* character);
	void initMarriageFlowPath(qov_hero* leader, engine::Point start, int lastStep);
	void checkHideMarraigeHeroNode();
	void OnMarriageOverCallBack();
	void RemoveMarriageCar();
	void LeaveParade(); // with the scene
	void LeaveEndedParade();

	// Statues
	void AddMobaiModel(const WorshipModel& statue);
	void OnMobaiClick(MapObject* statue, engine::Point tap);

	// NPCs and monsters
	void OnNPCClick(engine::Node* node);
	int FindNPCInd(int id, bool nearest) const;
	int FindNPCInd(int id, int serialNum) const;
	void ShowNpcs(const engine::Rect& view);
	void CreateMonster(MoveMonsterData& monster);
	void ShowMonster(MoveMonsterData& monster, bool isInView);

	engine::Size m_mapSize;
	CAStar m_grid;
	std::vector<bool> m_shining; // by cell; empty when none is
	int m_columns = 0, m_rows = 0;
	int m_slices = 0; // of the picture
	std::vector<engine::Point> m_gates; // map points
	HeroData m_player;
	bool m_isFighting = false;

	bool m_isLayoutMode = false;
	bool m_isTreasureHinted = false; // since the player came near
	std::vector<engine::WeakPtr<engine::Sprite>> m_things; // that can be dragged
	engine::WeakPtr<engine::Sprite> m_dragged;

	engine::Point m_lastTouch; // map point
	engine::RefPtr<UrvaAnim> m_tapMark;
	engine::WeakPtr<engine::Node> m_plantTarget; // the player walks there
	std::optional<Collect> m_collect;
	int m_tappedDrop = 0; // its id
	bool m_isTappedDropLocked = false;

	std::vector<HeroData> m_near; // in the order of their coming
	std::unordered_map<int, int> m_nearIndex; // by id
	int m_selected = 0; // the id of the player tapped last; 0: none
	engine::WeakPtr<MarriageNode> m_car;
	int m_carLeader = 0, m_awaitedLeader = 0; // whose car is shown, and asked for
	int m_paradeScene = 0;

	std::vector<NPCData> m_npcs;
	int m_selectedNpc = -1;
	std::vector<MoveMonsterData> m_monsters;
	std::vector<engine::WeakPtr<engine::Node>> m_statues, m_champions; // the champions' rings too
}; // tolua_export
