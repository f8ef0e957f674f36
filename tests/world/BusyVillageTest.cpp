/*
 * Lets a crowd act at random on a map of its own and checks that the number of shown players stays
 * plausible and, in long runs, that memory levels off. Happen picks a character and an event: most
 * events go to the map, some as server messages through Tell, and the rest change the character's
 * node directly. A quarter of the draws, 18 to 23, match no case of the first switch and go on to
 * the second. The modulo in Any makes the same seed give the same numbers with any standard
 * library.
 */
#include "data/stores/CHero.h"
#include "data/stores/CWorld.h"
#include "data/stores/DataMgr.h"
#include "gameUI/main/GameLayer.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"
#include "world/GameMap.h"
#include "world/MonsterNode.h"
#include "world/qov_hero.h"
#include <cstdlib>
#include <random>

using namespace engine;

extern "C" size_t __sanitizer_get_current_allocated_bytes() __attribute__((weak));

namespace {

// Forty players, a few teams and monsters do whatever comes to their minds, on two maps.
struct Village : GameTest {
	static constexpr int kMe = 7, kPlayers = 40, kMonsters = 6;

	Village() {
		GameLayer* layer = Game();
		// The new map takes the tag and depth of the old one, which has to go first so that the
		// tag stays unique. The layer owns the map, and the fixture only points to it.
		layer->removeChildByTag(GameMap::kPlace.tag);
		layer->addChild(map = GameMap::create(), GameMap::kPlace.z, GameMap::kPlace.tag);
		MyHero().id = kMe;
		MyHero().level = 40;
		Enter(1);
	}
	int Any(int count) { return int(random() % unsigned(count)); }
	// One draw in eight is the own hero. The others have the ids 100 to 139, which can't collide
	// with his 7.
	int Somebody() { return Any(8) == 0 ? kMe : 100 + Any(kPlayers); }
	Point Somewhere() { return {float(900 + Any(700)), float(500 + Any(500))}; }
	qov_hero* NodeOf(int id) {
		// The list of near players doesn't serve for the own hero, so his id is answered from the
		// map. For others a negative index means that nobody with this id is there, and the result
		// is null.
		const int index = map->GetNearPlayerIdx(id);
		return id == kMe ? map->GetHeroNode() : index < 0 ? nullptr
														  : map->getNearPlayer()[size_t(index)].GetHeroNode();
	}

	void Enter(int scene) {
		HeroData& me = MyHero();
		me.sid = me.mid = scene;
		me.posx = 1250;
		me.posy = 780;
		// The old scene's data is cleared before the change, and the monsters are added after it,
		// so they belong to the new map.
		map->ResetData(scene, scene);
		map->ChangeScene(me, false);
		for (int i = 0; i < kMonsters; ++i) {
			MoveMonsterData monster;
			monster.Id = monster.Pic = i + 1;
			monster.Pos = Somewhere();
			map->AddMonster(monster);
		}
	}
	void Comes(int id) {
		const Point at = Somewhere();
		Body body;
		// The byte after the id is 1 for an arrival. Happen sends the same message with 0 when
		// somebody leaves.
		body.UInt(id).Byte(1).Byte(0).UInt(0).Word(int(at.x)).Word(int(at.y)).Byte(Any(8)).Text("Plum").Byte(Any(2)).Byte(Any(3)).Byte(30);
		Tell(&GameMap::DealMsgPlayerIOScence, body.UInt(0).Byte(0).Text("").Byte(0).Byte(0));
	}
	void Tell(void (GameMap::*handler)(qov_Stream&), const Body& body) {
		// The handlers take the stream by reference and can't bind a temporary, so it needs a
		// name.
		qov_Stream stream = body.Stream();
		(map->*handler)(stream);
	}

	void Happen() {
		const int id = Somebody(), other = Somebody();
		const Point at = Somewhere();
		switch (Any(24)) {
		case 0: return Comes(100 + Any(kPlayers));
		// The own hero can't leave his map by this message, so the event is dropped for him.
		case 1: return id == kMe ? void() : Tell(&GameMap::DealMsgPlayerIOScence, Body().UInt(id).Byte(0));
		case 2:
		case 3:
		case 4:
		case 5: return Tell(&GameMap::DealMsgPlayerMoveUpdate, Body().UInt(id).Word(int(at.x)).Word(int(at.y)));
		case 6: return Tell(&GameMap::DealMsgAdjustPlayerPos, Body().UInt(id).Word(int(at.x)).Word(int(at.y)).Byte(Any(8)));
		case 7: return map->PlayerCreateTeam(id);
		case 8: return id == other ? void() : map->AddTeamPlayer(id, other, Any(3) == 0);
		case 9: return map->PlayerLeaveTeam(id, other, at, 0);
		case 10: return map->ChangeTeamLeader(id, other);
		case 11: return id == other ? void() : map->AFKTeam(id, other, at, 0);
		case 12:
		case 13: return map->MoveToPosition(map->Flip(at));
		case 14: return map->MoveMonster(1 + Any(kMonsters), at);
		// Drawn once in 24 * 20 = 480 events, so a minute of 600 has one or two on average. It may
		// be the same map again.
		case 15: return Any(20) == 0 ? Enter(1 + Any(2)) : void();
		case 16: return map->MissTeamLeader(id, other, {{kMe, at}, {other, at}});
		case 17: {
			NPCData npc;
			npc.id = npc.modelId = 1 + Any(5);
			npc.pos = at;
			map->AddNPC(npc);
			return Any(2) ? map->AddNPCEnd() : map->RemoveNPCById(1 + Any(5), 0);
		}
		}
		// A player who hasn't come yet or has left has no node, and then nothing happens in this
		// step.
		qov_hero* hero = NodeOf(id);
		if (!hero) return;
		HeroData player = hero->GetHeroData();
		switch (Any(13)) {
		case 0: return hero->AddPetFllow(Any(4), "Snow", Any(9));
		case 1: return hero->UpdateConvoy(player.ConvoyFollow, Any(3));
		case 2: return hero->SetFishingMode(Any(2));
		case 3: return hero->SetTransformShape(Any(2), 1 + Any(6), Any(2) ? "Fox" : "");
		case 4:
			player.Horse.resize(1);
			player.Horse[0].id = 1 + Any(3);
			return hero->SetRideHorse(player.Horse, Any(2) ? 0 : HorseOthInf::kNone);
		case 5: return hero->SetDirection({float(Any(3) - 1), float(Any(3) - 1)});
		case 6: return hero->setFootId(Any(2));
		case 7: return hero->UpdateWings(Any(2));
		case 8: return hero->SetWeaponEffect(Any(2), 1);
		case 9: return hero->SetMedalType(Any(3));
		case 10: return Any(2) ? hero->AddDoubleRide(player) : hero->CancellDoubleRide();
		case 11: return hero->SetPause(Any(4) == 0);
		case 12: return Any(2) ? hero->Stop() : hero->StartNow();
		}
	}

	std::mt19937 random{11};
	GameMap* map = nullptr;
};

}

// MINUTES=60 ./test -R busy plays for an hour.
TEST_CASE_FIXTURE(Village, "characters: a busy village stays whole, and as large as it was") {
	const char* wanted = std::getenv("MINUTES");
	const int minutes = wanted ? std::atoi(wanted) : 2;
	size_t before = 0;
	for (int minute = 0; minute < minutes; ++minute) {
		// 600 steps of 0.1 s are one minute.
		for (int i = 0; i < 60 * 10; ++i) {
			Happen();
			Step(0.1f);
			if (i % 50 == 0) Sent();
		}
		const int shown = DataMgr::GetInstance()->GetWorld().shownHeroNum;
		// There are forty others, so after any mix of arrivals, leavings and map changes the count
		// must lie between 0 and 40.
		CHECK(shown >= 0);
		CHECK(shown <= kPlayers);
		if (!wanted || !__sanitizer_get_current_allocated_bytes) continue;
		MESSAGE(minute, ": ", shown, " shown, ", __sanitizer_get_current_allocated_bytes() >> 10, " KB");
		// The reference is taken after the twentieth minute, so what is loaded up to then doesn't
		// count as growth. With fewer minutes it stays 0 and the last check is left out. Otherwise
		// 8 MiB more are allowed.
		if (minute == 19) before = __sanitizer_get_current_allocated_bytes();
	}
	if (before) CHECK(__sanitizer_get_current_allocated_bytes() < before + (8 << 20));
}
