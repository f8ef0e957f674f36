/*
 * Drives a menu through the fixture and compares what it shows, what it sends and what it leaves
 * in the stores. A typical case fills the stores, calls Enter with a level and at times a scene,
 * then taps buttons or calls the menu, moves time on with Step or Leap, and reads the result
 * through Shown, Button, On, Text, Tips or Sent. The order matters: a newly entered menu draws
 * from the stores as they are then, while later changes need a call, a message or time to reach
 * it.
 */
#include "control/text/ImageNumConsole.h"
#include "control/text/TimerLabel.h"
#include "data/PetDataMgr.h"
#include "data/stores/CAccount.h"
#include "data/stores/CActivity.h"
#include "data/stores/CFaction.h"
#include "data/stores/CGuide.h"
#include "data/stores/CJiaYuan.h"
#include "data/stores/CPet.h"
#include "data/stores/CSocial.h"
#include "data/stores/CWorld.h"
#include "data/tables/DataConsts.h"
#include "engine/Director.h"
#include "engine/platform/Clock.h"
#include "gameUI/hero/others/HeroInteractDialog.h"
#include "gameUI/main/menu/BattleDisplayCell.h"
#include "gameUI/main/menu/ExpBar.h"
#include "gameUI/main/menu/MenuTable.h"
#include "net/pet/PetOperations.h"
#include "tests/gameUI/main/menu/MenuTest.h"
#include "tests/support/Script.h"
#include "tests/support/Watch.h"

using namespace engine;
using namespace MenuButton;

static DataMgr& Data() { return *DataMgr::GetInstance(); }
constexpr int kMark = 666;

// ---- Which buttons there are

TEST_CASE_FIXTURE(MenuTest, "menu: the buttons of a level and a scene") {
	const struct {
		int level, scene;
		bool isCrossServer;
		std::string shown;
	} cases[] = {
		{1, 1, false, "always own 1006 1028"},
		{16, 1, false, "always own 701 824 833 835 1006 1028"}, // dungeons one level after their gate
		{125, 1, false, "always own 701 813 821 823 824 828 833 835 1028 1029"},
		{90, 1, true, "always 701 813"},
		{90, 70, true, "always 701 813 829 830 831 832 1035"},
		{90, 74, true, "always 701 813 819 844 895"},
		{90, 47, false, "always own 701 819 826 835"},
		{90, 46, false, "always own 701 813 819 822 835 1005 1028"},
		{90, 53, false, "always own 701 813 1028"}, // no way out
		{90, 204, false, "always own 701 819 835 1032 1036"}, // without a partner
	};
	Data().GetJiaYuan().ownerId = MyHero().id;
	for (const auto& one : cases) {
		MyAccount().multiServerFlag = one.isCrossServer;
		Enter(one.level, one.scene);
		CHECK(Shown() == one.shown);
		Step();
		Shot("menu_" + std::to_string(one.level) + '_' + std::to_string(one.scene) + (one.isCrossServer ? "_cross" : ""));
	}
	Data().GetJiaYuan().coupleId = 9;
	Menu().TurnOnButtonByLevel(91);
	CHECK(Shown() == "always own 701 819 835 1032 1034 1036");
}

TEST_CASE_FIXTURE(MenuTest, "menu: a feature that was presented is there below its gate, and the guide learns where") {
	Enter(1);
	// After the two leading bytes come 59 values of four bytes: 53 zeros, two ones, three zeros
	// and a one, which sets entries 53, 54 and 58 counted from 0.
	Reply(146, Body().Byte(59).Byte(1).Zeros(4 * 53).UInt(1).UInt(1).Zeros(4 * 3).UInt(1)); // dungeons, forge, daily activities
	CHECK(Shown() == "always own 701 823 828 1006 1028");
	const FloatRect* areas = Data().GetGuide().areas;
	CHECK((areas[0].origin == Point{675, 600} && areas[2].origin == Point{591, 600} && areas[2].size.width == Button(828)->size().width));
}

TEST_CASE_FIXTURE(MenuTest, "menu: the next map's menu shows what the stores remember") {
	Data().GetFaction().info.id = 1;
	Data().GetActivity().baoZang.siteScene = 2;
	Data().GetWorld().isRushGateReady = true;
	for (int flag : {0, 1, 2, 5, 6, 7, 8, 10, 12, 14, 15, 16, 17, 18, 19, 21, 22, 23, 26, 34}) Store().setActive(true, flag);
	Store().zhiGouEnd = Deadline::In(600);
	Store().marriageStart = Deadline::In(300);
	Store().manyTimesExpEnd = Deadline::In(100);
	Store().manyTimesExpType = 2;
	Store().towerNum = Store().copyNum = 1;
	GameMenu& menu = Enter(90);
	CHECK(Shown() == "always own 701 813 821 823 824 828 833 835 836 837 838 839 840 841 842 843 846 847 849 850 892 1001 1003 1010 1014 1028 1030");
	CHECK(Text(Button(kHook), 102) == "x5");
	CHECK(Button(kExchange));
	CHECK(!On(kSocial, kMark));
	Data().GetSocial().m_nrMailData.emplace_back();
	CHECK((Enter(90).FindButton(kSocial) && On(kSocial, kMark)));
	menu.TurnOnButtonByLevel(91);
	menu.OpenFuLiButton(true);
	CHECK(!Button(kSevenDays)->isVisible()); // all taken
	menu.OpenFuLiButton(false);

	menu.TurnOnEmailButton();
	menu.TurnOnFahongbaoButton(true);
	menu.ShowHongbaoRedPoint(true);
	menu.TurnOnAskJieYiButton(true);
	menu.setOnlineTiming(true, 90);
	Step(1);
	Shot("menu_full");
}

TEST_CASE_FIXTURE(MenuTest, "menu: the first payment keeps the other offers away") {
	GameMenu& menu = Enter(90);
	Store().setActive(true, MenuFlag::kDiscount);
	// One rival is turned on before the first payment and one after it: the earlier one has to go,
	// and the later one must not come although its flag is set.
	menu.TurnOnSecondPayButton(true);
	menu.TurnOnFirstPayButton(true);
	menu.TurnOnDiscountButton(true);
	CHECK((Button(kFirstPay) && !Button(kSecondPay) && !Button(kDiscount)));
	// Nothing asks for the discount again here: its flag, still set in the store, has to bring it
	// back.
	menu.TurnOnFirstPayButton(false);
	CHECK((!Button(kFirstPay) && On(kDiscount, kMark)));
}

TEST_CASE_FIXTURE(MenuTest, "menu: an event's button comes and goes by the clock, and stays in between") {
	Enter(90);
	EventTime& time = Data().GetActivity().tangBaoCiFu;
	// The event runs from second 1 to second 9, and the steps add up to 1.1, 2.1, 6.1 and 10.1.
	// The button may lag behind the clock, so it is expected at 2.1 and not yet at 1.1.
	time.startTime = int(wallSeconds()) + 1;
	time.endTime = time.startTime + 8;
	Step(1.1f);
	CHECK(!Button(kDumplings));
	Step(1);
	// A weak pointer shows whether the same node survives; comparing addresses alone could be
	// fooled by a new button in the old one's memory.
	const WeakPtr<Node> button = Button(kDumplings);
	REQUIRE(button);
	Step(4);
	CHECK((button && button.get() == Button(kDumplings)));
	Step(4);
	CHECK((!Button(kDumplings) && !Store().MenuActiveFlags[MenuFlag::kDumplings]));
}

TEST_CASE_FIXTURE(MenuTest, "menu: the next reward or the festival stands in for the activities") {
	GameMenu& menu = Enter(20);
	REQUIRE(Button(kNextReward));
	menu.TurnOnDailyQuestionButton(true);
	CHECK(!Button(kNextReward));
	menu.TurnOnDailyQuestionButton(false);
	CHECK(Button(kNextReward));
	for (int level : {4, 12, 29}) {
		Enter(level);
		Step(0.3f);
		Shot("menu_reward_" + std::to_string(level));
	}

	Store().christmas.isShown = true;
	Store().christmas.count = 12;
	Store().christmas.end = Deadline::In(2);
	Enter(32);
	CHECK(!Button(kNextReward));
	CHECK(Text(On(kFestival, MenuChild::kStatus), 1) == "12");
	Shot("menu_festival");
	Step(2.1f);
	CHECK(!On(kFestival, 2));
}

// ---- Folding

TEST_CASE_FIXTURE(MenuTest, "menu: the bottom row folds at most once a second, and leaves nothing that takes taps") {
	GameMenu& menu = Enter(90);
	const std::string folded = Shown();
	// The taps come at 0, 0.5, 1.1 and 2.2 seconds. The second falls within a second of the first
	// and is ignored, so the row stays unfolded until the third.
	Tap(&menu, kFoldBottom);
	Step(0.5f);
	Tap(&menu, kFoldBottom);
	const std::string unfolded = "701 801 804 805 806 808 809 810 821 823 824 828 833 835 1021 1039";
	CHECK(Shown() == unfolded);
	CHECK(Button(kSettings)->position() == Point{410, 48});
	menu.TurnOnButtonByLevel(91);
	CHECK(Shown() == unfolded);

	Step(0.6f);
	Tap(&menu, kFoldBottom);
	Step(0.5f);
	CHECK(Shown() == folded);
	CHECK(Button(kRanking)->position() == Point{830, 48});

	Step(0.6f);
	Tap(&menu, kFoldBottom);
	menu.ReSetMenuPosition(); // in the middle of the move
	// Half a second later the button must be at its place and opaque, not stopped halfway where
	// the reset caught it.
	Step(0.5f);
	CHECK((Button(kSettings)->position() == Point{410, 48} && Button(kSettings)->opacity() == 255));
	CHECK(Sent(204) == ""); // the fold button doesn't stop the hero
}

TEST_CASE_FIXTURE(MenuTest, "menu: the top row stays folded on the next map") {
	Tap(&Enter(90), kFoldTop);
	CHECK(!Button(kArena)->isVisible());
	// The server's message takes the hero to another map. The fold has to outlast the change, and
	// the store keeps it as isTopMenuHidden.
	Reply(10, Body().Word(2).Word(300).Word(640).Byte(0).Byte(0));
	FinishLoading();
	CHECK(!Button(kArena)->isVisible());
	Tap(&Menu(), kFoldTop);
	Step(0.5f);
	CHECK((Button(kArena)->isVisible() && Button(kDungeons)->position() == Point{591, 600} && !Store().isTopMenuHidden));
}

// ---- Taps

TEST_CASE_FIXTURE(MenuTest, "menu: what buttons ask of the server") {
	// Each string lists what a tap sends, as a message number and its bytes in hexadecimal. 204:
	// 03 stops the hero, so the last three rows, which lack it, don't interrupt his walk.
	const struct {
		int tag, scene;
		std::string sent;
	} cases[] = {
		{kArena, 1, "204: 03; 161: 00 01"},
		{kWelfare, 1, "204: 03; 222: 04 01; 222: 07 01"},
		{kQuiz, 1, "204: 03; 198: 01"},
		{kLeave, 1, "204: 03"},
		{kLeave, 203, "204: 03; 333: 05"},
		{kScores, 74, "204: 03; 256: 02"},
		{kChangeRoom, 74, "204: 03; 256: 03"},
		{kRedPacket, 1, "222: 4A 03"},
		{kFirstPay, 1, "222: 09 02"},
		{kSummerEvents, 1, "222: 79 02"},
	};
	for (const auto& one : cases) {
		Enter(90, one.scene).Tap(one.tag);
		CHECK(Sent() == one.sent);
	}
	MyHero().ConvoyState = HeroData::kMineEscort;
	Enter(90).Tap(kEscort);
	CHECK((Sent() == "" && !Question()));
}

TEST_CASE_FIXTURE(MenuTest, "menu: refusals say why") {
	Enter(20).Tap(kCards);
	CHECK(Tips() == "Cards open at level 40.");
	Data().GetJiaYuan().level = 5;
	// The first tip has to be gone by now, as the next check asks merely for some tip and would
	// accept the old one.
	Step(3);
	Enter(90).Tap(kDecorateYard);
	CHECK((Tips() != "" && Sent(335) == "" && !Data().GetJiaYuan().isDecorating));
	Data().GetJiaYuan().level = 6;
	Menu().Tap(kDecorateYard);
	CHECK((Sent(335) != "" && Data().GetJiaYuan().isDecorating));
}

TEST_CASE_FIXTURE(MenuTest, "menu: every button calls a script that the sample has, with what it needs to know") {
	Data().GetJiaYuan().coupleId = 9;
	for (int tag = 700; tag < 1100; ++tag)
		if (FindMenuEntry(tag)) Enter(90).Tap(tag);
	for (const std::string& line : LogLines())
		if (line.find("no function") != std::string::npos) CHECK(line == "script: no function requestGoWeb"); // of the first load

	// The variable entered takes the value of owner at the moment the scene is entered, so 9 comes
	// out if the id was handed over first.
	Script("function SetEnterJiaYuanPlayerId(id) owner = id end function EnterJiaYuanScene() entered = owner end");
	Menu().Tap(kPartnersHome);
	CHECK(Script("return entered") == "9");
}

TEST_CASE_FIXTURE(MenuTest, "menu: the hook's button starts and stops automatic fighting") {
	GameMenu& menu = Enter(90, 2);
	Tap(&menu, kHook);
	CHECK(Game()->IsHooking());
	Tap(&menu, kHook);
	CHECK(!Game()->IsHooking());
}

TEST_CASE_FIXTURE(MenuTest, "menu: a trial is left at the end of its countdown, or before by the button") {
	GameMenu& menu = Enter(90, 174);
	menu.StartTrialCountdown(3);
	Step(1.1f);
	CHECK(Text(menu.childByTag(MenuChild::kTrialBanner), 10) == "You leave the trial in 2 seconds");
	Step(2);
	CHECK((Sent(190) == "190: 04" && !menu.childByTag(MenuChild::kTrialBanner)));

	// The second countdown is cut short after 1.1 seconds. The step of 3 runs past its old end,
	// and a single 190: 04 shows that it didn't send once more.
	menu.StartTrialCountdown(3);
	Step(1.1f);
	Tap(&menu, kLeave);
	Agree(Question());
	Step(3);
	CHECK((Sent(190) == "190: 04" && !menu.childByTag(MenuChild::kTrialBanner)));
}

TEST_CASE_FIXTURE(MenuTest, "menu: a nearby player's card lists what can be done, and goes at a touch beside it") {
	GameMenu& menu = Enter(90);
	HeroData player;
	player.id = 7;
	player.professional = 1;
	menu.CreateNearPlayerShow(player);
	struct Listener : Target {
		void Hear(int chosen, const HeroData& about) { action = chosen, playerId = about.id; }
		int action = -1, playerId = 0;
	} listener;
	menu.childByTag<BattleDisplayCell>(MenuChild::kNearPlayerCard)->setCallBack({&listener, &Listener::Hear});
	Tap(Point{300, 460});
	Tap(Game()->childByTag<HeroInteractDialog>(29), 103); // without the guild's row the next one stands there
	CHECK((listener.action == GameLayer::kAddFriend && listener.playerId == 7));
	Tap(Point{600, 300});
	CHECK(!menu.childByTag(MenuChild::kNearPlayerCard));
}

// ---- The header

TEST_CASE_FIXTURE(MenuTest, "menu: level, power and pet; the ascended count from 1") {
	// Power is a sum: 1200 + 34 gives 1234, and the pet's 500 make it 1734 once the pet is set to
	// fight.
	MyHero().zhanDouLi = 1200;
	MyHero().HolyBeastZdl = 34;
	GameMenu& menu = Enter(125);
	CHECK(Text(&menu, MenuChild::kHeroLevel) == "5");
	CHECK(menu.childByTag<ImageNumConsole>(MenuChild::kPower)->text() == "1234");
	CHECK(Text(&menu, MenuChild::kPetLevel) == "");

	// This refers to the store's own entry. It is filled from the table first, as that could
	// overwrite the level set by hand.
	PetData& pet = Data().GetPet().pets.emplace_back();
	PetDataMgr::GetInstance()->FindPetDataById(1, &pet);
	pet.fightPos = 0;
	pet.Property.level = 123;
	CHECK(Text(&Enter(125), MenuChild::kPetLevel) == "123");
	Menu().UpDataPetShow();
	CHECK(Text(&Menu(), MenuChild::kPetLevel) == "3");

	pet.state = PetData::kFight;
	pet.Property.zhandouli = 500;
	Reply(25, Body().Byte(PetOp::kRecommended).Byte(0)); // whatever has been done with a pet
	CHECK(Menu().childByTag<ImageNumConsole>(MenuChild::kPower)->text() == "1734");
}

TEST_CASE_FIXTURE(MenuTest, "menu: the experience bar runs through once for each level") {
	// The table counts levels from 0, so level 20 is looked up as 19.
	const auto need = [](int level) { return DataConsts::GetInstance()->GetHeroLevelUpExp(level - 1); };
	HeroData& me = MyHero();
	me.DetailData.exp = need(20) / 2;
	GameMenu& menu = Enter(20);
	const auto filled = [&] { return menu.childByTag<ExpBar>(MenuChild::kExpBar)->textureRect().width / 960; };
	CHECK(filled() == doctest::Approx(0.5).epsilon(0.01));

	// From half of level 20 the bar fills up, runs through 21 and stops at a quarter of 22. It
	// falls back twice on the way, and each frame narrower than the one before counts as a wrap.
	me.level = 22;
	me.DetailData.exp = need(22) / 4;
	menu.UpDataShow();
	int wraps = 0;
	for (int frame = 0; frame < 240; ++frame) {
		const float before = filled();
		Step();
		wraps += filled() < before;
	}
	CHECK(wraps == 2);
	CHECK(filled() == doctest::Approx(0.25).epsilon(0.01));

	me.level = 0; // a level that needs nothing, and a lower one
	menu.UpDataShow();
	Step(1.2f);
	CHECK(filled() == 0);
}

// ---- Dots and countdowns

TEST_CASE_FIXTURE(MenuTest, "menu: counters and dots") {
	GameMenu& menu = Enter(90);
	int& challenges = Store().arenaNum;
	challenges = 12;
	Store().copyNum = 3;
	menu.SetGamePlayButtonNum(kArena);
	menu.SetGamePlayButtonNum(kDungeons);
	CHECK(Text(Button(kArena), MenuChild::kCounter) == "12");
	CHECK((On(kDungeons, MenuChild::kCounterDot) && Text(Button(kDungeons), MenuChild::kCounter) == ""));
	challenges = 0;
	menu.SetGamePlayButtonNum(kArena);
	CHECK(!On(kArena, MenuChild::kCounterDot));

	// The second award belongs to kLevelRewards, and one award is enough to mark kWelfare. An
	// empty list takes the mark from kWelfare but leaves that of kLevelRewards.
	Store().welfareAwards = {0, 1};
	menu.CheckCanGetWard();
	CHECK((On(kLevelRewards, kMark) && !On(kSignIn, kMark) && On(kWelfare, kMark)));
	Store().welfareAwards.clear();
	menu.CheckCanGetWard();
	CHECK((On(kLevelRewards, kMark) && !On(kWelfare, kMark)));

	Data().GetHero().serverHorses.emplace_back().Getway = 2; // for no items at all
	menu.ChectZuoQiRed();
	// While the bottom row is folded, its fold button carries the dot for kMounts as well;
	// unfolded, it gives the dot up.
	CHECK((On(kMounts, MenuChild::kCounterDot) && On(kFoldBottom, MenuChild::kCounterDot)));
	menu.SetBottomMenuHide(false);
	CHECK(!On(kFoldBottom, MenuChild::kCounterDot));
}

TEST_CASE_FIXTURE(MenuTest, "menu: each countdown ends what it belongs to") {
	GameMenu& menu = Enter(90);
	Store().manyTimesExpEnd = Deadline::In(2);
	Store().manyTimesExpType = 4;
	// With the button gone the call has nothing to write on; the type has to be remembered until
	// the button is back.
	menu.RemoveMenuItemByTag(kHook);
	menu.setManyTimesExp(true, 2); // kept for the button
	menu.TurnOnButtonByLevel(90);
	CHECK(Text(Button(kHook), 102) == "x10");
	menu.setOnlineTiming(true, 2);
	menu.setAdvaceTiming(true, 2);
	menu.TurnOnLingShuButton(true, 2);
	menu.TurnOnAskJieYiButton(true);
	menu.ShowXJDHTimer(0, "The contest begins in", 2);
	menu.ShowWWDXTimer(0, "The tournament begins in", 100);
	menu.setLockTime(true, 5);
	CHECK(!menu.childByTag(MenuChild::kLockTimer)); // not without the scores' button

	// Ends the countdowns of 2 seconds. The tournament's 100 seconds run on, and the request
	// without a given time stays until a minute more has passed.
	Step(2.1f);
	CHECK(!On(kHook, 102));
	CHECK((On(kOnlineGift, MenuChild::kClaim) && On(kWelfare, kMark)));
	CHECK((Button(kDiceBoard) && !Button(kSkyBook) && Button(kSwornRequest)));
	CHECK((!menu.childByTag(MenuChild::kContestBanner) && menu.childByTag(MenuChild::kTournamentBanner)));
	Leap(60);
	CHECK(!Button(kSwornRequest));
}

TEST_CASE_FIXTURE(MenuTest, "menu: what has slept with the phone in a message lasts as long as the server says") {
	Enter(90);
	director().pause();
	// The message reaches a paused game, which resumes 350 seconds later. Time counts from its
	// arrival, so 600 - 350 = 250 remain, not 600.
	Reply(230, Body().Byte(1).UInt(600).Word(2));
	Leap(350);
	director().resume();
	Step(0.05f);
	CHECK(Button(kHook)->childByTag<TimerLabel>(MenuChild::kBadge)->GetTime() == 250);
	CHECK(Store().manyTimesExpEnd.SecondsLeft() == 250);
}

TEST_CASE_FIXTURE(MenuTest, "menu: the dice board's notice comes back after its rest, on whatever map the player is then") {
	// On map 1 the notice comes by itself when its rest is over; on 46 it has to wait for the next
	// ordinary map.
	for (int restsIn : {1, 46}) { // a special scene has no notices
		Enter(90).setAdvaceTiming(true, 120);
		Enter(90, restsIn);
		CHECK(!Button(kDiceBoard));
		Sleep(120);
		Step(1.1f);
		if (restsIn != 1) Enter(90);
		CHECK(Button(kDiceBoard));
		Enter(90);
		CHECK(!Button(kDiceBoard)); // once is enough
	}
}

TEST_CASE_FIXTURE(MenuTest, "menu: the treasure of all servers counts down its last half hour") {
	const int64_t now = wallSeconds();
	// The event itself is set to run from long ago to far ahead, so just the opening time, 1800
	// seconds from now, decides about the timer. At exactly 1800 there is none; one second later
	// it shows 1799.
	Script("GVar_KuaFuDuoBao_StartT = 1 GVar_KuaFuDuoBao_EndT = 2000000000 GVar_KuaFuDuoBao_KjTimeTab = {" + std::to_string(now + 1800) + "}");
	MyAccount().multiServerFlag = 1;
	Data().GetWorld().clock.SetDate(now);
	GameMenu& menu = Enter(90, 70);
	menu.CheckKuaFuDuoBaoTimer();
	CHECK(!On(kServerTreasure, MenuChild::kTimer));
	Step(1);
	menu.CheckKuaFuDuoBaoTimer();
	CHECK(Button(kServerTreasure)->childByTag<TimerLabel>(MenuChild::kTimer)->GetTime() == 1799);
	menu.ShowWWDXTimer(0, "The tournament begins in", 100);
	Shot("menu_treasure");
}

TEST_CASE_FIXTURE(MenuTest, "menu: a button or the map may go in the middle of anything") {
	// Starts timers, moves and effects together and stops 0.1 seconds in, so that what follows
	// catches them unfinished.
	const auto startAll = [&](int scene) {
		GameMenu& menu = Enter(90, scene);
		Store().zhiGouEnd = Deadline::In(1);
		menu.TurnOnZhiGouButton(true);
		menu.TurnOnMarriageStartBtn(true, 1);
		menu.TurnOnEmailButton();
		menu.setOnlineTiming(true, 1);
		menu.setLockTime(true, 1);
		menu.UpdateFactionWarTimer(1);
		menu.ShowMsBossTimer(1);
		menu.StartTrialCountdown(2);
		menu.SetBottomMenuHide(false);
		menu.PushFuncButton(kMounts);
		Step(0.1f);
	};
	for (int scene : {1, 46, 74}) {
		startAll(scene);
		Shot("menu_busy_" + std::to_string(scene));
		// Removes buttons under the running countdowns; tags without a button are included. The
		// 2.5 seconds after it run past the longest time given above, 2 seconds.
		for (int tag = 700; tag < 1100; ++tag) Menu().RemoveMenuItemByTag(tag);
		Step(2.5f);
		startAll(scene);
		// Empties the record, so that a 190: 04 found below would come from the old trial's
		// countdown, which must not act once the hero is on another map.
		Sent();
		Reply(10, Body().Word(2).Word(300).Word(640).Byte(0).Byte(0));
		FinishLoading();
		Step(2.5f);
		CHECK(Sent(190).find("190: 04") == std::string::npos);
	}
}

TEST_CASE_FIXTURE(MenuTest, "menu: while nothing changes it asks for no memory") {
	Enter(90).TurnOnDailyQuestionButton(true);
	// The first seconds may still ask for memory while the menu settles; measuring starts after
	// them.
	Step(5);
	const Watch watch("a standing menu", "");
	Step(5);
	CHECK(watch.Allocated() == 0);
}

TEST_CASE_FIXTURE(MenuTest, "menu: scripts add buttons, switch them and tap them") {
	Enter(90);
	// 820 is added at 0, 0 and gets its place from ReSetMenuPosition. The callback on 821 stands
	// for a finger: 161: 00 01 is also what a tap on kArena sends. Menu type 3 gives nil.
	REQUIRE(Script(R"(
		local menu = GameScene:sharedGameScene():GetGameLayer():GetMainMenuLayer()
		menu:TurnOnAskJieYiButton(true, 1, "Mei", 30, "Sisters", 2)
		menu:AddHrMenuItem("pata.qelp", "", {x = 0, y = 0}, 820, true)
		menu:ReSetMenuPosition()
		menu:HorMenuCallBack(menu:getMenuByType(0):item(821))
		return menu:getMenuByType(2):item(1017) ~= nil, menu:getMenuByType(3), menu:getDataByGuideState(2))") == "true nil 114");
	CHECK(Button(kTower)->position() == Point{675, 600});
	CHECK(Sent(161) == "161: 00 01");
}
