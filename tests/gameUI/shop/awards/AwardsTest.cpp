/*
 * Runs the welfare windows against replies written byte by byte: level packs, seven days, the
 * online gift, offline experience and login gifts. A case feeds replies to the client, taps in the
 * windows, and compares what is shown and what was sent. Menu, windows and stored lists last
 * through a case, so its replies and taps depend on their order. Two cases differ: the first calls
 * the state rules alone, and the last plays against the sample, which answers by itself.
 */
#include "control/kit/Marks.h"
#include "control/kit/RewardIcon.h"
#include "control/lists/ObjGridScrollView.h"
#include "control/text/AysLabel.h"
#include "data/stores/CMainMenu.h"
#include "data/stores/CWelfare.h"
#include "gameUI/hero/bag/ItemInfoDialog.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/MenuRules.h"
#include "gameUI/pet/catalogue/ComPetInfoDialog.h"
#include "gameUI/shop/welfare/AwardRules.h"
#include "gameUI/shop/welfare/LevelUpRewardLayer.h"
#include "gameUI/shop/welfare/LoginSerialLayer.h"
#include "gameUI/shop/welfare/OffLineExpLayer.h"
#include "gameUI/shop/welfare/SevenDayLogLayer.h"
#include "gameUI/shop/welfare/welfareOnLineAwardLayer.h"
#include "shell/LuaMgr.h"
#include "tests/gameUI/hero/Playing.h"
#include "tests/support/Script.h"

using namespace engine;

namespace {

// Numbers of the messages. Sent writes them in decimal but the bytes behind them in hex, so byte
// 11 of the login gifts appears as 0B.
constexpr int kWelfare = 222, kOffline = 219;

// 60002 in the place of an item's number says that a whole pet record follows instead of a count.
Body Pet(int kind) { return Body().Word(60002).Add(sample::PetRecord(sample::MakePet(kind))); }
// Three rewards: item 1901 three times, and two empty ones of four zero bytes each. Whatever
// replaces this in Pack must fill three rewards as well, since the reader finds the part on sale
// by reading past them.
Body Potions() { return Body().Word(1901).Word(3).Zeros(8); }

Body Pack(int id, int level, bool isTaken, int price = 60, const Body& free = Potions()) {
	Body body = Body().Byte(id).Byte(isTaken).Byte(0).Byte(level).Add(free);
	// The part on sale has three rewards too: 611 with 7, 60000 with no count, and 60001 with 9. A
	// count after 60000 would shift the price and all that follows.
	return body.Word(611).Word(7).Word(60000).Word(60001).Word(9).UInt(price).Byte(5).UInt(0);
}

// claimed is the number of days taken so far, and so also the row that is next. todayState 0 lets
// that row be claimed now, 1 makes it wait for tomorrow.
Body Days(int claimed, int todayState, int rows = 7) {
	Body body = Body().Byte(5).Byte(1).Byte(rows).Byte(claimed).Byte(todayState).Byte(rows);
	// Three rewards a day: 60004 has no amount, 60003 has one that tells the rows apart, such as
	// 70006 in row 6, and the pet comes last, of kind 6 on odd rows.
	for (int day = 0; day < rows; ++day) body.Byte(3).Word(60004).Word(60003).UInt(70000 + day).Add(Pet(day % 2 ? 6 : 5));
	return body;
}

// taken counts against the 3 gifts written behind it: at 3 none is left, and the window and its
// button go.
Body OnlineGift(int seconds, int id, int taken = 0) { return Body().Byte(4).Byte(1).Byte(1).Byte(taken).Byte(3).UInt(seconds).UInt(id).UInt(12); }
Body Offers(int freePercent, int price = 30) { return Body().Byte(1).UInt(3599).Word(freePercent).UInt(1000).Word(150).UInt(1500).Word(300).UInt(3000).UInt(price); }

struct AwardsTest : HeroTest {
	// The level is set before the menu chooses its buttons by it. The Sent at the end throws away
	// what the start has sent, so the next one tells of the case's own actions.
	void Begin(int level = 30) {
		Game();
		MyHero().level = level;
		Menu()->TurnOnButtonByLevel(level);
		Sent();
	}
	static GameMenu* Menu() { return FindWindow<GameMenu>(); }
	// The button's visibility is read with the panel open. The panel is closed afterwards, even if
	// it was open before the call.
	static bool IsListed(int tag) { // in the welfare panel
		Menu()->OpenFuLiButton(true);
		const bool isListed = Menu()->FindButton(tag)->isVisible();
		Menu()->OpenFuLiButton(false);
		return isListed;
	}
	static Node* Row(int row) { return TheOnly<ObjGridScrollView>()->getCellByIndex(row); }
	static MenuItem* ButtonOf(int row) { // null where a mark stands
		// Reward icons sit in menu items as well, so an item that holds one is passed over.
		for (MenuItem* button : All<MenuItem>(Row(row)))
			if (All<RewardIcon>(button).empty()) return button;
		return nullptr;
	}
	void ListPacks(std::initializer_list<Body> packs) {
		Body body = Body().Byte(7).Byte(3).Byte(int(packs.size()));
		for (const Body& pack : packs) body.Add(pack);
		Reply(kWelfare, body);
	}
	// The window asks for the times when it opens and gets them in the order of the list. The
	// numbers needn't agree: the cases send four for three packs, two for three, and none for two.
	void OpenPacks(std::initializer_list<int> seconds) {
		OpenWindow<LevelUpRewardLayer>();
		CHECK(Sent(kWelfare) == "222: 07 05");
		Body body = Body().Byte(7).Byte(5).Byte(int(seconds.size()));
		for (int left : seconds) body.UInt(left);
		Reply(kWelfare, body);
	}
	void TapInPanel(int tag) {
		// A button that is already visible means that the panel is open, and then the panel's own
		// button is left alone.
		if (!Menu()->FindButton(tag)->isVisible()) Tap(Menu()->FindButton(MenuButton::kWelfare));
		Settle();
		Tap(Menu()->FindButton(tag));
		Settle();
	}
};

}

TEST_CASE("awards: a pack's state and a day's") {
	// The packs need level 20. The level counts first, so at 19 even a claimable pack is TooEarly.
	// The free part comes next, and the seconds matter after that: 1 left is OnSale, 0 is Expired,
	// while a bought pack stays Bought with 9 left. Free and OnSale are the two states that wait.
	const struct {
		bool canClaim, canBuy;
		int seconds, heroLevel;
		PackState state;
		bool waits;
	} cases[] = {
		{true, true, 0, 19, PackState::TooEarly, false},
		{true, true, 0, 20, PackState::Free, true},
		{false, true, 1, 20, PackState::OnSale, true},
		{false, true, 0, 20, PackState::Expired, false},
		{false, false, 9, 20, PackState::Bought, false},
	};
	for (const auto& one : cases) {
		TaocanInfo pack;
		pack.m_needLevel = 20;
		pack.m_canClaim = one.canClaim;
		pack.m_canBuy = one.canBuy;
		pack.m_end = Deadline::In(one.seconds);
		CHECK(StateOf(pack, one.heroLevel) == one.state);
		CHECK(IsAnyPackWaiting({pack}, one.heroLevel) == one.waits);
	}
	// Day 3 is the one whose turn it is: the day before it is claimed, the day after it is later,
	// and the flag decides between Ready and Later for day 3 itself.
	CHECK(StateOfDay(2, 3, true) == DayState::Claimed);
	CHECK(StateOfDay(3, 3, true) == DayState::Ready);
	CHECK(StateOfDay(3, 3, false) == DayState::Later);
	CHECK(StateOfDay(4, 3, true) == DayState::Later);
}

TEST_CASE_FIXTURE(AwardsTest, "level packs: a claim names the pack, a purchase its row, and the reply the row to redraw") {
	Begin();
	// The ids 9, 0 and 4 differ from the rows 0, 1 and 2, so that a mix-up shows: the claims send
	// 09 and 00, while the purchase of the first row sends 00.
	ListPacks({Pack(9, 10, false), Pack(0, 30, false), Pack(4, 31, false)});
	OpenPacks({0, 0, 0, 99});
	// The third pack needs level 31 and the hero has 30.
	CHECK(!ButtonOf(2)->isEnabled());
	Tap(ButtonOf(0));
	Tap(ButtonOf(1));
	CHECK(Sent(kWelfare) == "222: 07 02 09; 222: 07 02 00");

	// The reply holds the seconds for the sale, the success and the row. Its 90 seconds appear as
	// 00:01:30, and row 0 turns to the part on sale, with price 60 and counts 7 and 9.
	Reply(kWelfare, Body().Byte(7).Byte(2).UInt(90).Byte(1).Byte(0));
	CHECK((Says(Row(0), "00:01:30") && Says(Row(0), "60") && Says(Row(0), "7") && Says(Row(0), "9")));
	CHECK(Says(Row(1), "Claim"));
	// With 0 seconds there is no sale after the claim, so the row is left without a button.
	Reply(kWelfare, Body().Byte(7).Byte(2).UInt(0).Byte(1).Byte(1));
	CHECK(!ButtonOf(1));
	Reply(kWelfare, Body().Byte(7).Byte(2).UInt(5).Byte(1).Byte(3)); // no such row

	Tap(ButtonOf(0));
	Confirm();
	CHECK(Sent(kWelfare) == "222: 07 04 00");
	Reply(kWelfare, Body().Byte(7).Byte(4).Byte(0).Text("Too poor"));
	CHECK((Tips().find("Too poor") != std::string::npos && ButtonOf(0)));
	Reply(kWelfare, Body().Byte(7).Byte(4).Byte(1).Byte(0));
	CHECK(!ButtonOf(0));
	// 100 seconds outlast the 90 of the offer. A countdown still running would ask for the times
	// again, as the next case shows.
	Step(100);
	CHECK(Sent(kWelfare) == ""); // its countdown has gone too
}

TEST_CASE_FIXTURE(AwardsTest, "level packs: an offer runs out, needs its level, and isn't bought once another has its row") {
	Begin();
	ListPacks({Pack(1, 10, true), Pack(2, 40, true), Pack(3, 20, true)});
	// Two times for three packs: the third has none, counts as run out and gets no button.
	OpenPacks({3, 500});
	CHECK(!ButtonOf(2));
	// Passing the 3 seconds of the first offer makes the window ask for the times again.
	Step(3.5f);
	CHECK(Sent(kWelfare) == "222: 07 05");
	Tap(ButtonOf(1));
	CHECK(Tipped(18400));

	// The question is open when the new list arrives. Row 0 then means pack 3 at 900, not pack 1
	// at 60, and as a purchase names just the row, OK must send nothing.
	Tap(ButtonOf(0));
	ListPacks({Pack(3, 20, true, 900)});
	CHECK(TheOnly<ObjGridScrollView>()->getCellNum() == 1);
	Confirm();
	CHECK(Sent(kWelfare) == "");
}

TEST_CASE_FIXTURE(AwardsTest, "level packs: rewards of all kinds stand side by side, each with its own tap") {
	Begin();
	// A counted item, a pet and an item with its full record differ in length, so one read wrongly
	// would spoil those behind it.
	const Body mixed = Body().Word(1901).Word(3).Add(Pet(6)).Word(60003).Add(sample::ItemRecord(sample::MakeItem(1011)));
	ListPacks({Pack(1, 10, false, 60, Body().Add(Pet(5)).Zeros(8)), Pack(2, 20, false, 60, mixed)});
	OpenPacks({});
	const std::vector<RewardIcon*> icons = All<RewardIcon>(Row(1));
	REQUIRE(icons.size() == 3);
	// The icons start at 119 and lie 82 apart: 119, 201 and 283.
	for (size_t i = 0; i < icons.size(); ++i) CHECK(icons[i]->parent()->position().x == 119 + 82 * i);
	Tap(icons[1]);
	CHECK(Tips().find(sample::MakePet(6).name) != std::string::npos);
	// This icon is tapped before the first one, so the single dialog at the end can't have come
	// from it.
	Tap(icons[2]);
	CHECK(All<ItemInfoDialog>().empty());
	Tap(icons[0]);
	CHECK(All<ItemInfoDialog>().size() == 1);
}

TEST_CASE_FIXTURE(AwardsTest, "level packs: the menu's button has a dot while one waits, and goes with the event") {
	Begin();
	// The hero has level 30, so the pack for 31 doesn't wait, and the dot set in the first round
	// must go in the second.
	for (int level : {30, 31}) {
		ListPacks({Pack(1, level, false)});
		Reply(kWelfare, Body().Byte(7).Byte(1).Byte(1));
		CHECK(bool(Menu()->FindButton(MenuButton::kLevelRewards)->childByTag(kMarkTag)) == (level == 30));
	}
	ListPacks({Pack(1, 30, false)});
	Reply(kWelfare, Body().Byte(7).Byte(1).Byte(1));
	// The 0 seconds matter: with time left the pack would be on sale, which counts as waiting too.
	Reply(kWelfare, Body().Byte(7).Byte(2).UInt(0).Byte(1).Byte(0)); // taken
	CHECK(!Menu()->FindButton(MenuButton::kLevelRewards)->childByTag(kMarkTag));
	Reply(kWelfare, Body().Byte(7).Byte(1).Byte(0));
	CHECK(!IsListed(MenuButton::kLevelRewards));
	Reply(kWelfare, Body().Byte(7).Byte(1).Byte(1)); // there are new ones
	CHECK(IsListed(MenuButton::kLevelRewards));
}

TEST_CASE_FIXTURE(AwardsTest, "seven days: only today can be claimed, and the last day takes the button along") {
	Begin();
	Menu()->Tap(MenuButton::kSevenDays);
	CHECK(Sent(kWelfare) == "222: 05 01");
	// The window exists from the tap on but stays hidden until the days arrive.
	CHECK(!FindWindow<SevenDayLogLayer>()->isVisible());
	Reply(kWelfare, Days(1, 0));
	CHECK((!ButtonOf(0) && ButtonOf(1)->isEnabled() && !ButtonOf(2)->isEnabled()));
	CHECK(Says(Row(6), "70006"));
	Tap(ButtonOf(1));
	CHECK(Sent(kWelfare) == "222: 05 02");
	// The success names no day, so it is taken for the row that was ready. Row 2 has to wait for
	// tomorrow and keeps a disabled button.
	Reply(kWelfare, Body().Byte(5).Byte(2).Byte(1));
	CHECK((!ButtonOf(1) && !ButtonOf(2)->isEnabled() && IsListed(MenuButton::kSevenDays)));

	Reply(kWelfare, Days(2, 1, 3));
	Reply(kWelfare, Body().Byte(5).Byte(2).Byte(1)); // late: it isn't about tomorrow
	CHECK((ButtonOf(2) && IsListed(MenuButton::kSevenDays)));

	// Two of three days are taken and the third is ready, so the next success is the last one. The
	// button leaves the menu, but the window stays and its icons still answer.
	Reply(kWelfare, Days(2, 0, 3));
	CHECK(TheOnly<ObjGridScrollView>()->getCellNum() == 3);
	Reply(kWelfare, Body().Byte(5).Byte(2).Byte(1));
	CHECK(!IsListed(MenuButton::kSevenDays));
	Tap(All<RewardIcon>(Row(1)).at(2));
	CHECK(Says(TheOnly<ComPetInfoDialog>(), sample::MakePet(6).name));
}

TEST_CASE_FIXTURE(AwardsTest, "seven days: the window opens unasked for a day that waits, from its level on") {
	// The same reply comes first and last: at level 30 it opens nothing, at 200 it opens the
	// window. Between them are a day already taken, which keeps the button, and seven of seven
	// taken, which doesn't.
	Begin();
	Reply(kWelfare, Days(1, 0));
	CHECK(!FindWindow<SevenDayLogLayer>());
	MyHero().level = 200;
	Reply(kWelfare, Days(1, 1));
	CHECK((!FindWindow<SevenDayLogLayer>() && IsListed(MenuButton::kSevenDays)));
	Reply(kWelfare, Days(7, 0));
	CHECK((!FindWindow<SevenDayLogLayer>() && !IsListed(MenuButton::kSevenDays)));
	Reply(kWelfare, Days(1, 0));
	CHECK(ButtonOf(1)->isEnabled());
}

TEST_CASE_FIXTURE(AwardsTest, "online gift: it can be claimed when its time is over, and the next one replaces it") {
	Begin();
	auto* window = OpenWindow<welfareOnLineAwardLayer>();
	Reply(kWelfare, OnlineGift(3, 1901));
	CHECK((Says(window, "Small life potion X12") && Says(window, "00:03") && Says(Menu(), "00:03")));
	// Two of the three seconds are still to come or more, so the tap sends nothing.
	Tap(window, 100);
	CHECK(Sent(kWelfare) == "");
	Step(3.5f);
	const auto hasDot = [] { return Menu()->FindButton(MenuButton::kWelfare)->childByTag(kMarkTag) != nullptr; };
	Reply(231, Body().Byte(0)); // no other award waits
	CHECK(hasDot());
	Tap(window, 100);
	Reply(kWelfare, Body().Byte(4).Byte(2).Byte(1).Text("Yours"));
	CHECK(!hasDot());
	// The first request is the tap's, the second follows the success and asks for the next gift.
	CHECK(Sent(kWelfare) == "222: 04 02; 222: 04 01");

	Reply(kWelfare, OnlineGift(60, 60001, 1));
	CHECK((Says(window, Str(26921) + " X12") && !Says(window, "Small life potion X12")));
	Shot("online_waiting");
	// A gift of a number without picture and name must also clear those of the gift before it, or
	// the window would promise the wrong thing.
	for (int unknown : {60005, 60006, 60009}) {
		Reply(kWelfare, OnlineGift(60, unknown, 2));
		CHECK(!All<Sprite>(TheOnly<RewardIcon>(window)).at(0)->hasPicture());
		CHECK(!Says(window, Str(26921) + " X12"));
	}
	Reply(kWelfare, Body().Byte(4).Byte(2).Byte(0).Text("No"));
	CHECK(IsListed(MenuButton::kOnlineGift)); // a refusal takes nothing
	Menu()->OpenFuLiButton(true);
	Reply(kWelfare, OnlineGift(0, 0, 3));
	CHECK((!FindWindow<welfareOnLineAwardLayer>() && !Menu()->FindButton(MenuButton::kOnlineGift)->isVisible()));
	// The menu goes through its buttons by level again before the new gift arrives, and the button
	// has to come back.
	Menu()->TurnOnButtonByLevel(30);
	Reply(kWelfare, OnlineGift(60, 1901)); // a new day
	CHECK(Menu()->FindButton(MenuButton::kOnlineGift)->isVisible());
	Menu()->OpenFuLiButton(false);

	OpenWindow<welfareOnLineAwardLayer>();
	// The first tap lands on the window and leaves it open, the second lands beside it and closes
	// it.
	Tap({480, 300});
	CHECK(FindWindow<welfareOnLineAwardLayer>());
	Tap({300, 300});
	CHECK(!FindWindow<welfareOnLineAwardLayer>());
}

TEST_CASE_FIXTURE(AwardsTest, "offline experience: three ways, each after a question") {
	Begin();
	// Nobody opened the window: the offer itself brings it up, and the window then asks for the
	// figures again.
	Reply(kOffline, Offers(100));
	auto* window = FindWindow<OffLineExpLayer>();
	REQUIRE(window);
	CHECK(Sent(kOffline) == "219: 01");
	Reply(kOffline, Offers(100));
	CHECK((Says(window, "59") && All<AysLabel>(window).size() == 3));
	Shot("offline_no_vip");
	Tap(window, 100);
	Confirm();
	CHECK(Sent(kOffline) == "219: 02 00");

	Tap(window, 101);
	// The price goes from 30 to 45 while the question is open, so the OK to the old price must not
	// buy.
	Reply(kOffline, Offers(100, 45));
	Confirm();
	CHECK(Sent(kOffline) == ""); // the new price is asked about
	Step(0.6f); // it takes no tap at once
	Confirm();
	CHECK(Sent(kOffline) == "219: 02 01");

	DataMgr::GetInstance()->GetHero().vip.vipLevel = 2;
	Reply(kOffline, Offers(250));
	for (const char* atOnce : {"219: 02 02", ""}) {
		Tap(window, 102);
		CHECK(Sent(kOffline) == atOnce);
		Confirm();
		CHECK(Sent(kOffline) == "219: 02 02");
	}
	Reply(kOffline, Body().Byte(2));
	CHECK(!FindWindow<OffLineExpLayer>());
}

TEST_CASE_FIXTURE(AwardsTest, "offline experience: below its level nothing is asked, and who is no VIP sees the privileges") {
	Begin(24);
	LuaMgr::GetInstance()->SetReady();
	// Takes the place of the scripts' function and just notes the call in a global, which is read
	// back below.
	Script("function ShowZhiZunLayer() shown = true end");
	Tap(OpenWindow<OffLineExpLayer>(), 101);
	CHECK(All<DialogOKCancel>().empty()); // nobody has told a price
	// This request comes from opening the window, not from the tap.
	CHECK(Sent(kOffline) == "219: 01");
	Tap(FindWindow<OffLineExpLayer>(), 102);
	CHECK(Script("return shown") == "true");
	CHECK(Sent(kOffline) == "");
}

TEST_CASE_FIXTURE(AwardsTest, "login gifts: those reached can be claimed, and a second list replaces the first") {
	Begin();
	LoginSerialLayer* window = LoginSerialLayer::create();
	InGameLayer()->addChild(window, 10);
	const auto feed = [&](const Body& body) {
		qov_Stream stream = body.Stream();
		window->UPDATE_LAYER_INFO(stream);
	};
	// The first byte is the last gift reached, counted from 0, and the next three tell which are
	// taken. Gift 0 is taken and gift 2 not reached, so of the three taps one sends, with index 1.
	feed(Body().Byte(1).Byte(1).Byte(0).Byte(0).Word(60000).Word(60001).Word(50).Word(1901).Word(4));
	CHECK((Says(window, Str(26918)) && Says(window, "50") && Says(window, "Small life potion") && Says(window, "4")));
	for (int tag : {101, 102, 103}) Tap(All<engine::Menu>(window).at(0)->item(tag));
	CHECK(Sent(kWelfare) == "222: 0B 02 01");
	window->UpdateLayer(1);
	CHECK(!All<engine::Menu>(window).at(0)->item(102)->isVisible());

	// Now gift 0 is the last one reached and nothing is taken, so button 101 answers, and the
	// texts of the first list must be gone.
	feed(Body().Byte(0).Zeros(3).Word(611).Word(2).Zeros(8));
	CHECK((!Says(window, "50") && !Says(window, "Small life potion")));
	Tap(window, 101);
	CHECK(Sent(kWelfare) == "222: 0B 02 00");
	Tap(window, 104);
	CHECK(All<ItemInfoDialog>().size() == 1);
}

TEST_CASE_FIXTURE(AwardsTest, "awards: a player of the sample takes all four through the welfare panel") {
	// The sample answers the requests in this case, which is why a Settle stands between a tap and
	// the check of its result.
	sample::Hero& hero = Play([](sample::Hero& newcomer) { newcomer.level = 25; });
	TapInPanel(MenuButton::kLevelRewards);
	Tap(ButtonOf(0));
	Settle();
	CHECK(sample::Amount(hero, sample::kBoundIngots) == 20);
	Tap(ButtonOf(0));
	Shot("level_pack_question");
	Confirm();
	Settle();
	CHECK((sample::Amount(hero, sample::kIngots) == 80 && !ButtonOf(0)));
	Tap(FindWindow<LevelUpRewardLayer>(), 100);

	const int64_t coins = sample::Amount(hero, sample::kCoins);
	TapInPanel(MenuButton::kSevenDays);
	Tap(ButtonOf(0));
	Settle();
	CHECK((sample::Amount(hero, sample::kCoins) == coins + 5000 && !ButtonOf(0)));
	Tap(FindWindow<SevenDayLogLayer>(), 100);

	const int potions = sample::CountItems(hero, 1901);
	TapInPanel(MenuButton::kOnlineGift);
	Tap(FindWindow<welfareOnLineAwardLayer>(), 100);
	Settle();
	CHECK(sample::CountItems(hero, 1901) == potions + 3);
	// A tap beside the window closes it; its button 100 is the one that claims.
	Tap({100, 100});

	TapInPanel(MenuButton::kOfflineExp);
	Tap(FindWindow<OffLineExpLayer>(), 100);
	Confirm();
	Settle();
	// The experience may lift the hero a level and leave none over, so either sign is accepted.
	CHECK(((hero.exp > 0 || hero.level > 25) && !FindWindow<OffLineExpLayer>()));
}
