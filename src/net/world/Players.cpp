/*
 * Asks about other players and deals with the answers. Messages on movement, state and the players
 * in sight go straight to methods of GameMap. Details of a single player pass through
 * ReadOtherPlayer, whose mode byte decides where they end up: in a window, with the scripts, or as
 * the guard of the hero's home.
 */
#include "net/world/Players.h"
#include "control/Window.h"
#include "data/records/Plant.h"
#include "data/stores/CHero.h"
#include "data/stores/CJiaYuan.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "gameUI/hero/others/HeroInfoLayer.h"
#include "gameUI/social/manor/FactionGuardLayer.h"
#include "net/Common.h"
#include "net/ReadIn.h"
#include "net/RecordReaders.h"
#include "net/Replies.h"
#include "net/ScriptCalls.h"
#include "shell/link/Request.h"
#include "world/map/GameMap.h"

namespace MsgDealMgr {

void QueryPlayerInfo(int playerId) { Request(Msg::kPlayerInfo).UInt(playerId).Send(); }
void QueryOtherPlayerInfo(int playerId, int mode, int flag) { Request(Msg::kOtherPlayer).UInt(playerId).Byte(mode).Byte(flag).Send(); }

static void ShowOtherPlayer(const HeroData& hero) {
	engine::Node* game = InGameLayer();
	if (!game) return;
	// The new window uses the same tag, so the old one has to go first.
	RemoveWindow<HeroInfoLayer>();
	HeroInfoLayer* window = HeroInfoLayer::CreateWithData(hero);
	if (!window) return;
	// Over a battle the window needs a different priority and a place five above the battle's own,
	// or it would lie beneath it.
	bool inBattle = FindWindow<BattleLayer>();
	window->SetPriority(inBattle ? -150 : -135);
	game->addChild(window, inBattle ? BattleLayer::kPlace.z + 5 : HeroInfoLayer::kPlace.z, HeroInfoLayer::kPlace.tag);
}

static void KeepHomeGuard(const HeroData& hero) {
	PlantGuard guard;
	guard.m_ownerId = hero.id;
	guard.m_index = 0;
	// Id 0 means there is no guard. The empty record is still stored and shown, which clears place
	// 0.
	guard.m_hasHero = guard.m_hasDetail = hero.id != 0;
	if (hero.id != 0) guard.m_hero = hero;
	// The store is updated before the window and the map are told.
	CJiaYuan& home = Home();
	home.insertGuard(hero);
	home.UpdatePlantGuard(guard.m_index, guard);

	if (FactionGuardLayer* window = FindWindow<FactionGuardLayer>()) window->UpdateLayerInfo(guard);
	if (GameMap* map = FindWindow<GameMap>()) {
		map->UpdatePlantGuard(guard);
		map->UpdateJiaYuanGuard(hero);
	}
}

int DealMsgOtherPlayerInfo(qov_Stream& body, int mode) {
	// A refusal carries no hero, so the store keeps what it had.
	if (!ReadResult(body)) return 0;
	CHero& heroes = Heroes();
	switch (mode) {
	case PlayerView::kWindow:
		ReadHeroDetailData(body, heroes.otherHero);
		break;
	case PlayerView::kRenShenGuo:
		ReadHeroDetailData(body, heroes.renShenGuoHero);
		ToScripts::RivalLoaded();
		break;
	case PlayerView::kHomeGuard: {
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
	// The mode has been read off already, as DealMsgOtherPlayerInfo expects the body to start at
	// the result. Only this path opens the window; a direct call just fills the store.
	if (DealMsgOtherPlayerInfo(body, mode) && mode == PlayerView::kWindow) ShowOtherPlayer(Heroes().otherHero);
}

static const Replies kPlayers{
	{Msg::kPlayerList, ReadIn<GameMap, &GameMap::DealMsgAllPlayerInfo>},
	{Msg::kMove, ReadIn<GameMap, &GameMap::DealMsgPlayerMoveUpdate>},
	{Msg::kPlayerInOut, ReadIn<GameMap, &GameMap::DealMsgPlayerIOScence>},
	{Msg::kPlayerInfo, ReadIn<GameMap, &GameMap::DealMsgSinglePlayerInfo>},
	{Msg::kPlayerState, ReadIn<GameMap, &GameMap::DealMsgPlayerUpdateState>},
	{Msg::kOtherPlayer, ReadOtherPlayer},
};

}
