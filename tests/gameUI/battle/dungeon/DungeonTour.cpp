/*
 * Brings the dungeon windows into the states that the tour visits. Each function drives a game by
 * requests or by a message sent as the server would, lets it settle, and returns the window it
 * finds. They build on each other: a running sweep begins with the sweep window, which begins with
 * the list.
 */
#include "data/stores/CDailyBoss.h"
#include "data/stores/DataMgr.h"
#include "gameUI/battle/dungeon/CopyAccountDialog.h"
#include "gameUI/battle/dungeon/CopyLayer.h"
#include "gameUI/battle/dungeon/CopySweepLayer.h"
#include "gameUI/battle/dungeon/StarAwardDialog.h"
#include "gameUI/main/menu/GoTo.h"
#include "net/battle/Dungeon.h"
#include "net/battle/PetDungeon.h"
#include "sample/server/Hero.h"
#include "tests/support/Tour.h"

using engine::Node;

// The kind is a template argument, so that both lists fit the table as plain functions of the
// game.
template <GoTo::DungeonKind Kind> static Node* List(GameTest& game) {
	GoTo::Dungeons(Kind);
	game.Settle();
	return FindWindow<CopyLayer>();
}

static Node* Sweep(GameTest& game) {
	List<GoTo::kHeroDungeons>(game);
	MsgDealMgr::QueryCopyMsg(DungeonOp::kSweepInfo, 2);
	game.Settle();
	return FindWindow<CopySweepLayer>();
}

static Node* RunningSweep(GameTest& game) {
	Sweep(game);
	MsgDealMgr::QueryCopySweep(DungeonOp::kSweep, 2, 3);
	for (int second = 0; second < 25; ++second) game.Leap(1); // two rounds, and their awards have flown to the bag
	game.Settle();
	return FindWindow<CopySweepLayer>();
}

static Node* PetSweep(GameTest& game) {
	List<GoTo::kPetDungeons>(game);
	// The hero's offer closes the list by itself; here it is taken away by hand.
	RemoveWindow<CopyLayer>();
	MsgDealMgr::QueryPetCopySweep(PetDungeonOp::kSweepInfo, 2, 0);
	game.Settle();
	return FindWindow<CopySweepLayer>();
}

// As the server sends it after a fight.
static Node* Settlement(GameTest& game, const Body& body) {
	game.Play().Send(Msg::kDungeon, body);
	game.Settle();
	game.Step(1.5f);
	return FindWindow<CopyAccountDialog>();
}

static Node* Panel(GameTest& game) { return Settlement(game, Body().Byte(18).UInt(600).UInt(45).Byte(1).Word(851).Byte(5)); }

static Node* Wheel(GameTest& game) {
	Body body;
	// The prize, item 613, is named first and is found again as the third of the eight cells, six
	// items and two pets.
	body.Byte(DungeonOp::kDrawAward).UInt(0).Byte(2).Word(613).Byte(1);
	for (int item : {540, 541, 613, 614, 1701, 2505}) body.Byte(2).Word(item).Byte(1);
	for (int pet : {1, 2}) body.Byte(1).Word(pet).Byte(pet);
	return Settlement(game, body);
}

static Node* Stars(GameTest& game) {
	// Two stars, and mode 1, in which closing the dialog sends nothing.
	DataMgr::GetInstance()->GetDailyboss() = {2, 4, 0, 1200, 0, 1};
	OpenWindow<StarAwardDialog>();
	game.Step(1.5f);
	return FindWindow<StarAwardDialog>();
}

static const Tour kDungeons{
	{"CopyLayer", List<GoTo::kHeroDungeons>},
	{"CopyLayerOfPets", List<GoTo::kPetDungeons>},
	{"CopySweepLayer", Sweep},
	TourRow{"CopySweepLayerRunning", RunningSweep}.Keeps("", "the rounds go on meanwhile").Changes({102}, "a finished sweep is closed before the next one, once"),
	{"CopySweepLayerOfPets", PetSweep},
	{"CopyAccountDialog", Panel},
	{"PrizeWheel", Wheel},
	TourRow{"StarAwardDialog", Stars}.Keeps("", "the stars make way for the wheel"),
};
