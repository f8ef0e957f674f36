/*
 * Gives the guild's tests and tour short ways to the stores, the windows and the map. The
 * functions that open something ask for it through the game's own calls and then let the game
 * settle, so the server's answer is in before they return. Use needs a map that is already open,
 * as EnterManor or EnterYard leaves it.
 */
#pragma once
#include "control/text/AysLabel.h"
#include "data/stores/CFaction.h"
#include "data/stores/CJiaYuan.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/GoTo.h"
#include "gameUI/main/menu/MenuButtons.h"
#include "gameUI/social/guild/BangPaiLayer.h"
#include "net/social/Guild.h"
#include "sample/server/World.h"
#include "tests/gameUI/hero/Playing.h"
#include "world/characters/qov_hero.h"
#include "world/map/GameMap.h"
#include "world/map/MapObject.h"

// What the tests and the tour of the guild share. They play against the sample's server.

enum { // on the map
	kTreeTag = 200000,
	kFireTag = 200001,
	kFirstPostTag = 200100,
	kFirstFurnitureTag = 106000
};
// Area 2 with index 3 gives 12003. Indices from 1000 on would run into the next area's tags.
inline int PlotTag(int area, int index = 0) { return 10000 + 1000 * area + index; }

inline CFaction& Guilds() { return DataMgr::GetInstance()->GetFaction(); }
inline CJiaYuan& Home() { return DataMgr::GetInstance()->GetJiaYuan(); }
inline GameMap* Map() { return FindWindow<GameMap>(); }

template <class Page> Page* OpenGuild(GameTest& game, int page) {
	GoTo::Guild(page);
	game.Settle();
	return FindChild<Page>(FindWindow<BangPaiLayer>(), Page::kTag);
}

inline void EnterManor(GameTest& game, int guildId) {
	MsgDealMgr::QueryBangPaiEnterZone(guildId);
	game.Settle();
}

inline void EnterYard(GameTest& game, int playerId) {
	GoTo::HomeOf(playerId);
	game.Settle();
}

// The player stands on that object and taps it.
inline void Use(GameTest& game, int tag) {
	const engine::Node* object = Map()->childByTag(tag);
	REQUIRE(object);
	// This one point, 40 above the object's origin, serves twice: flipped, it is the hero's place,
	// and in window coordinates it is the tap.
	const engine::Point at{0, 40};
	Map()->PlaceHero(Map()->Flip(object->position() + at));
	game.Tap(object->toWindow(at));
}
