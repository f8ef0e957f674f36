/*
 * Plays random events on the map and checks that memory doesn't keep growing. SomethingHappens
 * sends one event for a small range of ids, so that it often meets somebody who is there, and
 * SomebodyChanges alters one character. After each minute Empty brings the map back to the same
 * quiet state, because only then can two measurements be compared. The fixed seed makes a run
 * repeatable with the same standard library.
 */
#include "engine/SpriteFrame.h"
#include "tests/world/MapTest.h"
#include "world/paths/AutoPathMgr.h"
#include <random>

extern "C" [[gnu::weak]] size_t __sanitizer_get_current_allocated_bytes(); // of the sanitizer's runtime, if there is one

using engine::Point;

// A lively scene. The environment can ask for more: SOAK=60 ./test -R busy
struct BusyMap : MapTest {
	int Any(int from, int to) { return std::uniform_int_distribution<int>(from, to)(random); }
	Point AnyPlace() { return {float(Any(500, 2000)), float(Any(400, 1100))}; }
	int AnyId() { return Any(1, 40); }

	void SomethingHappens() {
		// Both ids come from 1 to 40 and may be equal, so a player can be told to join or follow
		// himself.
		const int a = AnyId(), b = AnyId();
		const Body move = Body().UInt(a).Word(Any(0, 2560)).Word(Any(0, 1536)).Byte(2);
		qov_Stream stream = move.Stream();
		switch (Any(0, 21)) {
		case 0:
		case 1: return Arrives(a, AnyPlace());
		case 2: return Arrives(a, AnyPlace(), a, {b, AnyId()});
		case 3: return Leaves(a);
		case 4:
		case 5:
		case 6: return map->DealMsgPlayerMoveUpdate(stream);
		case 7: return map->DealMsgAdjustPlayerPos(stream);
		case 8: return map->AddTeamPlayer(a, b, Any(0, 3) == 0);
		case 9: return map->PlayerLeaveTeam(a, Any(0, 2) ? b : a, AnyPlace(), 0);
		case 10: return map->AFKTeam(a, b, {}, 0);
		case 11: return Any(0, 1) ? map->ChangeTeamLeader(a, -1) : map->MissTeamLeader(a, b, {{1, AnyPlace()}, {a, AnyPlace()}});
		case 12: {
			MoveMonsterData monster;
			monster.Id = a;
			monster.Pic = Any(1, 6);
			monster.Pos = AnyPlace();
			return Any(0, 1) ? map->AddMonster(monster) : map->MoveMonster(b, AnyPlace());
		}
		case 13: return map->RemoveMonsterById(a);
		case 14: {
			NPCData npc;
			npc.id = a % 6;
			npc.serialNum = b % 3;
			npc.pos = AnyPlace();
			npc.modelId = 1 + a % 5;
			map->AddNPC(npc);
			return Any(0, 1) ? map->AddNPCEnd() : map->RemoveNPCById(a % 6, b % 3);
		}
		// One time in six it is the own hero, otherwise the player a, if he is near.
		// SomebodyChanges returns at once for a null pointer.
		case 15:
		case 16:
		case 17:
		case 18: return SomebodyChanges(Any(0, 5) == 0 ? map->GetHeroNode() : Near(a) ? Near(a)->GetHeroNode()
																					  : nullptr);
		case 19: return Reply(13, Body().Byte(2).Text("Miller").Text("Flour?").Byte(0).Word(3).Byte(2).UInt(1).Text("Yes").UInt(2).Text("No"));
		case 20: return Reply(14); // the talk's end
		default: return Tap({float(Any(0, 960)), float(Any(0, 640))});
		}
	}

	void SomebodyChanges(qov_hero* hero) {
		if (!hero) return;
		// This is a copy, so the horse set below reaches the character only through SetRideHorse.
		HeroData player = hero->GetHeroData();
		switch (Any(0, 12)) {
		case 0: return hero->AddPetFllow(Any(0, 3), "Snow", Any(0, 8));
		case 1: return hero->UpdateConvoy(player.ConvoyFollow, Any(0, 2));
		case 2: return hero->SetFishingMode(Any(0, 1));
		case 3: return hero->SetTransformShape(Any(0, 1), Any(1, 6), Any(0, 1) ? "Fox" : "");
		case 4:
			player.Horse.resize(1);
			player.Horse[0].id = Any(1, 3);
			return hero->SetRideHorse(player.Horse, Any(0, 1) ? 0 : HorseOthInf::kNone);
		case 5: return hero->SetDirection({float(Any(-1, 1)), float(Any(-1, 1))});
		case 6: return hero->setFootId(Any(0, 1));
		case 7: return hero->UpdateWings(Any(0, 1));
		case 8: return hero->SetWeaponEffect(Any(0, 1), 1);
		case 9: return hero->SetMedalType(Any(0, 2));
		case 10: return Any(0, 1) ? hero->AddDoubleRide(player) : hero->CancellDoubleRide();
		case 11: return hero->SetPause(Any(0, 3) == 0);
		default: return Any(0, 1) ? hero->Stop() : hero->StartNow();
		}
	}

	// Half of the time what happens next finds it loading.
	void ServerMovesTo(int scene, Point at, bool waits) {
		Reply(10, Body().Word(scene).Word(int(at.x)).Word(int(at.y)).Byte(0).Byte(0));
		if (waits) FinishLoading();
	}

	void Empty() {
		FinishLoading();
		// Going to 2 and then to 1 makes sure that the map really changes, wherever the minute
		// ended.
		for (int scene : {2, 1}) ServerMovesTo(scene, {1280, 768}, true);
		Step(5);
		engine::textures().dropUnused();
		// Reading the sent messages also clears them, so they don't pile up in the measurement.
		Sent();
	}

	std::mt19937 random{5};
};

TEST_CASE_FIXTURE(BusyMap, "map: busy minutes leave nothing behind") {
	const char* wanted = std::getenv("SOAK");
	const int minutes = wanted ? std::atoi(wanted) : 4;
	size_t before = 0, now = 0;
	for (int minute = 0; minute < minutes; ++minute) {
		// 600 steps of 0.1 s make a minute, with a map change after every 150.
		for (int i = 0; i < 600; ++i) {
			SomethingHappens();
			Step(0.1f);
			if (i % 50 == 0) Sent();
			if (i % 150 == 149) ServerMovesTo(Any(1, 3), AnyPlace(), Any(0, 1));
		}
		Empty();
		// Without the sanitizer the weak symbol is null and all sizes are 0, so the comparison
		// below holds trivially.
		now = __sanitizer_get_current_allocated_bytes ? __sanitizer_get_current_allocated_bytes() : 0;
		if (wanted) MESSAGE("minute ", minute, ": ", now / 1024, " KiB");
		// With 4 minutes this is the third, and the fourth is compared with it. Short runs may
		// grow by a tenth, those of 40 minutes or more by 1 MiB.
		if (minute == minutes / 2) before = now;
	}
	CHECK(now <= before + (minutes < 40 ? before / 10 : 1 << 20)); // at first, pictures come that stay
	CHECK(map->getNearPlayer().empty());
}
