/*
 * Moves the hero between scenes and sends him along paths the server chooses. ChangeScene writes
 * the new scene and position into the hero's record and then has the GameLayer switch, or leaves
 * that to a running battle. DealMsgAutoPath reads a target, starts the hunt if it is a fight, and
 * gives the route to AutoPathMgr.
 */
#include "net/world/Scenes.h"
#include "control/Window.h"
#include "data/records/Task.h"
#include "data/stores/CHero.h"
#include "data/tables/DataConsts.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "gameUI/main/layer/GameLayer.h"
#include "net/Common.h"
#include "net/ReadIn.h"
#include "net/Replies.h"
#include "shell/GameScene.h"
#include "shell/MsgDealMgr.h"
#include "shell/link/Request.h"
#include "world/map/GameMap.h"
#include "world/paths/AutoPathMgr.h"

static const int kOpenCityLevel = 21; // from here on the hero is carried to other scenes

namespace MsgDealMgr {

// ---- Requests

void QueryHeroMove(int id, int x, int y) { Request(id).Word(x).Word(y).Send(); }
void QueryGotoNextScene(int sceneId, int gate) { Request(Msg::kNextScene).UInt(sceneId).Word(gate).Send(); }
void QueryChangeCity(int sceneId) { Request(Msg::kChangeCity).Word(sceneId).Send(); }
void QueryChangeSceneDone() { QueryMsgHeader(Msg::kSceneLoaded); }
void QueryCanBattle(int mode) { Request(Msg::kEncounter).Byte(mode).Send(); }

// ---- Scenes

void DealMsgChangeScene(qov_Stream& body) {
	HeroData& hero = MyHero();
	hero.sid = body.ReadWord();
	hero.posx = body.ReadWord();
	hero.posy = body.ReadWord();
	hero.face = body.ReadByte();
	body.ReadByte();
	// Derived from the scene id, so sid must be set before.
	hero.mid = DataConsts::GetInstance()->GetMapPicIdBySid(hero.sid);
}

static void ChangeScene(qov_Stream& body) {
	DealMsgChangeScene(body);
	// The record already names the new scene while the battle still runs. The flag is set before
	// the battle is told to end, so that it's there however soon the end comes.
	if (BattleLayer* battle = FindWindow<BattleLayer>()) {
		GameScene::sharedGameScene()->m_isDelayChangeScene = true; // the battle changes the scene when it has ended
		battle->EndSoon();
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

	// The hunt is asked for even if there is no map to walk on.
	if (target.Op == TaskTrackData::kFight) {
		BattleLayer::Params().m_autoTask = true;
		QueryCanBattle(Encounter::kHunt);
	}
	GameMap* map = FindWindow<GameMap>();
	if (!map) return;
	const HeroData& hero = MyHero();
	// At level 20 the hero walks all the way; from 21 on he is carried, except out of a special
	// scene. The delay ChangeCity returns holds back the path.
	const bool isCarried = hero.level >= kOpenCityLevel && !Heroes().IsInSpaicialScene();
	const float delay = isCarried ? AutoPathMgr::ChangeCity(target.SceneId) : 0;
	engine::Point cell;
	// Finds the cell to walk to for the target. CreatePath wants map units, so the cell is
	// multiplied by its size below.
	map->FindNearestPath({float(target.PosX), float(target.PosY)}, cell);
	AutoPathMgr::GetInstance()->CreatePath(hero.sid, target.SceneId, cell * GameMap::kCellSize, target, false, delay);
}

static void DealGate(qov_Stream& body) {
	// Any number but 0 is a refusal.
	const bool isRefused = body.ReadByte() != 0;
	const engine::Point place = ReadPoint(body);
	GameMap* map = FindWindow<GameMap>();
	if (map && !isRefused) map->AddGate(place);
}

static const Replies kScenes{
	{Msg::kChangeScene, ChangeScene},
	{Msg::kAutoPath, DealMsgAutoPath},
	{Msg::kAdjustPosition, ReadIn<GameMap, &GameMap::DealMsgAdjustPlayerPos>},
	{Msg::kGate, DealGate},
};

}
