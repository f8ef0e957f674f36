/*
 * Lists the manor and yard windows for a tour, with a way to reach each one. A row's function
 * enters the place if the game isn't there yet, asks for the data again, and ends in Used, which
 * taps a tag on the map and hands back the window that opened.
 */
#include "gameUI/social/manor/FactionGuardLayer.h"
#include "gameUI/social/manor/PlantGodTreeOprLayer.h"
#include "gameUI/social/manor/PlantOprLayer.h"
#include "gameUI/social/manor/RoomOprLayer.h"
#include "net/social/Guild.h"
#include "net/social/Home.h"
#include "net/social/Manor.h"
#include "tests/gameUI/social/guild/Guild.h"
#include "tests/support/Tour.h"

using namespace engine;

// The first Settle lets the answers to the queries in, since they may create the very node that is
// looked up. Without that node there is no tap, and the result is whatever FindWindow finds.
template <class Window> static Node* Used(GameTest& game, int tag) {
	game.Settle();
	if (Map()->childByTag(tag)) Use(game, tag);
	game.Settle();
	return FindWindow<Window>();
}

template <class Window> static Node* InManor(GameTest& game, int guildId, int tag) {
	if (game.Play().scene != 47) EnterManor(game, guildId);
	MsgDealMgr::QueryFactionList();
	MsgDealMgr::QueryFactionPlantInfo();
	return Used<Window>(game, tag);
}

template <class Window> static Node* InYard(GameTest& game, int tag, bool decorates = false) {
	if (game.Play().scene != 205) EnterYard(game, MyHero().id);
	// Set on each call, so that the row that decorates doesn't leave the mode on for a later one.
	Home().isDecorating = decorates;
	for (int list : {HomeStore::kSeeds, HomeStore::kFurniture}) MsgDealMgr::QueryJiaYuanCangKu(list);
	MsgDealMgr::QueryJiaYuan(HomeOp::kYard);
	MsgDealMgr::QueryJiaYuanZx(0);
	return Used<Window>(game, tag);
}

static const Tour kManor{
	TourRow{"ManorSeeds", [](GameTest& game) { return InManor<PlantOprLayer>(game, 1, PlotTag(0, 9)); }}.Keeps("", "the next tap closes it"),
	{"ManorPlant", [](GameTest& game) { return InManor<PlantOprLayer>(game, 1, PlotTag(0, 5)); }},
	{"ManorRobbing", [](GameTest& game) { return InManor<PlantOprLayer>(game, 2, kTreeTag); }},
	{"ManorFire", [](GameTest& game) { return InManor<PlantOprLayer>(game, 2, kFireTag); }},
	{"PlantGodTreeOprLayer", [](GameTest& game) { return InManor<PlantGodTreeOprLayer>(game, 1, kTreeTag); }},
	{"ManorGuard", [](GameTest& game) { return InManor<FactionGuardLayer>(game, 1, kFirstPostTag); }},
	{"YardGuard", [](GameTest& game) { return InYard<FactionGuardLayer>(game, kFirstPostTag); }},
	{"YardSeeds", [](GameTest& game) { return InYard<PlantOprLayer>(game, PlotTag(2)); }},
	{"YardPlant", [](GameTest& game) { return InYard<PlantOprLayer>(game, PlotTag(1)); }},
	{"RoomOprLayer", [](GameTest& game) { return InYard<RoomOprLayer>(game, kFirstFurnitureTag, true); }},
};
