#pragma once
#include "control/Window.h"

class LayerEx;
struct TaskTrackData;

// A place that the player can be sent to, as a table holds it:
//   {kTextEvolvePet, [] { GoTo::Pets(2); }},
//   {kTextArena, GoTo::Arena},
// Level gates differ from table to table, so each row names its own.
using Destination = void (*)();

// Every destination that takes more than `OpenWindow<T>()`, for the menu, notes, trackers and hints. Outside the game they do nothing.
namespace GoTo {

constexpr int kAnyPage = -1; // the window's first one, or the one that is open

// ---- Windows. What comes back is the window, or null.
template <class Window> void Open() { OpenWindow<Window>(); } // one without pages, as a Destination: GoTo::Open<DailyBossLayer>
LayerEx* Hero(int page);
LayerEx* Bag(int page);
LayerEx* Pets(int page = kAnyPage);
LayerEx* Market(int page = kAnyPage); // from the left
enum GuildPage {
	kGuildHome = 0,
	kGuildBattle = 3
};
LayerEx* Guild(int page = kGuildHome);
enum DungeonKind {
	kHeroDungeons,
	kPetDungeons
};
constexpr int kAnyDungeon = -1;
LayerEx* Dungeons(DungeonKind kind, int preferred = kAnyDungeon);
bool MayListDungeons(); // not from everywhere; the menu and JumpControl ask
void Ranking();
void FingerGuessForFun(); // without a prize
void Map(); // the world's, or the scene's where the player can't travel

// ---- The scripts' windows
void Forge(int page = 0);
void Mounts(int page = 0);
void Wings();
void Artifacts();
void DailyActivities(int page = 0);
void Recharge();
void HomeOf(int playerId, const char* script = "EnterJiaYuanScene");

// ---- Requests, whose replies open a window
void Arena();
void DiceBoard();
void Quiz();
void SevenDays();
void MoneyTree();
void Trial();
void FlyingFairies();

// ---- Walks, to another scene if need be
struct Npc {
	int scene;
	int x, y; // from the map's top
	int id; // the hero talks to him there; -1 for nobody
};
constexpr Npc kConvoyMaster{11, 1482, 727, 2};
void Walk(const Npc& npc);
void Walk(TaskTrackData target);
void Convoy(); // where the mine's convoy begins, as its quest would walk there

}
