/*
 * Lists the tower windows for the tour, each with a function that opens it. The first-pass window
 * needs awards to show, so FirstPass sends some before opening it.
 */
#include "data/stores/CClimbTower.h"
#include "data/stores/DataMgr.h"
#include "gameUI/battle/tower/ClimbTowerBazhuLayer.h"
#include "gameUI/battle/tower/ClimbTowerFirstPassLayer.h"
#include "gameUI/battle/tower/ClimbTowerMonsterLayer.h"
#include "net/battle/Tower.h"
#include "sample/server/Hero.h"
#include "tests/support/Tour.h"

static engine::Node* FirstPass(GameTest& game) {
	game.Play().Send(Msg::kTower, Body().Byte(TowerOp::kAwards).Word(12).Byte(3).Word(2505).Byte(2).Word(851).Byte(10).Word(613).Byte(1));
	auto* panel = Opens<ClimbTowerFirstPassLayer>(game);
	if (panel) panel->ShowAwardInfo();
	// The message sets this flag in the shared store, where it would outlast this window.
	DataMgr::GetInstance()->GetClimbTower().isFirstPass = false;
	return panel;
}

static const Tour kTower{
	{"ClimbTowerMonsterLayer", Opens<ClimbTowerMonsterLayer>},
	{"ClimbTowerBazhuLayer", Opens<ClimbTowerBazhuLayer>},
	{"ClimbTowerFirstPassLayer", FirstPass},
};
