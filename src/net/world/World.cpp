/*
 * Handles what happens around the hero in the world: changes of scene, paths set by the server,
 * the state and logo of NPCs, and details of other players. The Query functions each send one
 * request; the table at the end leads replies to their handlers. Those write to the hero and home
 * stores or to the GameMap, and open or refresh windows last. Most cope with a missing map or
 * window by leaving that part out.
 */
#include "net/world/World.h"
#include "data/records/Plant.h"
#include "data/records/Task.h"
#include "data/stores/CHero.h"
#include "data/stores/CJiaYuan.h"
#include "data/stores/DataMgr.h"
#include "data/tables/DataConsts.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "gameUI/hero/others/HeroInfoLayer.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/social/manor/FactionGuardLayer.h"
#include "net/Common.h"
#include "net/RecordReaders.h"
#include "net/Replies.h"
#include "net/ScriptCalls.h"
#include "shell/GameScene.h"
#include "shell/MsgDealMgr.h"
#include "shell/link/Request.h"
#include "world/map/GameMap.h"
#include "world/paths/AutoPathMgr.h"

static const int kOpenCityLevel = 21; // from here on the hero is carried to other scenes

namespace MsgDealMgr {

// ---- Requests

void QueryHeroMove(int id, int x, int y) { Request(id).Word(x).Word(y).Send(); }
// The scene id takes 32 bits here, but a word in QueryChangeCity.
void QueryGotoNextScene(int sceneId, int gate) { Request(Msg::kNextScene).UInt(sceneId).Word(gate).Send(); }
void QueryChangeCity(int sceneId) { Request(Msg::kChangeCity).Word(sceneId).Send(); }
void QueryChangeSceneDone() { QueryMsgHeader(Msg::kSceneLoaded); }
void QueryCanBattle(int mode) { Request(Msg::kEncounter).Byte(mode).Send(); }

void QueryNPCState(int npcId, int key) { Request(Msg::kNpcState).Word(npcId).Word(key).Send(); }
void QueryStopNpcCollectPro(int npcId, int key) { Request(Msg::kStopCollect).Byte(1).UInt(npcId).UInt(key).Send(); }

void QueryPlayerInfo(int playerId) { Request(Msg::kPlayerInfo).UInt(playerId).Send(); }
void QueryOtherPlayerInfo(int playerId, int mode, int flag) { Request(Msg::kOtherPlayer).UInt(playerId).Byte(mode).Byte(flag).Send(); }

// ---- Scenes

void DealMsgChangeScene(qov_Stream& body) {
	HeroData& hero = MyHero();
	hero.sid = body.ReadWord();
	hero.posx = body.ReadWord();
	hero.posy = body.ReadWord();
	hero.face = body.ReadByte();
	// An unused byte at the end of the message.
	body.ReadByte();
	// Looks up the map picture for the scene just read, so it has to follow the assignment of sid.
	hero.mid = DataConsts::GetInstance()->GetMapPicIdBySid(hero.sid);
}

static void ChangeScene(qov_Stream& body) {
	DealMsgChangeScene(body);
	// With a battle open the scene can't be switched yet: only the record changes now. The flag
	// goes up before OnMyHeroDeath, since the battle looks at it when it ends.
	if (BattleLayer* battle = FindWindow<BattleLayer>()) {
		GameScene::sharedGameScene()->m_isDelayChangeScene = true; // the battle changes the scene when it has ended
		battle->OnMyHeroDeath();
	} else if (GameLayer* game = GameLayer::Current()) {
		game->ChangeScene(MyHero());
	}
}

// The server sends the hero somewhere, to talk or to fight.
void DealMsgAutoPath(qov_Stream& body) {
	TaskTrackData target;
	target.Op = body.ReadByte();
	target.SceneId = body.ReadWord();
	target.PosX = body.ReadWord();
	target.PosY = body.ReadWord();
	target.OpVal = body.ReadWord();

	// Hunting is set up before the map is looked for, so a fight is asked for even when no path
	// can be made.
	if (target.Op == TaskTrackData::kFight) {
		BattleLayer::_Params.m_autoTask = true;
		QueryCanBattle(Encounter::kHunt);
	}
	GameMap* map = FindWindow<GameMap>();
	if (!map) return;
	const HeroData& hero = MyHero();
	// Both conditions must hold: a hero of level 21 in a special scene walks, and so does one of
	// level 20 anywhere.
	const bool isCarried = hero.level >= kOpenCityLevel && !DataMgr::GetInstance()->GetHero().IsInSpaicialScene();
	// Has the hero carried to the target's scene; the returned delay lets the path wait for that.
	// A walking hero starts at once, with 0.
	const float delay = isCarried ? AutoPathMgr::ChangeCity(target.SceneId) : 0;
	engine::Point cell;
	map->FindNearestPath({float(target.PosX), float(target.PosY)}, cell);
	// The path starts from the scene in the hero's record and ends at the cell found above, turned
	// from cells into map units. The whole target goes along, with its op and value.
	AutoPathMgr::GetInstance()->CreatePath(hero.sid, target.SceneId, cell * GameMap::kCellSize, target, false, delay);
}

// ---- NPCs

void DealMsgNpcState(engine::Node* gameLayer, qov_Stream& body) {
	int npcId = body.ReadWord();
	// Skipped, so that the next byte read is the state.
	body.ReadWord();
	int state = body.ReadByte();
	if (GameMap* map = FindChild<GameMap>(gameLayer, GameMap::kPlace.tag)) map->SetNpcState(npcId, state);
}

void DealMsgNpcLogo(engine::Node* gameLayer, qov_Stream& body) {
	int npcId = body.ReadWord();
	int logo = int(body.ReadUInt());
	// Both numbers have been read by now; the map is changed only if it exists and the logo is
	// above 0.
	GameMap* map = FindChild<GameMap>(gameLayer, GameMap::kPlace.tag);
	if (map && logo > 0) map->SetNpcLogo(npcId, logo);
}

// ---- Other players

static void ShowOtherPlayer(const HeroData& hero) {
	engine::Node* game = InGameLayer();
	if (!game) return;
	// Closes an earlier player's window, as at most one is to be found under this tag.
	RemoveWindow<HeroInfoLayer>();
	HeroInfoLayer* window = HeroInfoLayer::CreateWithData(hero);
	if (!window) return;
	bool inBattle = FindWindow<BattleLayer>();
	// In battle the window gets priority -150 and lies five levels above the BattleLayer;
	// elsewhere it has -135 and its usual place.
	window->SetPriority(inBattle ? -150 : -135);
	game->addChild(window, inBattle ? BattleLayer::kPlace.z + 5 : HeroInfoLayer::kPlace.z, HeroInfoLayer::kPlace.tag);
}

static void KeepHomeGuard(const HeroData& hero) {
	PlantGuard guard;
	guard.m_ownerId = hero.id;
	guard.m_index = 0;
	// Both flags follow from the id. With id 0 they are false and the hero isn't copied, so place
	// 0 is stored as unguarded.
	guard.m_hasHero = guard.m_hasDetail = hero.id != 0;
	if (hero.id != 0) guard.m_hero = hero;
	CJiaYuan& home = DataMgr::GetInstance()->GetJiaYuan();
	home.insertGuard(hero);
	home.UpdatePlantGuard(guard.m_index, guard);

	if (FactionGuardLayer* window = FindWindow<FactionGuardLayer>()) window->UpdateLayerInfo(guard);
	// The map is told twice: once with the guard's record for the plants, once with the hero
	// himself.
	if (GameMap* map = FindWindow<GameMap>()) {
		map->UpdatePlantGuard(guard);
		map->UpdateJiaYuanGuard(hero);
	}
}

int DealMsgOtherPlayerInfo(qov_Stream& body, int mode) {
	// Returns 0 without touching the rest of the body. After an accepted result it returns 1, even
	// for a mode that has no case here.
	if (!ReadResult(body)) return 0;
	CHero& heroes = DataMgr::GetInstance()->GetHero();
	switch (mode) {
	case PlayerView::kWindow:
		ReadHeroDetailData(body, heroes.otherHero);
		break;
	case PlayerView::kRenShenGuo:
		ReadHeroDetailData(body, heroes.renShenGuoHero);
		// The scripts are told only once renShenGuoHero is filled.
		ToScripts::RivalLoaded();
		break;
	case PlayerView::kHomeGuard: {
		// A home guard is read into a record of its own, so the hero last shown in the window
		// stays in otherHero.
		HeroData guard;
		ReadHeroDetailData(body, guard);
		KeepHomeGuard(guard);
		break;
	}
	}
	return 1;
}

static void ReadOtherPlayer(qov_Stream& body) {
	const int mode = body.ReadByte();
	// Mode first, result second: the order of the body. The window opens from the stored
	// otherHero, and only for kWindow.
	if (DealMsgOtherPlayerInfo(body, mode) && mode == PlayerView::kWindow) ShowOtherPlayer(DataMgr::GetInstance()->GetHero().otherHero);
}

static const Replies kWorld{
	{Msg::kChangeScene, ChangeScene},
	{Msg::kNpcState, [](qov_Stream& body) { DealMsgNpcState(InGameLayer(), body); }},
	{Msg::kNpcLogo, [](qov_Stream& body) { DealMsgNpcLogo(InGameLayer(), body); }},
	{Msg::kAutoPath, DealMsgAutoPath},
	{Msg::kOtherPlayer, ReadOtherPlayer},
};

}
