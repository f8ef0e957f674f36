/*
 * Drives the exchange window with hand-built 199 replies, and compares the texts it shows and the
 * requests it sends. List writes such a reply, while Row and ButtonOf look into whichever window
 * is open, so they need one that has had its list. The last case plays against the sample's server
 * instead and counts the hero's items.
 */
#include "control/kit/RewardIcon.h"
#include "control/lists/ObjScrollView.h"
#include "gameUI/hero/bag/ItemInfoDialog.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/shop/welfare/WelFareExchangeLayer.h"
#include "sample/server/Hero.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Reading.h"
#include "tests/support/Sent.h"

using namespace engine;

namespace {

constexpr int kFirstChest = 101, kFirstPrize = 104, kHelp = 107;

Node* Row(int index) { return FindWindow<WelFareExchangeLayer>()->childByTag<ObjScrollView>(WelFareExchangeLayer::kListTag)->getCellByIndex(index); }

// Finds the panel by its caption; a row without one gives nullptr.
MenuItem* ButtonOf(int row) {
	for (const Node* child : FindIn<NineSlice>(Row(row))->children())
		if (Says(child, "Exchange")) return FindIn<MenuItem>(child);
	return nullptr;
}

// Two rows, of which the second is used up; progress 7 of 10; the first chest is claimed.
Body List(int firstId, int prizes) {
	Body body = Body().Word(15).Word(3).UInt(86400).Byte(2);
	// The last two bytes are uses and limit: 1 of 5 shows as "4/5" left, and 2 of 2 in the next
	// row as 0.
	body.UInt(firstId).UInt(611).UInt(-1).Byte(4).UInt(0).UInt(11).UInt(502).UInt(12).UInt(-3).UInt(13).UInt(60009).UInt(14).Byte(1).Byte(5);
	body.UInt(2).UInt(60000).UInt(900).Byte(0).Byte(2).Byte(2);
	body.Byte(7).Byte(10).Byte(3).Byte(3).UInt(611).Byte(1).Byte(6).UInt(851).Byte(0).Byte(10).UInt(502).Byte(0).Byte(prizes);
	for (int i = 0; i < prizes; ++i) body.UInt(611).UInt(70 + i);
	return body;
}

}

TEST_CASE_FIXTURE(GameTest, "gift exchange: what is exchanged is what the last list shows") {
	Game();
	Sent();
	auto* window = OpenWindow<WelFareExchangeLayer>();
	CHECK(Sent(199) == "199: 0F 00");
	Reply(199, List(1, 4));
	Step();
	CHECK(Shows(window, "1d 0h 0m|Day:|3|Exchanges|7/10|3|6|10|70|71|72|"));
	CHECK(TextsOf(Row(0)) == "12|Left: |4/5|Exchange|");
	CHECK(TextsOf(Row(1)) == "900|Left: |0|Exchange|");
	Shot("gift_exchange_used");

	Reply(199, List(0x01020304, 1));
	Step();
	CHECK_FALSE(Says(window, "71"));
	Tap(ButtonOf(1));
	Tap(ButtonOf(0));
	// The word 16 is followed by the row's id, low byte first. The tap on row 1 has added nothing,
	// as none are left there.
	CHECK(Sent(199) == "199: 10 00 04 03 02 01");

	// The last list has one prize, so the second button must not keep the prize of the list
	// before.
	Tap(window, kFirstPrize + 1);
	CHECK_FALSE(FindIn<ItemInfoDialog>(window));
	Tap(window, kHelp); // a fourth prize hasn't taken its button
	CHECK(Shows(window, "Materials drop"));
	Shot("gift_exchange_help");
}

TEST_CASE_FIXTURE(GameTest, "gift exchange: only a chest that is reached and full can be claimed") {
	Game();
	auto* window = OpenWindow<WelFareExchangeLayer>();
	Reply(199, List(1, 3));
	// Progress is 7: chest 3 is claimed already, 6 is reached and unclaimed, 10 is out of reach.
	// Only the middle one sends, with its threshold as the key.
	const char* const claims[] = {"", "199: 11 00 06", ""};
	for (int chest = 0; chest < 3; ++chest) {
		Sent();
		Tap(window, kFirstChest + chest);
		// The reference keeps the popup alive for the loop and for removeFromParent, even if a
		// tapped option closes it.
		const RefPtr<ItemInfoDialog> popup = FindIn<ItemInfoDialog>(window);
		REQUIRE(popup);
		for (int option = 0; option < int(ItemOptions().size()); ++option) {
			const MenuItem* button = FindIn<Menu>(popup)->item(ItemInfoDialog::kFirstOption + option);
			if (button && button->isVisible()) Tap(button);
		}
		CHECK(Sent(199) == claims[chest]);
		popup->removeFromParent();
	}
}

TEST_CASE_FIXTURE(GameTest, "gift exchange: a player of the sample opens it from the menu and exchanges") {
	sample::Hero& hero = PlayVeteran();
	sample::GiveItem(hero, 502, 2);
	Settle();
	// Taken first, so that only the gain of two from one exchange is checked.
	const int whetstones = sample::CountItems(hero, 851);
	MenuItem* button = FindWindow<GameMenu>()->FindButton(854);
	REQUIRE(button);
	button->activate();
	Settle();
	Step();
	Tap(ButtonOf(0));
	Settle();
	Step();
	CHECK(sample::CountItems(hero, 851) == whetstones + 2);
	CHECK(Says(Row(0), "4/5"));
}
