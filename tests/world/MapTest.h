/*
 * Sets up a game with a map window and one hero, and feeds the map the messages by which other
 * players come and go. Place, OnScreen, Near and Follows then read the outcome back from the map.
 * The constructor starts the game, opens the map and fills in the hero before Enter, which needs
 * them.
 */
#pragma once
#include "control/Window.h"
#include "data/stores/CHero.h"
#include "data/tables/DataConsts.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"
#include "world/characters/qov_hero.h"
#include "world/map/GameMap.h"

// The player, id 1, stands on the village's square.
struct MapTest : GameTest {
	MapTest() {
		Game();
		map = OpenWindow<GameMap>();
		MyHero().id = 1;
		MyHero().level = 30;
		Enter(1, {1280, 768});
	}

	void Enter(int scene, engine::Point at) {
		HeroData& me = MyHero();
		// The map is reset and the scene changed from the hero's data, so these fields are written
		// first.
		me.sid = scene;
		me.mid = DataConsts::GetInstance()->GetMapPicIdBySid(scene);
		me.posx = at.x;
		me.posy = at.y;
		map->ResetData(me.sid, me.mid);
		map->ChangeScene(me, false);
	}

	engine::Point Place() const { return map->Flip(map->GetHeroNode()->position()); } // grid point
	engine::Point OnScreen(engine::Point gridPoint) const { return map->toWindow(map->Flip(gridPoint)); }

	// A player as messages 6 and 11 tell of him, after his id.
	static Body Player(engine::Point at, const char* name = "Plum", int teamId = 0, const std::vector<int>& members = {}) {
		Body body;
		body.Byte(!members.empty()).UInt(teamId).Word(int(at.x)).Word(int(at.y)).Byte(0).Text(name).Byte(1).Byte(2).Byte(30);
		body.UInt(0).Byte(0).Text("").Byte(1); // no guild
		body.Byte(int(members.size()));
		for (int id : members) body.UInt(id).Text("Member").Byte(0).Byte(1).Byte(20).UInt(0).Byte(0).Text("").Byte(0);
		return body;
	}
	void Arrives(int id, engine::Point at, int teamId = 0, const std::vector<int>& members = {}) {
		Body body;
		// A 1 after the id announces an arrival, and the player's data follow; Leaves sends a 0
		// and nothing more.
		body.UInt(id).Byte(1);
		qov_Stream stream = body.Add(Player(at, "Plum", teamId, members)).Stream();
		map->DealMsgPlayerIOScence(stream);
	}
	void Leaves(int id) {
		const Body body = Body().UInt(id).Byte(0);
		qov_Stream stream = body.Stream();
		map->DealMsgPlayerIOScence(stream);
	}
	// Null when the id isn't near; otherwise it points into the map's own list, so ask again after
	// a message that changes it.
	const HeroData* Near(int id) const {
		const int index = map->GetNearPlayerIdx(id);
		return index < 0 ? nullptr : &map->getNearPlayer()[size_t(index)];
	}

	bool Follows(int id, const qov_hero* leader) const { return Near(id)->HeroNode && Near(id)->HeroNode->getLeader() == leader; }

	GameMap* map = nullptr;
};
