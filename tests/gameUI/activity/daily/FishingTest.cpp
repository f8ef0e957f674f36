/*
 * Plays the fishing game through its panels: the tests tap buttons, then compare the texts shown
 * and the bytes sent under message 217. Tests on GameTest run with the sample's server, whose
 * answers arrive while the game settles; those on DailyTest hand in the replies themselves and so
 * fix their order. Sent() also empties the record of what was sent, so a check covers just the
 * time since the call before it, and a bare Sent() throws away what isn't of interest.
 */
#include "net/activity/Fishing.h"
#include "control/lists/ObjScrollView.h"
#include "gameUI/activity/daily/CangBaotuPage.h"
#include "gameUI/activity/fishing/FishBasket.h"
#include "gameUI/activity/fishing/FishControlLayer.h"
#include "gameUI/activity/fishing/FishOtherInfoLayer.h"
#include "gameUI/activity/fishing/FishRomeLayer.h"
#include "sample/server/World.h"
#include "tests/gameUI/activity/daily/DailyTest.h"
#include "world/characters/qov_hero.h"
#include "world/map/GameMap.h"

using engine::Point;

TEST_CASE_FIXTURE(GameTest, "fishing: from the menu's button to a fish in the bag, and home") {
	sample::Hero& hero = PlayVeteran();
	FindWindow<GameMenu>()->Tap(MenuButton::kFishing);
	Tap(DailyTest::Question(), DailyTest::kOK);
	Settle();
	CHECK(Says(FindWindow<FishOtherInfoLayer>(), "Plum"));
	Sent();
	Tap(FindWindow<FishControlLayer>(), 100);
	Settle();
	Tap(FindWindow<FishControlLayer>(), 101);
	Settle();
	CHECK(DoesMapTakeTouches());
	Leap(10.5f);
	Settle();
	Shot("fishing");
	Tap(FindWindow<FishSelfBasketLayer>(), 101);
	Tap(FindWindow<FishControlLayer>(), 100);
	Settle();
	// The request for a basket names its owner by id, lowest byte first: an id of 0x01020304 would
	// go out as 04 03 02 01.
	const std::string basket = Format("217: 04 %02X %02X %02X %02X", hero.id & 0xFF, hero.id >> 8 & 0xFF, hero.id >> 16 & 0xFF, hero.id >> 24);
	// The same button sends 05 to start and, once the rod is out, 0A to stop. The whole string is
	// compared, so an extra or reordered request fails too.
	CHECK(Sent(217) == "217: 05; " + basket + "; " + basket + "; 217: 06; 217: 0A; " + basket);
	CHECK(sample::CountItems(hero, 580) == 1);
	CHECK(MyHero().huoDongState == 0);

	AskFishing(FishingOp::kEnter, 3); // another room of the same scene
	Settle();
	CHECK(FindWindow<FishControlLayer>());
	sample::MoveToScene(hero, 1);
	Settle();
	CHECK(!FindWindow<FishControlLayer>());
	CHECK(!FindWindow<FishOtherInfoLayer>());
}

TEST_CASE_FIXTURE(DailyTest, "fishing: replies set the rod, they don't flip it") {
	FishControlLayer* panel = OpenWindow<FishControlLayer>();
	panel->setPosition(280, 200);
	// Each reply comes twice, because a panel that flipped its state would be back where it began
	// after the second one.
	for (int twice = 0; twice < 2; ++twice) Reply(217, Body().Byte(5).Byte(1).UInt(90));
	// A little more than one second takes the 90 seconds to 89, shown as 01:29.
	Step(1.05f);
	CHECK(Says(panel, "01:29"));
	Tap(panel, 100);
	for (int twice = 0; twice < 2; ++twice) Reply(217, Body().Byte(10).Byte(1));
	// The reply that ends fishing still carries 90 seconds; the clock must show 00:00 all the
	// same.
	Reply(217, Body().Byte(5).Byte(0).UInt(90));
	Tap(panel, 100);
	CHECK(Sent(217) == "217: 0A; 217: 05");
	CHECK(Says(panel, "00:00"));
}

TEST_CASE_FIXTURE(DailyTest, "fishing: a tap enters a room, a drag doesn't; an open list stays") {
	Body rooms = Body().Byte(1).UInt(21);
	for (int room = 1; room <= 21; ++room) rooms.UInt(100 + room).Byte(25);
	Reply(217, rooms);
	// A second list with the single room 5 arrives while the first is open and must not replace
	// it, so room 120 is still to be read.
	Reply(217, Body().Byte(1).UInt(1).UInt(5).Byte(0));
	CHECK(Says(FindWindow<FishRomeLayer>(), "120"));
	CHECK(!Says(FindWindow<FishRomeLayer>(), "121"));
	Tap(Point{390, 380});
	// 6A is 106, the id of the sixth room in the first list.
	CHECK(Sent(217) == "217: 02 6A 00 00 00");
	Press({390, 340});
	Drag({390, 400});
	Release();
	CHECK(Sent(217) == "");
}

TEST_CASE_FIXTURE(DailyTest, "fishing: a row keeps its player, and a basket its owner") {
	OpenWindow<FishControlLayer>()->setPosition(280, 90);
	FishOtherInfoLayer* panel = OpenWindow<FishOtherInfoLayer>();
	Body anglers = Body().Byte(3).Byte(25);
	for (int id = 101; id <= 125; ++id) anglers.UInt(id).Text(Format("云中鹤的朋友%d", id));
	Reply(217, anglers);
	Reply(217, Body().Byte(14).Byte(0).UInt(101).Text(""));
	Reply(217, Body().Byte(14).Byte(1).UInt(200).Text("New"));
	ObjScrollView* list = FindIn<ObjScrollView>(panel);
	CHECK(list->GetCellNum() == 25);
	// Angler 101 has left and 200 was added at the end. Row 24 is therefore 200 (C8), and row 19,
	// counted from 102, is 121 (79).
	list->setSelectByIndex(24);
	list->setSelectByIndex(19);
	CHECK(Sent(217) == "217: 04 C8 00 00 00; 217: 04 79 00 00 00");

	FishOtherBasketLayer* basket = FindWindow<FishOtherBasketLayer>();
	CHECK(Says(basket, "云中鹤的..."));
	Reply(217, Body().Byte(4).UInt(200).Byte(1).UInt(580)); // of the one tapped before
	Tap(basket, 101);
	CHECK(IsTipped(Str(19600)));
	Reply(217, Body().Byte(4).UInt(121).Byte(5).UInt(580).UInt(581).UInt(582).UInt(611).UInt(580));
	// The choice is 611 at index 3. The shorter list that follows has it at index 2, and that is
	// the index the request must carry.
	FindIn<ObjScrollView>(basket)->setSelectByIndex(3);
	Reply(217, Body().Byte(4).UInt(121).Byte(3).UInt(580).UInt(582).UInt(611)); // somebody was faster: his choice has moved
	Tap(basket, 101);
	CHECK(Sent(217) == "217: 07 79 00 00 00 02");
	CHECK(!FindWindow<FishOtherBasketLayer>());

	Tap(panel, 101);
	Step(0.3f);
	CHECK(panel->position().x == -278);
	Tap(panel, 102);
	Step(0.3f);
	CHECK(panel->position().x == 0);
}

TEST_CASE_FIXTURE(GameTest, "fishing: the panels take no taps through a window that opens over them") {
	PlayVeteran();
	AskFishing(FishingOp::kEnter, 0);
	Settle();
	const engine::Point before = GameMap::MyHeroNode()->position();
	Tap(FindWindow<FishOtherInfoLayer>()->toWindow({100, 60}));
	Step(1);
	CHECK(GameMap::MyHeroNode()->position() == before);
	FishBasket::OpenOwn();
	Settle();
	OpenWindow<CangBaotuPage>();
	Step();
	// Drops whatever opening the windows has sent, so that the check below sees the three taps
	// alone.
	Sent();
	Tap(FindWindow<FishControlLayer>()->toWindow({66, 33}));
	Tap(FindWindow<FishOtherInfoLayer>()->toWindow({100, 160}));
	Tap(FindWindow<FishSelfBasketLayer>(), 100);
	Step(0.5f);
	CHECK(Sent(217) == "");
	CHECK(FindWindow<FishSelfBasketLayer>());
}
