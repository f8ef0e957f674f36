/*
 * Plays the forge window through taps, scripts and server messages, and compares the requests it
 * sends and the texts it shows. Most of the tests use a bare hero whose items are put into the
 * stores, and give the server's answers themselves, which lets them delay, miscount or leave out
 * an answer. The last two run against the sample's server and check its records as well. A thread
 * through them all is that nothing may be paid for a piece, price or choice that is out of date.
 */
#include "control/dialogs/InputNumDialog.h"
#include "control/dialogs/NoteDialog1.h"
#include "control/kit/Money.h"
#include "data/Texts.h"
#include "gameUI/hero/forge/DuanZaoLayer.h"
#include "gameUI/hero/forge/EquipCuiLianPage.h"
#include "gameUI/hero/forge/ItemLianHuaShiDialog.h"
#include "gameUI/hero/forge/qov_ItemLabelCell.h"
#include "gameUI/main/layer/GameLayer.h"
#include "sample/server/Records.h"
#include "tests/gameUI/hero/forge/Belongings.h"
#include "tests/gameUI/hero/forge/Dagger.h"
#include "tests/support/Body.h"
#include "tests/support/Reading.h"
#include "tests/support/Script.h"
#include "tests/support/Sent.h"

using namespace engine;

namespace {

// Adds to the bare hero the means to open the forge, tap its parts by position, and read what a
// press leads to.
struct Smithy : Belongings {
	DuanZaoLayer* Open(int page) {
		DuanZaoLayer* forge = OpenWindow<DuanZaoLayer>();
		// Drops what opening the window has sent, so that the next reading starts with the
		// questions of the chosen page.
		Sent();
		forge->SelPageByIndex(page);
		return forge;
	}
	// A tab replaces the page, so these look it up anew on each call. Don't keep their results
	// across a change of tab.
	static LayerEx* Page() { return FindWindow<DuanZaoLayer>()->OpenPage(); }
	static Node* Panel() { return Page()->childByTag(EquipCuiLianPage::kPanelTag); }
	static Node* Picker() { return Page()->childByTag(ItemLianHuaShiDialog::kTag); }

	// Positions are offsets within the window. Rows count from 0 at the top: piece 1 is tapped at
	// (150, 350).
	void TapAt(float x, float y) { Tap(FindWindow<DuanZaoLayer>()->calPosToUIByOffset({x, y})); }
	void TapTab(int tab) { TapAt(134 + 168 * float(tab), 540); }
	void TapPiece(int row) { TapAt(150, 450 - 100 * float(row)); }
	void TapHole(int row) { TapAt(380, 400 - 100 * float(row)); }
	void TapStack(int row) { TapAt(500, 460 - 99 * float(row)); }
	void PickStack(int row, int count) {
		TapStack(row);
		const Node* keypad = FindIn<InputNumDialog>(Picker());
		REQUIRE(keypad);
		// Digits 1 to 9 are buttons 101 to 109, so only counts up to 9 can be typed. Zero is 110,
		// because 100 closes the keypad; 112 confirms.
		Tap(keypad, count == 0 ? 110 : 100 + count);
		Tap(keypad, 112);
	}

	// What pressing that button sends, or the first line of what it says instead.
	std::string Try(const Node* page, int button) {
		Sent();
		Leap(7);
		Step(3); // earlier tips go, and no answer is awaited any more
		Tap(page, button);
		Step();
		std::string outcome = Sent(), said = Tips();
		if (Node* note = FindIn<NoteDialog1>(Game())) {
			said = TextsOf(note);
			// Left open, the note would be found again by the next call and hide what that one
			// says.
			note->removeFromParent();
		}
		// Only the first line of a text is looked for, since the rest may be laid out or filled in
		// differently on the screen.
		for (int text : {16004, 16007, 16017, 16019, 16021, 17603, 17610, 17628, 17645})
			if (said.find(Str(text).substr(0, Str(text).find('\n'))) != std::string::npos) outcome += "text " + std::to_string(text);
		// The word and its space take 11 characters; the one after them is the number that is
		// wanted.
		if (said.find("whetstones") != std::string::npos) outcome += "whetstones " + said.substr(said.find("whetstones") + 11, 1);
		return outcome;
	}

	std::string Strengthen() {
		Leap(10);
		// Stands in for the server's answer, with a chance of 85 and a price of 0, so that the
		// press isn't held up by an unknown price or by coins.
		FindWindow<DuanZaoLayer>()->UpdateEnforceEquipInfo(85, 0, 400, 0, 0, 0);
		return Try(Page(), 203);
	}

	// Two holes are filled, and of three re-rolled lines the middle one stays empty. The first
	// re-rolled line has a drawn value, 13050, waiting beside its present 350.
	static PItem& WithLines(PItem& piece) {
		piece._addCuiLianAttrNum = 2;
		piece.m_cuiLian[0] = {7, 1750};
		piece.m_cuiLian[1] = {6, 100};
		piece._addXiLianAttrNum = 3;
		piece.m_xiLian[0] = {7, 350, 8, 13050};
		piece.m_xiLian[2] = {6, 100};
		return piece;
	}
};

}

// ---- The window

TEST_CASE_FIXTURE(Smithy, "forge: tabs, list and close button answer on every page, at any priority") {
	WithLines(Wear(4, kAshDagger));
	WithLines(Carry(0, kHempRobe));
	for (int priority : {0, -160})
		for (int page = 0; page < 4; ++page) {
			CAPTURE(priority);
			CAPTURE(page);
			DuanZaoLayer* forge = Open(page);
			if (priority) forge->setPriority(priority);
			TapPiece(1);
			CHECK(Says(Page(), page == DuanZaoLayer::kRefine ? "+1750" : "Hemp robe"));
			const WeakPtr<LayerEx> shown = Page();
			TapTab(page);
			// Tapping the tab of the open page must keep that page rather than build it anew.
			CHECK(Page() == shown.get());
			TapTab((page + 1) % 4);
			CHECK(forge->GetSelectedPage() == (page + 1) % 4);
			// The window is closed at the end of each round, so the next priority and page start
			// from a new one.
			Tap(forge, 834);
			CHECK(!FindWindow<DuanZaoLayer>());
		}
}

TEST_CASE_FIXTURE(Smithy, "forge: a gate keeps the page, and only the close button closes") {
	MyHero().level = 24;
	DuanZaoLayer* forge = Open(DuanZaoLayer::kUpgrade);
	TapTab(DuanZaoLayer::kRefine);
	Step();
	CHECK(Tips() == "Refining opens at level 25");
	CHECK(forge->GetSelectedPage() == DuanZaoLayer::kUpgrade);
	forge->SelPageByIndex(DuanZaoLayer::kRefine); // scripts ask the gates themselves
	CHECK(forge->OpenPage<EquipCuiLianPage>());

	MenuItem* button = FindIn<MenuItem>(forge->childByTag(-4));
	// The window goes by the button's tag: under 835 the same button leaves it open.
	button->setTag(835);
	button->activate();
	CHECK(FindWindow<DuanZaoLayer>());
}

TEST_CASE_FIXTURE(Smithy, "forge: opened with a piece, it shows and asks about that one") {
	Wear(4, kAshDagger);
	Carry(5, kHempRobe).m_qhLevel = 3;
	Carry(6, kWhetstone + 1, 7);
	Carry(7, kBelt).m_locked = true;
	Sent();
	Game()->LoadDuanZaoLayerWithItemPos(2, 5);
	// Question 64 names the place (1 worn, 2 in the bag), the position, and near its end the stack
	// and count of lucky ore, where FF and 00 mean none.
	CHECK(Sent() == "67: 01; 64: 02 05 FF FF 00");
	for (const char* text : {"Hemp robe", "Whetstone 2", "7/2", "3", "4"}) CHECK(Says(Page(), text));
	// Request 63 holds place, position, stack of whetstones, stack and count of lucky ore, and
	// whether coins replace the missing stones. Here the whetstones lie in bag slot 6.
	CHECK(Strengthen() == "63: 02 05 06 FF 00 00");

	Game()->LoadDuanZaoLayerWithItemPos(2, 7); // not in the list
	CHECK(Sent() == "64: 02 07 FF FF 00");
	// Position 200 lies outside the bag, so the belt from the call before stays on show.
	Game()->LoadDuanZaoLayerWithItemPos(2, 200);
	CHECK(Says(Page(), "Cloth belt"));
	// A whetstone can't be forged, so no page opens for it. The window itself stays, and a tab
	// brings a page back.
	Game()->LoadDuanZaoLayerWithItemPos(2, 6);
	CHECK(!Page());
	TapTab(0);
	CHECK(Page());
}

TEST_CASE_FIXTURE(Smithy, "forge: scripts reach the window and its rows") {
	Wear(4, kAshDagger).m_qhLevel = 2;
	Carry(0, kBelt);
	Carry(1, 615, 3).m_cuiLian[0] = {7, 40};
	// The two numbers set under one name are read back under the other.
	CHECK(Script("forge = OpenNativeWindow('DuanZaoLayer', 39) forge:SetCuiLianNum(3, 4) return forge:GetXiLianNum(0, 0)") == "3 4");
	Sent();
	CHECK(Script("forge:setPriority(-140) forge:SelPageByIndex(0) forge:GetItemTouchIndex(1, 1) forge:GetItemTouchIndex(2, 1) forge:UpdateLayerItem(0)") == "");
	// Scripts count rows from 1: the first is the worn dagger, the second the belt. The reload at
	// the end asks about the belt once more.
	CHECK(Sent() == "64: 01 04 FF FF 00; 64: 02 00 FF FF 00; 64: 02 00 FF FF 00");

	CHECK(Script("row = qov_ItemLabelCell:create() forge:addChild(row, 5000, 77) row:setPriority(-150) row:LoadData(1, 4, 0)"
				 "row:SetCallFunction(forge, function(tag, one) pressed = tag + one end) row:ChangeBKGImage('bg_3.qelp', 'bg_4.qelp')") == "");
	const Node* row = FindWindow<DuanZaoLayer>()->childByTag(77);
	CHECK(TextsOf(row) == "Ash dagger|Honing+2|");
	// The callback gets the tag 200 and a 1, which the script adds up to 201.
	Tap(row, 200);
	// The last argument of LoadData picks the second line of the text: the honing level for 0, the
	// quality for 1.
	CHECK(Script("row:SetItemSlected(true) row:LoadData(1, 4, 1) return pressed") == "201");
	CHECK(TextsOf(row) == "Ash dagger|Blue|");
	CHECK(Script("row:ClearItemData() row:LoadData(2, 1, 0)") == "");
	CHECK(TextsOf(row) == "3|Engraved stone(Weapon)|Attack + 40|");
	CHECK(Script("row:ClearItemData() row:LoadWithListData(ItemMgr:GetInstance():getItem(1)) row:checkShowNameShadow('x')") == "");
	CHECK(TextsOf(row) == "Reed dagger|10 lv. |");
	CHECK(Script("forge:RemoveActionSender(row) return forge:childByTag(77)") == "nil");
}

// ---- Strengthening

TEST_CASE_FIXTURE(Smithy, "forge: strengthening wants a piece, enough stones in one stack, and coins") {
	Open(DuanZaoLayer::kStrengthen);
	CHECK(Try(Page(), 203) == "text 16004");
	RemoveWindow<DuanZaoLayer>();

	Wear(4, kAshDagger).m_qhLevel = 3;
	// There are two fitting stones, but in two stacks. The work takes its stones from one stack,
	// so the page says 1/2.
	Carry(1, kWhetstone + 1, 1).m_bangding = 1;
	Carry(0, kWhetstone + 1, 1);
	Open(DuanZaoLayer::kStrengthen)->UpdateEnforceEquipInfo(85, 0, 400, 0, 0, 2001);
	for (const char* text : {"85%", "2001", "160", "+240", "1/2"}) CHECK(Says(Page(), text));
	CHECK(Try(Page(), 203) == "whetstones 2");
	// This button switches paying with coins for missing stones. With it on, the request names no
	// stack (FF) and ends in 01.
	Tap(Page(), 204);
	SetCoins(2000);
	CHECK(Try(Page(), 203) == "text 17628");
	SetCoins(2001);
	CHECK(Try(Page(), 203) == "63: 01 04 FF FF 00 01");
	Tap(Page(), 204);
	// Now one stack is enough by itself, and the request names it, bag slot 1, with the coins
	// switched off again.
	Bag()[1].m_num = 2;
	CHECK(Try(Page(), 203) == "63: 01 04 01 FF 00 00");

	MyHero().equip.Write(4).m_qhLevel = 20; // which has no stone
	FindWindow<DuanZaoLayer>()->UpdateLayerItem(0);
	for (const char* text : {"21", "2001", "Whetstone 2", "2/2"}) CHECK(!Says(Page(), text));
	CHECK(Says(FindWindow<DuanZaoLayer>(), "Honing+20"));
	CHECK(Try(Page(), 203) == "");
}

TEST_CASE_FIXTURE(Smithy, "forge: while a piece's price and chance are on their way, none are shown and nothing is paid") {
	SetCoins(9000);
	Wear(4, kAshDagger);
	Carry(0, kHempRobe);
	Carry(1, kWhetstone, 9);
	Open(DuanZaoLayer::kStrengthen);
	// The answer doesn't say which piece it is for. The window can only count: answers come in the
	// order of the questions, and just the last one's may be shown.
	const auto tell = [&](int chance, int cost) { Reply(64, Body().Byte(chance).Word(400).Word(0).UInt(cost)); };
	const auto checkThatNothingIsPaid = [&] {
		Sent();
		Tap(Page(), 203);
		CHECK(Sent() == "");
	};
	const auto checkNothingIsKnown = [&] {
		for (const char* text : {"85%", "60%", "1500", "2000"}) CHECK(!Says(Page(), text));
		checkThatNothingIsPaid();
	};
	tell(85, 1500);
	TapPiece(1);
	TapPiece(0);
	// Without the detour, two answers are still due when the last piece is chosen.
	SUBCASE("on one page") {}
	SUBCASE("the answers before come to another one") {
		TapTab(DuanZaoLayer::kUpgrade);
		TapTab(DuanZaoLayer::kStrengthen);
		// Coming back to the page asks once more, and this answer makes up for it. The count must
		// therefore outlive the page that asked.
		tell(85, 1500);
	}
	TapPiece(1);
	for (int chance : {60, 85}) {
		checkNothingIsKnown();
		tell(chance, chance == 60 ? 2000 : 1500); // for the choices before
	}
	checkNothingIsKnown();
	// This answers the last question, so its price is shown and can be paid.
	tell(60, 2000);
	for (const char* text : {"60%", "2000"}) CHECK(Says(Page(), text));
	Tap(Page(), 203);
	CHECK(Sent() == "63: 02 00 01 FF 00 00");

	Step(1);
	Reply(63, Body().Byte(1).Text(""));
	Step(1);
	// After a payment the price may have changed under the player's finger. A tap right after the
	// new one comes is ignored; half a second later it pays.
	tell(85, 1500);
	checkThatNothingIsPaid();
	Step(0.5f);
	Tap(Page(), 203);
	CHECK(Sent() == "63: 02 00 01 FF 00 00");
}

TEST_CASE_FIXTURE(Smithy, "forge: when a question is left unanswered, the price comes a moment later") {
	SetCoins(9000);
	Wear(4, kAshDagger);
	Carry(0, kHempRobe);
	Carry(1, kWhetstone, 9);
	Open(DuanZaoLayer::kStrengthen); // that one
	TapPiece(1);
	// Two questions are open, the one from opening the page and the one for the robe. A single
	// answer counts for the first, so the robe's price stays unknown.
	Reply(64, Body().Byte(60).Word(400).Word(0).UInt(2000));
	CHECK(!Says(Page(), "2000"));
	Sent();
	// After a while without the missing answer, the window asks again, once. When that is
	// answered, the long wait further down brings no more questions.
	Step(4);
	CHECK(Sent() == "64: 02 00 FF FF 00");
	Reply(64, Body().Byte(60).Word(400).Word(0).UInt(2000));
	CHECK(Says(Page(), "2000"));
	Step(4);
	CHECK(Sent() == "");
}

TEST_CASE_FIXTURE(Smithy, "forge: lucky ore counts while its stack lasts, and for one piece") {
	Wear(4, kAshDagger);
	Carry(0, kHempRobe);
	Carry(1, kWhetstone, 9);
	Open(DuanZaoLayer::kStrengthen);
	Tap(Page(), 202);
	Step();
	CHECK(!Picker());
	CHECK(Tips() == Str(16000));

	Carry(2, kOre, 5);
	// Lucky ore may come from a locked stack, unlike whetstones. The better ore is listed first,
	// so row 0 is bag slot 3.
	Carry(3, kOre + 1, 3).m_locked = true;
	const auto pick = [&](int row, int count) {
		Sent();
		Tap(Page(), 202);
		PickStack(row, count);
		return Sent();
	};
	// Nine are typed but the stack holds three, so three are taken.
	CHECK(pick(0, 9) == "64: 01 04 FF 03 03");
	CHECK(Strengthen() == "63: 01 04 01 03 03 00");
	// Choosing zero takes the ore away again, and the chance without it has to be asked for.
	CHECK(pick(1, 0) == "64: 01 04 FF FF 00");
	CHECK(pick(1, 2) == "64: 01 04 FF 02 02");
	TapPiece(1);
	CHECK(Sent() == "64: 02 00 FF FF 00");

	pick(1, 2);
	// Two were chosen and one is left. The choice is dropped as a whole instead of being cut down
	// to one.
	Bag()[2].m_num = 1;
	FindWindow<DuanZaoLayer>()->UpdateLayerItem(0);
	CHECK(Sent() == "64: 02 00 FF FF 00");
	pick(1, 1);
	Carry(2, kRerollStone, 5);
	CHECK(Strengthen() == "64: 02 00 FF FF 00"); // without it the chance is another
	CHECK(Strengthen() == "63: 02 00 01 FF 00 00");
	Carry(0, kBelt); // not the piece that is shown
	CHECK(Try(Page(), 203) == "text 16004");
}

TEST_CASE_FIXTURE(Smithy, "forge: the picker and its keypad take every touch") {
	WithLines(Wear(4, kAshDagger));
	Carry(0, kHempRobe);
	Carry(1, kRefiningStone, 9);
	DuanZaoLayer* forge = Open(DuanZaoLayer::kRefine);
	TapHole(0);
	Tap(Panel(), 102);
	// Raising the window's priority while the picker is open must not let the window's own buttons
	// get the touches first.
	forge->setPriority(-170);
	// Taps everything in the window that could change the piece, the hole or the page, or close
	// it. The same value on the panel and an empty log show that none of it got through.
	const auto tapAround = [&] {
		TapTab(0);
		TapPiece(1);
		TapAt(285, 200); // a hole
		Tap(Panel(), 103);
		Tap(forge, 834);
		REQUIRE(FindWindow<DuanZaoLayer>());
		CHECK(Says(Panel(), "Attack+1750"));
		CHECK(Sent() == "");
	};
	tapAround();
	TapStack(0);
	tapAround();
	Shot("forge_keypad");
	// Closing goes from the top down: the keypad first, then the picker under it.
	Tap(FindIn<InputNumDialog>(forge), 100);
	CHECK(!FindIn<InputNumDialog>(forge));
	Tap(Picker(), 100);
	CHECK(!Picker());
}

// ---- Upgrading

TEST_CASE_FIXTURE(Smithy, "forge: upgrading wants a recipe, materials from any stacks, and coins") {
	Carry(0, kReedDagger);
	Carry(1, kBelt); // has no next tier
	// For upgrading, locked stacks count and stacks are added up: 2 and 1 make the 3/4 that the
	// page shows.
	Carry(2, kCopperThread, 2).m_locked = true;
	Carry(3, kCopperThread, 1);
	DuanZaoLayer* forge = Open(DuanZaoLayer::kUpgrade);
	for (const char* text : {"Reed dagger", "Ash dagger", "80", "160", "+120", "+240", "Copper thread", "3/4", "2000"}) CHECK(Says(Page(), text));
	CHECK(Try(Page(), 204) == "text 17610");
	Tap(Page(), 205);
	CHECK(Try(Page(), 204) == "text 17628");
	SetCoins(2000);
	// The last byte tells that coins replace what is missing. It is 0 again below, where 2 and 2
	// threads are enough.
	CHECK(Try(Page(), 204) == "192: 08 02 00 00 00 01");
	Tap(Page(), 205);
	Bag()[3].m_num = 2;
	CHECK(Try(Page(), 204) == "192: 08 02 00 00 00 00");

	Carry(0, kStarDagger); // leaves the list
	forge->UpdateLayerItem(1);
	for (const char* text : {"Reed dagger", "Cloth belt", "Copper thread"}) CHECK(!Says(Page(), text));
	CHECK(Try(Page(), 204) == "text 16007");
}

TEST_CASE_FIXTURE(Smithy, "forge: an upgraded piece stays the chosen one, wherever the list has it now") {
	SetCoins(9000);
	Wear(4, kReedDagger);
	Carry(0, kReedDagger);
	Carry(1, kAshDagger);
	Carry(9, kCopperThread, 99);
	Open(DuanZaoLayer::kUpgrade);
	// Row 2 is the reed dagger in bag slot 0. Once it is an ash dagger, the order of the list can
	// put it into another row, so a kept row number would point at another piece.
	TapPiece(2);
	CHECK(Try(Page(), 204) == "192: 08 02 00 00 00 00");
	Tap(Page(), 204); // one tap too many
	CHECK(Sent() == "");
	const auto tellSlot = [&](int slot, int id, int count) { Reply(15, Body().Byte(2).Byte(slot).Word(id).Byte(count).Add(sample::ItemRecord(sample::MakeItem(id, count)))); };
	// The changed slots arrive before the answer to the upgrade, so the piece has already become
	// another item when the answer comes.
	tellSlot(9, kCopperThread, 95);
	tellSlot(0, kAshDagger, 1);
	Reply(192, Body().Byte(8).Byte(1).Text(""));
	CHECK(Says(Page(), "Pine dagger"));
	Step(0.5f);
	Tap(Page(), 204);
	CHECK(Sent() == "192: 08 02 00 00 00 00");
	// A refusal keeps the choice as well, and after half a second the button works again.
	Reply(192, Body().Byte(8).Byte(0).Text("Refused"));
	Step(0.5f);
	Tap(Page(), 204);
	CHECK(Sent() == "192: 08 02 00 00 00 00");

	Bag()[0] = {}; // gone: no other piece takes its place
	FindWindow<DuanZaoLayer>()->UpdateLayerItem(0);
	CHECK(Try(Page(), 204) == "text 16007");
}

// ---- Refining

TEST_CASE_FIXTURE(Smithy, "forge: refining wants a filled hole, any stones in the bag, and coins for those picked") {
	PItem& piece = WithLines(Wear(4, kAshDagger));
	DuanZaoLayer* forge = Open(DuanZaoLayer::kRefine);
	CHECK(Try(Panel(), 103) == "text 16017");
	Step(3);
	TapHole(2);
	// The third hole is still closed. Tapping it explains why and doesn't count as a choice.
	Step();
	CHECK(Tips() == "This socket opens with the Purple tier.");
	CHECK(Try(Panel(), 103) == "text 16017");
	TapHole(1);
	CHECK(Try(Panel(), 103) == "text 16019");
	Carry(7, kRefiningStone + 1, 9);
	// With no stones picked, the request has FF for both stack and count. The hero has no coins at
	// this point: they are only asked for when stones are picked.
	CHECK(Try(Panel(), 103) == "67: 02 01 04 01 00 FF FF");

	Tap(Panel(), 102);
	PickStack(0, 0);
	CHECK(Sent() == "");
	Tap(Panel(), 102);
	PickStack(0, 2);
	// The picked stone is sent by its id, low byte first: 802 is 0x0322, hence 22 03, followed by
	// the count 2.
	CHECK(Sent() == "67: 05 01 04 01 22 03 02");
	// Two stones of id 802 cost 3750 each, 7500 together.
	SetCoins(7499);
	CHECK(Try(Panel(), 103) == "text 17628");
	SetCoins(7500);
	CHECK(Try(Panel(), 103) == "67: 02 01 04 01 00 07 02");
	// Bag slot 7 now holds another kind of stone. The choice belonged to the old kind, so the
	// request names no stack again.
	Carry(7, kRefiningStone, 9);
	CHECK(Try(Panel(), 103) == "67: 02 01 04 01 00 FF FF");

	piece.m_cuiLian[1].value = 2175;
	forge->UpdateLayerItem(0);
	CHECK(Says(Panel(), "Defence+2175"));
	CHECK(Says(Panel(), "(10 stars)"));
	// The chosen hole is the second, which is no longer filled, so the panel goes back to its
	// explanation.
	piece._addCuiLianAttrNum = 1;
	forge->UpdateLayerItem(0);
	CHECK(Says(Panel(), Str(16015)));
	Shot("forge_explanation");
}

// ---- Re-rolling

TEST_CASE_FIXTURE(Smithy, "forge: re-rolling wants a stone, coins and an item for each lock") {
	WithLines(Wear(4, kAshDagger));
	WithLines(Carry(0, kHempRobe));
	DuanZaoLayer* forge = Open(DuanZaoLayer::kReroll);
	// Unlike the other pages, this one starts without a chosen piece, and both buttons stay silent
	// until a row is tapped.
	CHECK(Try(Page(), 203) + Try(Page(), 204) == "");
	TapPiece(0);
	for (const char* text : {"350", "(3 stars)", "13050", "(10 stars)", "0/1"}) CHECK(Says(Page(), text));
	CHECK(Try(Page(), 203) == "67: 04 01 04");
	// Each lock is a bit. Only 1 and 4 belong to filled lines, so the request carries 05.
	for (int lock : {1, 2, 4, 8}) Tap(Page(), lock); // two of them have no line
	Shot("forge_locks");
	CHECK(Try(Page(), 204) == "text 17603");
	Carry(5, kRerollStone, 1);
	forge->UpdateLayerItem(0);
	SetCoins(4999);
	CHECK(Try(Page(), 204) == "text 17628");
	SetCoins(5000);
	Carry(6, kLockStone, 1);
	CHECK(Try(Page(), 204) == "text 17645");
	// Two locks need two lock stones, which may lie in different stacks. In the request, the first
	// 05 is the locks and the second the bag slot of the re-roll stone.
	Carry(7, kLockStone, 1);
	CHECK(Try(Page(), 204) == "67: 03 01 04 05 05");
	TapPiece(1);
	// The locks belonged to the other piece, so none are sent for this one.
	CHECK(Try(Page(), 204) == "67: 03 02 00 00 05");
}

TEST_CASE_FIXTURE(Smithy, "forge: drawn lines are kept only once they can have been read") {
	WithLines(Wear(4, kAshDagger));
	SetCoins(9000);
	Carry(0, kRerollStone, 2);
	OpenWindow<DuanZaoLayer>();
	RemoveWindow<DuanZaoLayer>();
	CHECK(Sent(67) == "67: 01");
	OpenWindow<DuanZaoLayer>();
	CHECK(Sent(67) == "67: 01");
	Open(DuanZaoLayer::kReroll);
	TapPiece(0);
	Tap(Page(), 204);
	CHECK(Sent(67) == "67: 03 01 04 00 00");
	const auto answer = [this] { Reply(67, Body().Byte(0).Text("")); };
	for (int question = 0; question < 2; ++question) answer(); // to what the window has asked each time when it opened
	// Leaving the page and coming back must not make the window forget that the answer to the draw
	// is still due.
	TapTab(DuanZaoLayer::kUpgrade);
	TapTab(DuanZaoLayer::kReroll);
	TapPiece(0);
	Tap(Page(), 203);
	CHECK(Sent(67) == "");
	// This third answer is the one to the draw. The lines can be kept half a second later, but not
	// at once.
	answer();
	Tap(Page(), 203);
	CHECK(Sent(67) == "");
	Step(0.5f);
	Tap(Page(), 203);
	CHECK(Sent(67) == "67: 04 01 04");
}

TEST_CASE_FIXTURE(Smithy, "forge: among several stones to re-roll with, the player chooses") {
	WithLines(Wear(4, kAshDagger));
	SetCoins(5000);
	for (size_t pos : {1, 2, 3}) Carry(pos, pos == 2 ? kGreatRerollStone : kRerollStone);
	DuanZaoLayer* forge = Open(DuanZaoLayer::kReroll);
	TapPiece(0);
	CHECK(Try(Page(), 204) == "text 16021");
	Tap(Page(), 202);
	// The greater stone in bag slot 2 is listed first. One stone is all that is needed, so no
	// keypad opens.
	TapStack(0);
	CHECK(Try(Page(), 204) == "67: 03 01 04 00 02");
	// The chosen stone is gone and two others remain, so the player has to choose again.
	Carry(2, kOre);
	forge->UpdateLayerItem(0);
	CHECK(Try(Page(), 204) == "text 16021");

	Tap(Page(), 202);
	TapStack(0);
	// The page isn't told of this. It finds out on the next press, which therefore must not spend
	// the stone that it switches to.
	Bag()[1] = {};
	CHECK(Try(Page(), 204) == "text 16021"); // the last one is taken, but wasn't shown yet
	CHECK(Try(Page(), 204) == "67: 03 01 04 00 03");
}

// ---- With the sample's server and scripts

TEST_CASE_FIXTURE(GameTest, "forge: a veteran strengthens, upgrades and re-rolls his dagger") {
	sample::Hero& hero = PlayVeteran();
	// Points at the sample server's own record, so the checks on it show what the server did,
	// apart from what the window shows.
	const PItem* dagger = sample::BagItem(hero, DaggerSlot(hero));
	GameLayer::Current()->LoadDuanZaoLayerWithItemPos(2, DaggerSlot(hero));
	Settle();
	DuanZaoLayer* forge = FindWindow<DuanZaoLayer>();
	const auto press = [&](int button) {
		Tap(forge->OpenPage(), button);
		Settle();
		// Lets the new price or the drawn lines stand long enough for the next press to count.
		Step(0.5f);
	};
	const int64_t coins = Coins();
	CHECK(Says(forge->OpenPage(), "1500"));
	press(203);
	CHECK(dagger->m_qhLevel == 3);
	CHECK(Coins() == coins - 1500);
	CHECK(sample::CountItems(hero, 851) == 29);
	// The next level takes another kind of stone, two at a time: 30 before the second press and 28
	// after it.
	for (const char* text : {"4", "Whetstone 2", "30/2", "2000", "Honing+3"}) CHECK(Says(forge, text));
	press(203);
	CHECK(Says(forge, "28/2"));

	ForgeWithDagger(*this, DuanZaoLayer::kUpgrade);
	press(204);
	CHECK(dagger->m_id == 5);
	CHECK(Says(forge->OpenPage(), "Sun dagger"));

	ForgeWithDagger(*this, DuanZaoLayer::kReroll);
	press(202);
	Tap(forge->calPosToUIByOffset({500, 460}));
	press(204);
	// A draw only fills newValue; pressing 203 makes it the line's value.
	const int drawn = dagger->m_xiLian[0].newValue;
	CHECK(Says(forge->OpenPage(), std::to_string(drawn)));
	Shot("forge_drawn");
	press(203);
	CHECK(dagger->m_xiLian[0].value == drawn);
}

TEST_CASE_FIXTURE(GameTest, "forge: a veteran refines a socket of his dagger") {
	constexpr int kBetterStone = 802, kAid = 612;
	sample::Hero& hero = PlayVeteran();
	// A reference into the server's record, which shows the new value after refining, while
	// `before` keeps a copy of the old one.
	const ItemAttr& line = sample::BagItem(hero, DaggerSlot(hero))->m_cuiLian[1];
	const int before = line.value, aids = sample::CountItems(hero, kAid);
	const int64_t coins = Coins();
	DuanZaoLayer* forge = ForgeWithDagger(*this, DuanZaoLayer::kRefine);
	Tap(forge->calPosToUIByOffset({380, 300})); // the second socket
	Tap(Smithy::Panel(), 102);
	Tap(forge->calPosToUIByOffset({500, 460})); // the best stones
	Tap(FindIn<InputNumDialog>(forge), 103);
	Tap(FindIn<InputNumDialog>(forge), 112);
	Settle();
	// Three stones of id 802 at 3750 coins each.
	CHECK(Says(Smithy::Panel(), "11250"));
	Tap(Smithy::Panel(), 103);
	Settle();
	Shot("forge_refined");
	CHECK(line.value > before);
	CHECK(Coins() == coins - 11250);
	CHECK(sample::CountItems(hero, kBetterStone) == 27);
	CHECK(Says(Smithy::Panel(), "Defence+" + std::to_string(line.value)));
	// Each stone uses up one of the aids too, so three are gone.
	CHECK(Says(Smithy::Panel(), std::to_string(aids - 3)));

	Tap(Smithy::Panel(), 103); // the stones aren't chosen any more
	Settle();
	// The second press names no stones, so the server leaves the better ones alone.
	CHECK(sample::CountItems(hero, kBetterStone) == 27);
}
