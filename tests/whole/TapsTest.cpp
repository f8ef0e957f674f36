// People tap faster than the tests do, which wait until nothing rests. None of these taps may get lost.
#include "control/kit/PlayerRow.h"
#include "control/lists/ObjGridScrollView.h"
#include "control/lists/ObjScrollCell.h"
#include "data/ItemMgr.h"
#include "data/records/Item.h"
#include "data/stores/CHero.h"
#include "desktop/Finger.h"
#include "gameUI/activity/contest/SingleImmortalLayer.h"
#include "gameUI/activity/games/DailyQuestionLayer.h"
#include "gameUI/battle/dungeon/CopyLayer.h"
#include "gameUI/battle/dungeon/CopySweepLayer.h"
#include "gameUI/hero/bag/ItemInfoDialog.h"
#include "gameUI/hero/bag/ItemOrSkillRecvDialog.h"
#include "gameUI/hero/character/HeroEquipPage.h"
#include "gameUI/hero/character/HeroLayer.h"
#include "gameUI/hero/forge/ItemLianHuaShiCell.h"
#include "gameUI/hero/forge/ItemLianHuaShiDialog.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/GoTo.h"
#include "gameUI/main/talk/PlotChatLayer.h"
#include "gameUI/pet/raise/PetJueXingPage.h"
#include "gameUI/shop/exchange/ExchangeLayer.h"
#include "gameUI/shop/market/MarketItemPage.h"
#include "gameUI/shop/market/MarketLayer.h"
#include "gameUI/social/friends/Contact.h"
#include "gameUI/social/friends/EmailPage.h"
#include "gameUI/social/friends/SerchPlayerPage.h"
#include "gameUI/social/friends/SocialMainLayer.h"
#include "gameUI/social/team/BangPaiInvitedLayer.h"
#include "gameUI/social/team/MyTeamPage.h"
#include "gameUI/social/team/TeamLayer.h"
#include "net/activity/Tournament.h"
#include "net/battle/PetDungeon.h"
#include "net/social/Friends.h"
#include "net/social/Team.h"
#include "sample/server/pet/Pets.h"
#include "tests/gameUI/battle/fight/Fight.h"
#include "tests/gameUI/hero/forge/Dagger.h"
#include "tests/gameUI/pet/window/PetWindow.h"
#include "tests/support/Reading.h"
#include "tests/support/Screen.h"
#include "tests/world/MapTest.h"

using namespace engine;

// The first tap beside the popup only closes it, and the hero stays where he is. The second,
// however soon, must reach the ground or the button.
TEST_CASE_FIXTURE(MapTest, "taps: the next one beside a popup is for what lies there") {
	constexpr int kPotion = 1901;
	PItem potion;
	const auto open = [&] { return ItemMgr::GetInstance()->ShowItemInfoLayer(kPotion, potion, {290, 115}, InGameLayer(), -153, 1000); };
	const Point ground{850, 250};
	for (const float pause : {0.15f, 0.25f, 0.45f}) {
		CAPTURE(pause);
		// The round before has left the hero walking, which would spoil the check that the first
		// tap doesn't move him.
		map->StopHeroMove();
		// Closing may destroy the popup, so it is held weakly, and a null counts as closed.
		const WeakPtr<ItemInfoDialog> popup = open();
		Step(2);
		TapAtOnce(ground);
		CHECK((!popup || !popup->isRunning()));
		CHECK(!map->GetHeroNode()->IsPathMoving());
		Step(pause);
		TapAtOnce(ground);
		CHECK(map->GetHeroNode()->IsPathMoving());
	}
	const std::vector<MenuItem*> buttons = ButtonsOf(FindWindow<GameMenu>());
	REQUIRE(!buttons.empty());
	for (const MenuItem* button : buttons) {
		open();
		Step(2);
		TapAtOnce(finger::middle(button));
		Step(0.25f);
		// The finger only goes down, and is then cancelled: that shows whether the button takes
		// the touch, without setting off what it does, which could cover the buttons still to be
		// tried.
		touches().began(0, finger::middle(button));
		CHECK_MESSAGE(button->isPressed(), "button ", button->tag());
		touches().cancelAll();
	}
}

// Tapping goes on through the whole round, so the last tap may fall just as the bar is unmasked.
// The next choose() then taps the skill once more and a target, and the request must still go out:
// the earlier taps may neither undo the choice nor swallow the new one.
TEST_CASE_FIXTURE(Fight, "taps: who taps a skill until the turn begins has chosen it") {
	Open();
	const auto choose = [&](float pause) {
		Sent();
		TapAtOnce(Button(BattleMainMenu::kSingleSkill));
		Step(pause);
		TapAtOnce(Chest(3));
		CHECK(Sent(22) == "22: 02 01 00 00 00 03 00 00 00 00 00 00");
	};
	for (const float pause : {1.f, 0.25f, 0.4f}) {
		CAPTURE(pause);
		choose(pause);
		Reply(22, Round{{AttackOn(3, 9, Blow{5}.Alone())}}.Message());
		// The limit of 50 keeps a bar that stays masked from hanging the test.
		for (int tap = 0; tap < 50 && Bar()->IsMasked(); ++tap) {
			TapAtOnce(Button(BattleMainMenu::kSingleSkill));
			Step(pause);
		}
	}
	// Checks the choice after the last round, which the loop itself doesn't do.
	choose(0.25f);
}

TEST_CASE_FIXTURE(GameTest, "taps: plus signs and arrows count each of five a second") {
	constexpr int kMore = 113, kTaps = 10;
	// The place is found once, before the first tap, so the button has to stay where it is while
	// the number changes.
	const auto tapFast = [&](const Node* page, int button) {
		const Point at = finger::middle(finger::findButton(page, button));
		for (int tap = 0; tap < kTaps; ++tap) {
			TapAtOnce(at);
			Step(0.2f);
		}
	};
	PlayVeteran();
	auto* market = OpenWindow<MarketLayer>();
	market->SelPageByIndex(MarketLayer::kGoods);
	Settle();
	Tap(FindChild<ObjGridScrollView>(market->OpenPage(), GoodsPage::kGridTag)->getCellByIndex(1)->childAt(0));
	tapFast(market->OpenPage(), kMore);
	// The number starts at 1, so ten taps make 11; a lost tap would leave it at 10.
	CHECK(Says(market->OpenPage(), std::to_string(1 + kTaps)));
	RemoveWindow<MarketLayer>();

	// The 120 orders make 12 pages. Ten taps lead from page 1 to 11, one short of the end, so that
	// a tap counted twice would show as well as a lost one.
	constexpr int kExchange = 313, kForward = 101, kOrders = 120;
	auto* exchange = OpenWindow<ExchangeLayer>();
	exchange->SelPageByIndex(ExchangeLayer::kBuy);
	Settle();
	Body orders = Body().Byte(1).Byte(1).Text("").UInt(kOrders);
	for (int order = 0; order < kOrders; ++order) orders.UInt(order).UInt(order).UInt(1).UInt(100);
	Reply(kExchange, orders);
	tapFast(exchange->OpenPage(), kForward);
	Step(7); // it turns them one by one
	CHECK(Says(exchange->OpenPage(), "11/12"));
}

// The next line comes right after each tap and is tapped away 0.2 s later. Each tap must send its
// request by itself, before any further Step, and none may be held back because a new line has
// just appeared.
TEST_CASE_FIXTURE(GameTest, "taps: a story goes on as fast as it is read") {
	const auto line = [](int flag) { return Body().Byte(42).Word(1).Byte(0).Byte(flag).Text("Gao").Text("On we go"); };
	Game();
	Reply(13, line(0));
	Step(1);
	for (int read = 0; read < 8; ++read) {
		Sent();
		TapAtOnce({480, 300});
		CHECK(Sent(13) == "13: 02 01 00 00 00 00 00");
		Reply(13, line(0));
		Step(0.2f);
	}
}

// ---- What comes to lie under the last tap

namespace {

// Asks the server, and looks for the window once the answer has come. The question is a plain
// function pointer, so a lambda given here can't capture anything.
template <class Window> Window* Asked(GameTest& game, void (*ask)()) {
	ask();
	game.Settle();
	return FindWindow<Window>();
}

// The team has to exist first, since one button both founds and leaves. That is the danger here:
// once the team is left, the same place founds a new one.
Point LeaveTeam(GameTest& game) {
	Asked<TeamLayer>(game, MsgDealMgr::QueryCreateTeam);
	OpenWindow<TeamLayer>()->SelPageByIndex(TeamLayer::kMembersPage);
	return finger::middle(finger::findButton(FindWindow<TeamLayer>(), MyTeamPage::kCreateOrLeave));
}

Point SignUp(GameTest& game) {
	return finger::middle(finger::findButton(Asked<SingleImmortalLayer>(game, [] { MsgDealMgr::QuerySingleImmortalInfo(TournamentOp::kOpen, 0); }), SingleImmortalLayer::kSignUp));
}

Point ToSpiritCore(GameTest& game) {
	HeroLayer* window = OpenWindow<HeroLayer>();
	window->SelPageByIndex(HeroLayer::kState);
	game.Settle();
	game.Tap(window, HeroEquipPage::kSpiritCore);
	return finger::middle(finger::findButton(window, HeroEquipPage::kToSpiritCore));
}

// The server's hero is changed first and TellPets passes it on, so that the page opens on a pet
// that is ready to awaken.
Point Awaken(GameTest& game) {
	sample::Hero& hero = game.PlayVeteran();
	hero.pets.front() = sample::TrainedPet(6, 60);
	hero.pets.front().state = PetData::kFight;
	hero.pets.front().fightPos = 0;
	sample::TellPets(hero);
	Node* page = OpenPetPage(game, PetLayer::kState);
	game.Tap(page, 113);
	game.Settle();
	return finger::middle(finger::findButton(page->childByTag(PetJueXingPage::kTag), 100));
}

Point Refine(GameTest& game) {
	sample::TellPets(game.PlayVeteran());
	const Node* page = OpenPetPage(game, PetLayer::kRefining);
	for (int row : {2, 3}) TapRow(game, row);
	return finger::middle(finger::findButton(page, 101));
}

// The dungeons' window is removed before the sweep is asked for, so that only the sweep's window
// is left to tap in.
Point FiveRounds(GameTest& game) {
	GoTo::Dungeons(GoTo::kPetDungeons);
	game.Settle();
	RemoveWindow<CopyLayer>();
	auto* sweep = Asked<CopySweepLayer>(game, [] { MsgDealMgr::QueryPetCopySweep(PetDungeonOp::kSweepInfo, 2, 0); });
	game.Tap(sweep, 106);
	return finger::middle(finger::findButton(sweep, 102)) - Point{50, 0};
}

Point PickStone(GameTest& game) {
	constexpr int kStone = 610, kStoneSlot = 202;
	sample::GiveItem(game.Play(), kStone, 1);
	game.Settle();
	const Node* page = ForgeWithDagger(game, DuanZaoLayer::kReroll)->OpenPage();
	game.Tap(page, kStoneSlot);
	return finger::middle(FindIn<ItemLianHuaShiCell>(page->childByTag(ItemLianHuaShiDialog::kTag)));
}

// Two players ask, so that when the first is refused, the second one's row can move up under the
// finger.
Point RefuseTeam(GameTest& game) {
	for (int player : {501, 503}) game.Play().Send(29, Body().Byte(6).UInt(player).Text("Plum").Byte(2).Byte(0).Byte(35));
	game.Settle();
	auto* window = OpenWindow<BangPaiInvitedLayer>();
	window->LoadData(Heroes().applications);
	return finger::middle(FindIn<MenuItem>(FindIn<PlayerRow>(window)));
}

// Two are blocked for the same reason: the place is that of the first row's button, where the next
// player then comes to lie.
Point Unblock(GameTest& game) {
	for (int player : {501, 503}) MsgDealMgr::QueryAddBlack(player);
	auto* page = OpenWindow<SerchPlayerPage>();
	page->SetSerchType(SerchPlayerPage::kBlackList);
	game.Settle();
	return finger::middle(FindIn<MenuItem>(FindIn<ObjScrollCell>(page)));
}

Point AnswerQuiz(GameTest& game) { return finger::middle(finger::findButton(Asked<DailyQuestionLayer>(game, GoTo::Quiz), 101)); }

Point Ground(GameTest&) { return {750, 90}; }

// The place is reckoned from the button that sends the letter, not from the friend who is tapped:
// 50 to the left of its middle, where the open list of friends lies over it.
Point ChooseFriend(GameTest& game) {
	WriteMailTo("Plum");
	const Node* page = FindWindow<SocialMainLayer>()->OpenPage<EmailPage>();
	game.Tap(page, EmailPage::kPickFriend);
	return finger::middle(finger::findButton(page, EmailPage::kSend)) - Point{50, 0};
}

}

// The second tap falls while the scene is loading. If only the map appears, its ground may be
// tapped at once, as the player knows what he aims at. If a window has opened meanwhile, the place
// must rest, since he hasn't seen what now lies there.
TEST_CASE_FIXTURE(MapTest, "taps: behind a loading screen they are for the ground at once, but not for a window") {
	const Point ground{850, 250};
	for (const bool hasWindow : {false, true}) {
		CAPTURE(hasWindow);
		TapAtOnce(ground);
		Game()->ChangeScene(MyHero());
		Step();
		TapAtOnce(ground);
		if (hasWindow) OpenWindow<HeroLayer>();
		FinishLoading();
		CHECK(touches().rests(ground) == hasWindow);
	}
}

TEST_CASE("taps: what has come to lie under the last one isn't tapped unseen") {
	const struct {
		// Most cases change by the answer to the tap itself. Where the change comes from
		// elsewhere, the third member brings it about; left out, it does nothing.
		std::string what;
		Point (*open)(GameTest& game); // gives the place of the tap
		void (*comes)(GameTest& game) = [](GameTest&) {}; // by itself, behind the tap
	} kCases[] = {
		{"five rounds, and the sweep's button behind them", FiveRounds},
		{"a friend, and the letter's button behind him", ChooseFriend},
		{"a pet awakens, and is locked", Awaken},
		{"the way to the spirit core, and its improvement", ToSpiritCore},
		{"the contest, and a rival", SignUp},
		{"a pet is refined, and keeps its new skills", Refine},
		{"the team is left, and a new one founded", LeaveTeam},
		{"a stone for the forge, and a line's lock behind it", PickStone},
		{"a team is refused, and the next one", RefuseTeam},
		{"a player is blocked no more, and the next one", Unblock},
		{"the quiz, and its next question", AnswerQuiz, [](GameTest& game) { game.Reply(198, Body().Byte(1).Byte(1).Byte(2).Byte(0).Text("Which?").Text("A|B|C|D")); }},
		{"the ground, and an offer to use something", Ground, [](GameTest&) { OpenWindow<ItemOrSkillRecvDialog>(); }},
	};
	for (const auto& one : kCases) {
		CAPTURE(one.what);
		// A new game for each case, so that no window, team or rest of an earlier one lies under
		// the tap.
		GameTest game;
		game.PlayVeteran();
		const Point at = one.open(game);
		game.Settle();
		// Longer than the 0.5 s checked below, so that a rest caused by opening the window is over
		// and the one found after the tap is due to what the tap has changed.
		game.Step(0.6f);
		game.TapAtOnce(at);
		one.comes(game);
		game.Settle();
		CHECK(touches().rests(at));
		// The rest must also end, or the player's next deliberate tap there would be lost.
		game.Step(0.5f);
		CHECK(!touches().rests(at));
	}
}
