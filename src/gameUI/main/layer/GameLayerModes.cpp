/*
 * Switches the main layer between battle, cutscene and home layout, and lets the joystick take
 * over the hero. Battle and cutscene can overlap and share the map's depth, so the one that ends
 * last puts the map back. A cutscene that ends during a battle clears m_plotMode but leaves the
 * map raised and the hero paused; SetBattleMode(false) notices the depth and has SetPlotMode undo
 * both.
 */
#include "data/stores/CHero.h"
#include "data/stores/CWorld.h"
#include "gameUI/hero/bag/ItemOrSkillRecvDialog.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/talk/NPCChatBaseDialog.h"
#include "gameUI/main/tracker/TaskLunDaoLayer.h"
#include "gameUI/main/tracker/TaskTrackFactionLayer.h"
#include "gameUI/main/tracker/TaskTrackFlyFairyLayer.h"
#include "gameUI/main/tracker/TaskTrackLayer.h"
#include "gameUI/main/tracker/TaskWWDXLayer.h"
#include "gameUI/social/chat/ChatMiniShowLayer.h"
#include "gameUI/social/chat/ChatPage.h"
#include "gameUI/social/friends/SocialMainLayer.h"
#include "world/characters/qov_hero.h"
#include "world/map/GameMap.h"
#include <utility>

static const int kChatInBattleZ = 9002, kChatInBattlePriority = -150, kChatPriority = -130;
static const int kPlotMapZ = 100, kPlotMapInFightZ = 112;

// ---- Battles and cutscenes

void GameLayer::SetBattleMode(bool on) {
	m_battleMode = on;
	if (GameMap* map = FindWindow<GameMap>()) {
		// The map's fight mode must change before SetPlotMode reads it. When a battle ends under a
		// running cutscene, the map then drops from 112 to 100; when the cutscene is over as well,
		// it returns to its own place.
		map->SetFightMode(on);
		const bool isRaised = map->z() != GameMap::kPlace.z; // also by a cutscene that has ended during the battle
		if (!on && (m_plotMode || isRaised)) SetPlotMode(m_plotMode);
	}
	if (ChatPage* chat = FindWindow<ChatPage>()) {
		chat->setZ(on ? kChatInBattleZ : ChatPage::kPlace.z);
		chat->setPriority(on ? kChatInBattlePriority : kChatPriority);
	}
	if (SocialMainLayer* social = on ? nullptr : FindWindow<SocialMainLayer>()) social->SetIsFightMode(false);
	if (ChatMiniShowLayer* strip = FindWindow<ChatMiniShowLayer>()) strip->onFightMode(on);
}

void GameLayer::SetPlotMode(bool on) {
	m_plotMode = on;
	GameMap* map = FindWindow<GameMap>();
	if (!map) return;
	qov_hero* hero = map->GetHeroNode();
	if (on) {
		map->setZ(map->GetFightMode() ? kPlotMapInFightZ : kPlotMapZ);
		if (hero) hero->SetPause(true);
	} else if (!map->GetFightMode()) {
		map->setZ(GameMap::kPlace.z);
		if (!hero) return;
		hero->SetPause(false);
		map->UseTaskItemCallBack(hero->GetLogicPoint());
	}
}

// Callers may pass arguments, but none is read.
void GameLayer::SetFuncMode(...) {
	RemoveWindow<ItemOrSkillRecvDialog>();
	RemoveWindow<NPCChatBaseDialog>();
}

// ---- Furnishing the home

void GameLayer::setPendantVisible(bool visible) {
	static const WindowPlace kPendants[] = {
		GameMenu::kPlace,
		ChatMiniShowLayer::kPlace,
		TaskTrackLayer::kPlace,
		TaskTrackFactionLayer::kPlace,
		TaskTrackFlyFairyLayer::kPlace,
		TaskLunDaoLayer::kPlace,
		TaskWWDXLayer::kPlace,
	};
	// Trackers that aren't open are skipped, so the list can name those of all scenes.
	for (WindowPlace place : kPendants)
		if (engine::Node* pendant = childByTag(place.tag)) pendant->setVisible(visible);
}

// Works in the guild manor alone; elsewhere both switching on and switching off do nothing. The
// pendants and the hero with his followers are hidden for as long as the layout mode lasts.
static void Furnish(GameLayer& layer, bool on) {
	GameMap* map = FindWindow<GameMap>();
	if (!map || MySceneType() != CHero::kGuildManor) return;
	layer.setPendantVisible(!on);
	map->StopALL();
	map->SetLayoutMode(on);
	if (on) map->StopHeroMove();
	map->setMyHeroAndFollowVisible(!on);
}

void GameLayer::showHomeBuZhi() { Furnish(*this, true); }
void GameLayer::closeHomeBuZhi() { Furnish(*this, false); }

// ---- The joystick

void GameLayer::RockerCallBack(engine::Point direction) {
	// Moving the stick ends isHook. The exchange clears it with the test, so CheckHook runs once
	// and not for each further movement.
	if (std::exchange(WorldStore().isHook, false)) CheckHook(false);
	GameMap* map = FindWindow<GameMap>();
	if (!map) return;
	map->StopALL();
	if (qov_hero* hero = map->Walker()) hero->SetDirection(direction);
}
