/*
 * Tests the bag window with its item and footprint pages, above all what happens when the server's
 * answers come late, twice or not at all. Some cases play against the sample server with a real
 * hero; those that call OpenEmpty write the replies themselves and so choose the moment at which a
 * slot changes. Look finds the page and its grid, and cells are then tapped by index. What a tap
 * sent is compared as bytes, where message 15 concerns the items and starts with the action and
 * the slot.
 */
#include "control/dialogs/InputMsgDialog.h"
#include "control/effects/WaitAniMgr.h"
#include "control/lists/ObjGridScrollView.h"
#include "control/text/TimerLabel.h"
#include "control/widgets/ItemQualityBack.h"
#include "engine/EditBox.h"
#include "engine/Effects.h"
#include "gameUI/hero/bag/BagLayer.h"
#include "gameUI/hero/bag/FootBagPage.h"
#include "gameUI/hero/bag/HeroBagPage.h"
#include "gameUI/hero/bag/ItemViews.h"
#include "tests/gameUI/hero/Playing.h"
#include "tests/support/Script.h"

using namespace engine;

namespace {

constexpr int kOre = 501, kStone = 611, kGiftBox = 1903, kStrap = 2928;

// Both pointers are null until Look has run, and they point into the open window, so call it again
// after opening another one.
struct BagTest : HeroTest {
	HeroBagPage* page = nullptr;
	ObjGridScrollView* grid = nullptr;

	// With 30 open slots, which are empty; the test is the server.
	void OpenEmpty() {
		Game();
		MyHero().PackageOpenNum = 30;
		Reply(8, Body().Byte(0));
		OpenWindow<BagLayer>()->SelPageByIndex(BagLayer::kItems);
		// Answers the sorting that opening the page asks for; until it comes the bag counts as
		// waiting.
		Reply(15, Body().Byte(6).Byte(0));
		Look();
	}

	void Look() {
		Step(0.25f);
		page = HeroBagPage::Find();
		grid = TheOnly<ObjGridScrollView>(page);
		// Empties the list of sent messages, so that a test sees just what its own taps cause.
		Sent();
	}

	void TapCell(int index) { Tap(GridFrame(grid, index)); }
};

}

TEST_CASE_FIXTURE(BagTest, "bag page: part of a stack is thrown away, a box opened, five made one") {
	sample::Hero& hero = Play([](sample::Hero& newcomer) {
		GiveItem(newcomer, kGiftBox);
		GiveItem(newcomer, kOre, 12);
	});
	OpenWindow<BagLayer>()->SelPageByIndex(BagLayer::kItems);
	Settle();
	Look();
	TapCell(0); // the ore, after sorting
	CHECK(Says(page, "12/5"));
	Tap(page, HeroBagPage::kDiscard);
	Shot("bag_count");
	Enter(5);
	CHECK(Sent(15) == "");
	Shot("bag_question");
	Confirm();
	Settle();
	// 12 less the 5 thrown away. Composing then uses up five of the 7, which leaves the 2/5
	// checked below.
	CHECK(CountItems(hero, kOre) == 7);
	CHECK(Says(GridFrame(grid, 0), "7"));

	Tap(page, HeroBagPage::kCompose);
	Settle();
	CHECK(Says(page, "2/5"));
	TapCell(1);
	Tap(page, HeroBagPage::kUse);
	Settle();
	CHECK(Says(page, "6000"));
	// There was a single box, so its cell must be empty once it has been opened.
	CHECK(All<ItemQualityBack>(GridFrame(grid, 1)).empty());
	CHECK_FALSE(Says(page, Str(26733)));
}

TEST_CASE_FIXTURE(BagTest, "bag page: 200 slots fill at 30 a frame, and the first locked one shows its progress") {
	OpenEmpty();
	MyHero().PackageOpenProgress = 3600;
	page->ReLoadData(Bag());
	// Six full batches of 30 make 180, the seventh adds the last 20, and the repeated 200 shows
	// that nothing is added after that.
	for (int cells : {30, 60, 90, 120, 150, 180, 200, 200}) {
		Step();
		CHECK(grid->getCellNum() == cells);
	}
	CHECK(TheOnly<Progress>(GridFrame(grid, 30))->percent() == 25);
	CHECK(All<Progress>(grid).size() == 1);

	// Opens the bag up to 32 slots: the bar has to leave cell 30, cell 31 becomes a plain empty
	// one, and 32 is now the first locked.
	Reply(18, Body().Byte(0).Byte(51).UInt(32));
	CHECK(GridFrame(grid, 31)->childCount() == 0);
	CHECK(All<Progress>(GridFrame(grid, 32)).size() == 1);
	MyHero().PackageOpenNum = 24;
	CHECK(All<Progress>(HeroBagPage::CreateItemCell({}, 24)).empty());
}

TEST_CASE_FIXTURE(BagTest, "bag page: a cell shows the item that has taken the place of another") {
	OpenEmpty();
	PutInSlot(0, kOre, 3);
	// The texture is compared by address, so a cell that kept its old picture would be noticed
	// even if the count were right.
	const Texture* ore = TheOnly<ItemQualityBack>(GridFrame(grid, 0))->getItemTexture();
	PutInSlot(0, kGiftBox, 1);
	CHECK(TheOnly<ItemQualityBack>(GridFrame(grid, 0))->getItemTexture() != ore);
	CHECK_FALSE(Says(GridFrame(grid, 0), "3"));
}

TEST_CASE_FIXTURE(BagTest, "bag page: no answer reaches the item that came into the slot meanwhile") {
	OpenEmpty();
	PutInSlot(0, kGiftBox, 5);
	TapCell(0);
	// The test body runs anew for each SUBCASE, so every one starts with five boxes in slot 0. In
	// the first three another item takes the slot while a keypad or question is open, and the
	// answer must then be dropped.
	SUBCASE("how many to use") {
		Tap(page, HeroBagPage::kUse);
		PutInSlot(0, kStone, 5);
		Enter(2);
	}
	SUBCASE("how many to throw away") {
		Tap(page, HeroBagPage::kDiscard);
		PutInSlot(0, kStone, 5);
		Enter(2);
		CHECK(All<DialogOKCancel>().empty());
	}
	SUBCASE("whether to throw them away") {
		Tap(page, HeroBagPage::kDiscard);
		Enter(2);
		PutInSlot(0, kStone, 5);
		Confirm();
	}
	SUBCASE("a sorted bag whose details haven't come") {
		// This list holds only slot, id and count, without the item's record, so there is nothing
		// yet to decide its use by.
		Reply(8, Body().Byte(1).Byte(0).Word(kStrap).Byte(1));
		Tap(page, HeroBagPage::kUse);
	}
	CHECK(Sent(15) == "");
}

TEST_CASE_FIXTURE(BagTest, "bag page: a tap too many never takes what has come into the slot") {
	OpenEmpty();
	PutInSlot(0, kGiftBox, 2);
	TapCell(0);
	const auto use = [&] {
		Tap(page, HeroBagPage::kUse);
		// The keypad appears only for a stack; a single item is used straight away. Either way one
		// is used per call.
		if (!All<InputNumDialog>().empty()) Enter(1);
		return Sent(15);
	};
	// Use, slot 0, one piece, then two zeros.
	const std::string used = "15: 01 00 01 00 00";
	CHECK(use() == used);
	CHECK(use() == used); // it holds two
	// Neither use has been answered, yet the page counts them against the two it holds and sends
	// no third.
	CHECK(use() == "");
	SUBCASE("used up") {
		// The server confirms one of the two uses. The box that is left is already spoken for by
		// the second, so nothing may be sent.
		PutInSlot(0, kGiftBox, 1);
		CHECK(use() == "");
		PutInSlot(0, kStrap, 1);
		CHECK_FALSE(Says(page, Str(26733))); // it isn't selected
		TapCell(0);
		CHECK(use() == used);
	}
	SUBCASE("refused, or lost") { // either may be silent
		Step(2.9f);
		CHECK(use() == "");
		// Just over three seconds without an answer, the page gives up waiting: both boxes can be
		// used again, and a third tap is silent as before.
		Step(0.2f);
		for (const std::string& sent : {used, used, std::string()}) CHECK(use() == sent);
	}
}

TEST_CASE_FIXTURE(BagTest, "bag page: two pieces alike are worn in turn") {
	OpenEmpty();
	for (int turn = 0; turn < 3; ++turn) {
		PutInSlot(0, 1011, 1);
		TapCell(0);
		Tap(page, HeroBagPage::kUse);
		// The second tap comes before the answer and must send nothing. The next piece has the
		// same id and slot, so its arrival alone has to lift that block.
		Tap(page, HeroBagPage::kUse);
		CHECK(Sent(17) == "17: 01 00");
	}
}

TEST_CASE_FIXTURE(BagTest, "bag page: a locked slot is opened with ingots, or with the item for it") {
	OpenEmpty();
	// With 30 slots open, index 30 is the first locked one.
	grid->setSelectByIndex(30);
	Confirm();
	CHECK(Sent() == "200: 01");

	// With a strap in the bag the same question leads to using it, here from slot 2, instead of
	// paying.
	PutInSlot(2, kStrap, 1);
	grid->setSelectByIndex(31);
	Confirm();
	CHECK(Sent() == "15: 01 02 01 00 00");
	PutInSlot(2, kStrap, 1, 2);
	CHECK(All<DialogOKCancel>().empty());
	CHECK_FALSE(Says(page, "【Bag strap】")); // the tapped slot is still the selected one

	PutInSlot(3, kOre, 1);
	PutInSlot(4, kStone, 1);
	TapCell(3);
	// A strap arriving between two taps must not turn the selection towards the locked slot; the
	// discard goes to slot 4, tapped last.
	PutInSlot(5, kStrap, 1);
	TapCell(4);
	Sent();
	Tap(page, HeroBagPage::kDiscard);
	Confirm();
	CHECK(Sent(15) == "15: 00 04 01");
}

TEST_CASE_FIXTURE(BagTest, "bag page: sorting has a pause, and nothing is made or stored of nothing") {
	OpenEmpty();
	Tap(page, HeroBagPage::kSort);
	PutInSlot(0, kOre, 1);
	CHECK(WaitAniMgr::GetInstance()->IsShown()); // where it lies isn't known before the answer
	Reply(15, Body().Byte(6).Byte(0));
	CHECK_FALSE(WaitAniMgr::GetInstance()->IsShown());
	Tap(page, HeroBagPage::kSort);
	CHECK(Tipped(15800));
	CHECK(Sent(15) == "15: 06");
	// Tipped has already taken 3.6 seconds, so with these 8 the pause is surely over and sorting
	// is sent again.
	Step(8);
	Tap(page, HeroBagPage::kSort);
	Reply(15, Body().Byte(6).Byte(0));
	CHECK(Sent(15) == "15: 06");

	Step(0.25f);
	Tap(page, HeroBagPage::kCompose);
	CHECK(Sent(192) == "");
	PutInSlot(3, kStrap, 1, 1); // before any tap there is no selection to keep
	TapCell(3);
	// Stands in for the script's own function and keeps the slot it is handed, which must be the
	// tapped one.
	Script("function QueryCangCuStore(slot) stored = slot end");
	Tap(page, HeroBagPage::kStore);
	CHECK(Script("return stored") == "3");
}

TEST_CASE_FIXTURE(BagTest, "bag window: scripts turn its pages and build the cards; footprints have a gate") {
	OpenEmpty();
	MyHero().level = 29;
	NameInScripts("bag", FindWindow<BagLayer>());
	CHECK(Script("function ShowBagHXCard(priority, tag) told2 = priority .. ' ' .. tag end bag:SetPriority(-140) bag:SelPageByIndex(1) return told2") == "-140 -2");
	// At level 29 the footprint page stays closed: the selected page is still 1, and a tip gives
	// the reason.
	CHECK(Script("bag:UpdatePackageData(0) bag:SelPageByIndex(2) return bag:GetSelectedPage()") == "1");
	CHECK(Tipped(28213));
}

TEST_CASE_FIXTURE(BagTest, "footprints: bought, worn and taken off") {
	PlayVeteran();
	OpenWindow<BagLayer>()->SelPageByIndex(BagLayer::kFootprints);
	Settle();
	FootBagPage* feet = FootBagPage::Find();
	grid = TheOnly<ObjGridScrollView>(feet);
	// One button buys, puts on or takes off, depending on the selected footprint and its state.
	const auto act = [&] {
		Tap(feet, 918);
		Settle();
	};
	CHECK(grid->getCellNum() == 24);
	CHECK(Says(feet, Str(28216)));
	act();
	CHECK(MyHero().footId == 1);

	TapCell(1);
	CHECK(Says(feet, "3000"));
	act();
	const float left = TheOnly<TimerLabel>(feet)->GetTime();
	Sleep(60);
	// The cell is tapped again so that the details are built anew; the time left must have gone
	// down by at least the 60 seconds slept.
	TapCell(1);
	CHECK(TheOnly<TimerLabel>(feet)->GetTime() <= left - 60);
	act();
	Shot("footprints_worn");
	CHECK(MyHero().footId == 2);
	// The worn sign is an additional child of the cell, so two children mark the footprint in use.
	CHECK(GridFrame(grid, 0)->childCount() == 1); // the sign has moved
	CHECK(GridFrame(grid, 1)->childCount() == 2);
	act();
	CHECK(MyHero().footId == 0);

	TapCell(0);
	CHECK(All<TimerLabel>(feet).empty());
	TapCell(10);
	Sent();
	act();
	CHECK(Sent(221) == "");
}
