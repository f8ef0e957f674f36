// Monsters outside the village. Who walks up to one fights its pack.
#include "net/world/Scenes.h"
#include "sample/server/Battles.h"
#include "sample/server/Server.h"
#include <cmath>
#include <utility>

namespace sample {

enum { // of the monsters' message
	kAll = 1
};
static constexpr int kRoamer = 1; // what automatic fighting runs to
static constexpr float kReach = 70;
static constexpr double kAtOnce = 1.2; // seconds: who hunts by himself looks for the next pack each second

struct Pack {
	int scene, x, y;
	int model;
	const char* name;
	int level, count;
	int item; // that it leaves; 0: none
};
// Two of each kind: who hunts by himself goes to and fro between them.
static const Pack kPacks[] = {
	{2, 560, 700, 2, "Snow fox", 16, 2, 0},
	{2, 688, 1008, 2, "Snow fox", 16, 2, 0},
	{2, 1100, 800, 10, "Green slime", 17, 3, 501},
	{2, 1200, 400, 10, "Green slime", 17, 3, 501},
	{2, 1700, 760, 1, "Grey wolf", 18, 3, 0},
	{2, 1616, 432, 1, "Grey wolf", 18, 3, 0},
	{2, 2050, 780, 5, "Striped cat", 20, 2, 502},
	{2, 2064, 400, 5, "Striped cat", 20, 2, 502},
	{3, 560, 580, 3, "Stone turtle", 21, 3, 501},
	{3, 624, 976, 3, "Stone turtle", 21, 3, 501},
	{3, 1180, 660, 4, "Old bear", 24, 2, 502},
	{3, 1392, 368, 4, "Old bear", 24, 2, 502},
};

namespace {
struct Encounters {
	const Pack* beside = nullptr; // it lets the hero go until he has been away
	bool isSpared = false; // while he walks to a quest's goal
	double readyAt = 0; // when his last battle had been shown; 0 once he has set out again
	bool hunts = false; // by himself: he sets out at once
};
}

static void ShowPacks(Hero& hero) {
	Body packs;
	int count = 0;
	for (const Pack& pack : kPacks) {
		if (pack.scene != hero.scene) continue;
		packs.UInt(++count).Text(pack.name).Word(pack.model).Byte(pack.level).Word(pack.x).Word(pack.y).Byte(0).Byte(kRoamer);
	}
	if (count > 0) hero.Send(Msg::kMonsters, Body().Byte(kAll).Byte(count).Add(packs));
}

static void MeetPack(Hero& hero) {
	Encounters& state = hero.State<Encounters>();
	if (state.isSpared) return;
	if (state.readyAt > 0) state.hunts = hero.server->Seconds() - std::exchange(state.readyAt, 0) < kAtOnce;
	const Pack* near = nullptr;
	for (const Pack& pack : kPacks)
		if (pack.scene == hero.scene && std::hypot(float(hero.x - pack.x), float(hero.y - pack.y)) < kReach) near = &pack;
	if (std::exchange(state.beside, near) == near || !near) return;

	Battle battle{std::vector<Fighter>(size_t(near->count), Monster(near->model, near->name, near->level)), near->name};
	battle.exp = 4 * near->level * near->count;
	battle.coins = 2 * near->level * near->count;
	if (near->item) battle.items = {near->item};
	battle.goesOnAsBefore = state.hunts;
	StartBattle(hero, battle);
}

static const On<SceneShown> kShowsPacks{ShowPacks};
static const On<Walked> kMeetsPacks{MeetPack};
static const Answers kEncounters{
	{Msg::kEncounter, Encounter::kReady, [](Hero& hero, qov_Stream&) { hero.State<Encounters>().readyAt = hero.server->Seconds(); }},
	{Msg::kEncounter, Encounter::kHunt, [](Hero& hero, qov_Stream&) { hero.State<Encounters>().isSpared = true; }},
	{Msg::kEncounter, Encounter::kStopHunt, [](Hero& hero, qov_Stream&) { hero.State<Encounters>().isSpared = false; }},
};

}
