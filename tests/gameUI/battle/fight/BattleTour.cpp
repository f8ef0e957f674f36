/*
 * Gives the tour a battle to show, started on the sample server; if none can be started, entering
 * the world again brings back the one that is running.
 */
#include "gameUI/battle/fight/BattleLayer.h"
#include "sample/server/Battles.h"
#include "sample/server/World.h"
#include "tests/support/Tour.h"

static engine::Node* OpenBattle(GameTest& game) {
	sample::Hero& hero = game.Play();
	if (!sample::StartBattle(hero, {{sample::Boss(4, "Old bear", 60), sample::Monster(1, "Grey wolf", 40)}, "Old quarry"})) sample::EnterWorld(*hero.peer, hero); // shows it again
	game.Settle();
	game.Step(1.5f);
	return FindWindow<BattleLayer>();
}

static const Tour kBattle{{"BattleLayer", OpenBattle}};
