/*
 * Runs a table of lasting states, kModes, against three kinds of break: a logout, a lost
 * connection and something that the server begins. CutOff carries out each pair: Evening::Begin
 * brings the state on, a callback does the breaking, then the menu and the hero's steps are tried.
 * The logout tests share one Evening, so that leftovers of one mode show in the next; the other
 * tests build a new one for each pair. The callback has to leave the hero on a map that is free,
 * since the checks tap there at once.
 */
#include "boot/device/NativeBridge.h"
#include "boot/login/LoginInputLayer.h"
#include "boot/login/LoginMainLayer.h"
#include "boot/login/LoginStartLayer.h"
#include "data/stores/CChat.h"
#include "data/stores/CCopy.h"
#include "data/stores/CHero.h"
#include "data/stores/DataMgr.h"
#include "desktop/Finger.h"
#include "engine/Director.h"
#include "engine/EditBox.h"
#include "engine/Menu.h"
#include "engine/Touch.h"
#include "engine/platform/Files.h"
#include "gameUI/activity/fishing/FishControlLayer.h"
#include "gameUI/activity/games/AdvancePathLayer.h"
#include "gameUI/activity/games/DailyQuestionLayer.h"
#include "gameUI/battle/dungeon/CopyAccountDialog.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "gameUI/hero/bag/BagLayer.h"
#include "gameUI/main/guide/FuncPushMgr.h"
#include "gameUI/main/guide/GuideMgr.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/GoTo.h"
#include "gameUI/main/menu/MenuButtons.h"
#include "gameUI/main/talk/PlotChatLayer.h"
#include "gameUI/pet/catalogue/PetShowLayer.h"
#include "gameUI/social/chat/Channels.h"
#include "gameUI/social/chat/ChatPage.h"
#include "gameUI/social/chat/ChatVoice.h"
#include "net/activity/DiceBoard.h"
#include "net/activity/Fishing.h"
#include "net/battle/Dungeon.h"
#include "net/shop/PetDraw.h"
#include "net/social/Marriage.h"
#include "net/social/Team.h"
#include "sample/server/Battles.h"
#include "sample/server/Npcs.h"
#include "shell/Format.h"
#include "shell/GameScene.h"
#include "tests/support/GameTest.h"
#include "tests/support/SampleLink.h"
#include "tests/support/Screen.h"
#include "tests/support/Sent.h"
#include "tests/support/TempFolder.h"
#include "tests/support/Watch.h"
#include "world/characters/qov_hero.h"
#include "world/cutscene/CGPlotMgr.h"
#include "world/map/GameMap.h"
#include "world/paths/AutoPathMgr.h"
#include <algorithm>
#include <cstdlib>
#include <functional>
#include <map>
#include <sstream>

using namespace engine;

// Everything that goes on for a while, cut off by everything that can come between. Each time the player gets back to a map that
// he can walk on, and whoever plays next hears nothing of it.
//   MODE=quiz    that row alone
//   SHOTS=folder saves the screen that he can't leave
namespace {

constexpr int kVillage = 1, kPath = 2, kJadeCity = 11, kManor = 47; // scenes
constexpr int kCaravanMaster = 2, kHerbalist = 124, kHunter = 201; // NPCs
constexpr int kDungeon = 2;

// One row of the table. Begin calls begin once and then polls isOn, so begin may return before the
// state has set in. A null end means that nothing more is done once the map is reached. Rows with
// isServers also serve as the interruption in the last test.
struct Mode {
	const char* name;
	void (*begin)(GameTest& game);
	bool (*isOn)();
	void (*end)(GameTest& game) = nullptr; // by the player, where it outlasts what came between
	bool isServers = false; // it begins in the middle of the others
};

template <class Window> bool Shows() { return FindWindow<Window>(); }
bool IsHeroHidden() { return !GameMap::MyHeroNode()->isVisible(); }

void Go(GameTest& game, int scene) {
	sample::MoveToScene(game.Play(), scene);
	game.Settle();
}

// Puts the player behind a leader whom nobody plays: the team is founded, Meiling is invited, and
// her acceptance is sent to the server in her name. Only as a member can she be made leader, so
// that request comes last.
void Follow(GameTest& game) {
	sample::Hero& leader = game.Link().Join("Meiling");
	MsgDealMgr::QueryCreateTeam();
	game.Settle();
	MsgDealMgr::QueryTeamInvite(int(leader.id));
	game.Step(1.5f);
	game.Link().Ask(leader, Msg::kTeam, Body().Byte(TeamOp::kAnswerInvitation).Byte(1).UInt(game.Play().id));
	game.Settle();
	MsgDealMgr::QueryTeamLeader(int(leader.id));
}

void LeadParade(GameTest& game) {
	MsgDealMgr::QueryMarriageInfo(MarriageOp::kProposal, 1);
	MsgDealMgr::RequestReserverMarrage(MarriageOp::kBook, 2, 10);
	MsgDealMgr::QueryMarriageInfo(MarriageOp::kBegin, 0);
	game.Settle();
	game.Step(1);
}

const Mode kModes[] = {
	{"nothing", [](GameTest&) {}, [] { return true; }},
	{"a battle", [](GameTest& game) { StartBattle(game.Play(), {{sample::Monster(1, "Grey wolf", 18)}, "The quarry"}); }, Shows<BattleLayer>, nullptr, true},
	{"a cutscene", [](GameTest& game) { sample::FindNpc(kHerbalist)->choices[1].act(game.Play()); }, [] { return CGPlotMgr::GetInstance()->parent() != nullptr; }, nullptr, true},
	{"a story", [](GameTest& game) { sample::Narrate(game.Play(), {{sample::Line::kHero, 0, "", "It has been down the well."}}, nullptr); }, Shows<PlotChatLayer>},
	{"a tutorial", [](GameTest&) { GameLayer::Current()->CreateGuideByIndex(15); }, [] { return GuideMgr::GetInstance()->IsRunning(); }},
	{"a push", [](GameTest&) { FuncPushMgr::GetInstance()->createPushEffectByIndex(4); }, [] { return FuncPushMgr::GetInstance()->IsPlaying(); }},
	{"loading", [](GameTest& game) {
		 // Not by Go: it settles, and this mode has to be caught while m_loading is still set.
		 sample::MoveToScene(game.Play(), kPath);
		 game.Step(0.1f); },
		[] { return GameLayer::Current()->m_loading; }, nullptr, true},
	{"an automatic walk", [](GameTest&) {
		 TaskTrackData target = AutoPathMgr::TalkTo(kHunter, kPath);
		 FindWindow<GameMap>()->AutoPath(target, false); },
		[] { return AutoPathMgr::GetInstance()->IsValidAutoPath(); }},
	{"automatic fighting", [](GameTest& game) {
		 Go(game, kPath);
		 FindWindow<GameMenu>()->Tap(MenuButton::kHook); },
		[] { return GameLayer::Current()->IsHooking(); }},
	{"an escort", [](GameTest& game) {
		 Go(game, kJadeCity);
		 sample::FindNpc(kCaravanMaster)->choices[0].act(game.Play()); },
		[] { return MyHero().ConvoyState != 0; }},
	{"fishing", [](GameTest& game) {
		 AskFishing(FishingOp::kEnter, 1);
		 game.Settle();
		 AskFishing(FishingOp::kCast); },
		Shows<FishControlLayer>, [](GameTest&) { AskFishing(FishingOp::kStop); }},
	{"a dungeon", [](GameTest& game) {
		 MsgDealMgr::QueryCopyMsg(DungeonOp::kEnter, kDungeon);
		 game.Settle(); },
		[] { return MySceneType() == CHero::kDungeon; }},
	{"the prize wheel", [](GameTest& game) {
		 // The entry after the zero has the same form as the eight that follow, six items and two
		 // pets: a byte that is 2 for an item and 1 for a pet, its number as a word, and one more
		 // byte. Item 613 is both that first entry and one of the eight.
		 Body body = Body().Byte(DungeonOp::kDrawAward).UInt(0).Byte(2).Word(613).Byte(1);
		 for (int item : {540, 541, 613, 614, 1701, 2505}) body.Byte(2).Word(item).Byte(1);
		 for (int pet : {1, 2}) body.Byte(1).Word(pet).Byte(pet);
		 game.Play().Send(Msg::kDungeon, body);
	 },
		Shows<CopyAccountDialog>},
	{"a sweep", [](GameTest&) { MsgDealMgr::QueryCopySweep(DungeonOp::kSweep, kDungeon, 3); }, [] { return DataMgr::GetInstance()->GetCopy().isSweeping; }},
	{"the dice board", [](GameTest& game) {
		 GoTo::DiceBoard();
		 game.Settle();
		 MsgDealMgr::QueryRushGateInfo(DiceOp::kRoll, 0);
	 },
		Shows<AdvancePathLayer>},
	{"the quiz", [](GameTest&) { GoTo::Quiz(); }, Shows<DailyQuestionLayer>},
	{"a pet draw", [](GameTest&) { MsgDealMgr::QueryPetDraw(PetDrawOp::kDrawTen); }, Shows<PetShowLayer>},
	{"a parade", LeadParade, IsHeroHidden, [](GameTest& game) {
		 // The parade is sat out, for at most 400 rounds of 10.1 seconds, a little over an hour of
		 // game time. A hero who is still hidden then isn't reported here but by CheckHeroWalks,
		 // which requires that he is shown.
		 for (int legs = 0; legs < 400 && IsHeroHidden(); ++legs) {
			 game.Leap(10);
			 game.Step(0.1f);
		 }
	 }},
	{"following", Follow, [] { return GameMap::MyHeroNode()->getLeader() != nullptr; }, [](GameTest&) { MsgDealMgr::QueryLeaveTeam(); }},
	{"furnishing", [](GameTest& game) {
		 Go(game, kManor);
		 GameLayer::Current()->showHomeBuZhi(); }, IsHeroHidden, [](GameTest&) { GameLayer::Current()->closeHomeBuZhi(); }},
	{"a recording", [](GameTest&) { ChatVoice::GetInstance()->StartPress(Channel::kScene); }, [] { return DataMgr::GetInstance()->GetChat().isVoiceClick; }},
};

struct Evening : GameTest {
	static constexpr int kOK = 101;

	Evening() { files::setWritablePath(m_storage.path()); } // the password's key lies there
	// This body runs before m_storage is destroyed, so the path is given up while the folder still
	// exists.
	~Evening() { files::setWritablePath(""); }

	void Wait(float seconds) {
		static const float kLongFrame = 0.1f;
		for (; seconds > 0; seconds -= kLongFrame) Leap(kLongFrame);
	}

	// Brings the hero into the mode, from a known place: a hero who is a veteran already may have
	// been left in another scene by the mode before, and is moved to the village first. The mode
	// then has 20 steps of a tenth, two seconds, to set in; if it doesn't, the test ends here, as
	// there would be nothing to interrupt. The last half second lets it get going.
	void Begin(const Mode& mode) {
		sample::Hero& hero = Play();
		if (!hero.isVeteran) {
			sample::MakeVeteran(hero);
			sample::StartEvents(hero);
		} else if (hero.scene != kVillage) {
			sample::MoveToScene(hero, kVillage);
		}
		Settle();
		mode.begin(*this);
		for (int tenths = 0; tenths < 20 && !mode.isOn(); ++tenths) Step(0.1f);
		REQUIRE(mode.isOn());
		Step(0.5f);
	}

	void LogOut() {
		// Empties the record, so that the check below sees only what the logout itself sends.
		Sent();
		NativeBridge_GoBackToLogin();
		Wait(5);
		CHECK(Sent() == ""); // the account server has nothing to do with it
	}

	// As the player does it, from the first screen to the map.
	void LogIn(const std::string& name) {
		static const int kLogIn = 102, kEnter = 100, kMostTaps = 10;
		for (int taps = 0; !GameLayer::Current(); ++taps) {
			REQUIRE(taps < kMostTaps);
			const LoginMainLayer* console = LoginMainLayer::Current();
			REQUIRE(console);
			if (const auto* form = console->Screen<LoginInputLayer>()) {
				// Account and password are the same word, so both lines get the name. The tap
				// comes first: it chooses the box that the text goes into.
				for (int line : {0, 1}) {
					Tap(finger::find<EditBox>(form, line));
					textInput().insert(name);
					textInput().done();
				}
				Tap(form, kLogIn);
			} else {
				Tap(console->Screen<LoginStartLayer>(), kEnter);
			}
			Step(1);
		}
		Settle();
		Step(1);
	}

	void Reconnect(bool isElsewhere) {
		static const int kQuestion = 8866;
		Link().Cut();
		// Time for the game to notice the loss and to put up its question, which the tap below
		// answers.
		Step(3);
		if (isElsewhere) sample::MoveToScene(Play(), kJadeCity); // he hears of it when he comes back
		Tap(GameScene::Current()->childByTag(kQuestion), kOK);
		Settle();
	}

	using Presses = std::map<std::string, int>;
	// A name rather than a pointer, so that the count goes on when a window is closed and built
	// anew with the same buttons.
	static std::string NameOf(const MenuItem* button) { return Describe(button->parent()) + std::to_string(button->tag()); }

	// Of those within reach, the one that he has pressed least. False: there is none.
	bool PressButton(Presses& presses) {
		// Weak pointers, because a press may take other buttons of the list out of the tree. The
		// names are looked up before that; one not pressed yet counts as 0, and the stable sort
		// leaves equals in the order in which ButtonsOf gave them.
		std::vector<std::pair<int, WeakPtr<MenuItem>>> buttons;
		for (MenuItem* button : ButtonsOf(director().scene())) buttons.emplace_back(presses[NameOf(button)], button);
		std::stable_sort(buttons.begin(), buttons.end(), [](const auto& one, const auto& other) { return one.first < other.first; });
		for (const auto& [times, button] : buttons) {
			Press(finger::middle(button));
			// A button that doesn't feel the finger on its middle is covered by something. The
			// touch is then cancelled, not released, so that whatever lies above isn't set off,
			// and the next button has its turn.
			if (button->isPressed()) {
				// Counted before the release, since that may run the button's action and remove
				// the button.
				++presses[NameOf(button)];
				Release();
				return true;
			}
			touches().cancelAll();
		}
		return false;
	}

	// By whatever the screen offers.
	void ReturnToMap() {
		static const int kMostTaps = 150;
		static const Point kInTale{700, 380}; // where the herbalist's tale waits for a tap
		Presses presses;
		for (int taps = 0; taps < kMostTaps; ++taps) {
			// The order matters. A tutorial comes first, with a tap on the area that it points to.
			// Then the map is asked, and it counts as reached only without a battle and without
			// messages that the scene holds back. Otherwise the least pressed button is tried,
			// which keeps two buttons from being pressed in turn for ever while others wait. Only
			// a screen without any gets the tap in the tale. 150 taps at 1.5 seconds at most make
			// 225 seconds.
			const bool isGuided = GuideMgr::GetInstance()->IsRunning();
			if (isGuided)
				Tap(finger::middle(GuideMgr::GetInstance()->Area()));
			else if (DoesMapTakeTouches() && !FindWindow<BattleLayer>() && !GameScene::Current()->HoldsMessages())
				return;
			else if (!PressButton(presses))
				Tap(kInTale);
			Wait(isGuided ? 1.5f : 1); // it gives up when nobody answers
		}
		Shot("no_way_back");
		FAIL("there is no way back to the map");
	}
	void ComeBackFrom(const Mode& mode) {
		// First the map, then the end: what the player does to finish a mode he can do only when
		// nothing covers the screen.
		ReturnToMap();
		RemoveWindow<ChatPage>(); // it leaves half of the map free
		if (mode.end) mode.end(*this);
		Settle();
	}

	void CheckHeroWalks() {
		const WeakPtr<Node> hero = GameMap::MyHeroNode();
		REQUIRE((hero && hero->isShown()));
		// Taken once for all four taps: the next one is tried only if he hasn't moved, so it still
		// holds.
		const Point from = hero->position();
		for (Point at : {Point{620, 250}, {340, 250}, {480, 420}, {480, 180}}) { // he may stand at the water's edge
			Tap(at);
			Step(0.5f);
			// A hero who has vanished meanwhile counts as one who has moved, for instance when his
			// steps led him off this map.
			if (hero && hero->position() == from) continue;
			return FindWindow<GameMap>()->StopHeroMove(); // before he talks to somebody
		}
		Shot("no_walk");
		FAIL_CHECK("the hero doesn't walk");
	}
	void CheckMenuTakesTaps() {
		Tap(FindWindow<GameMenu>(), MenuButton::kBag);
		Settle();
		CHECK(FindWindow<BagLayer>());
		// It would cover the map that CheckHeroWalks taps next.
		RemoveWindow<BagLayer>();
	}

	// The kinds of messages that the server gets, without those that every idle game sends: who is about, and the heartbeat.
	std::string Heard(float seconds) {
		// What was sent before is thrown away; only the coming seconds count. In the record a word
		// that ends with a colon opens a message and the rest is its content: "34: 1 57: 2 8 102:"
		// gives "57:".
		Sent();
		Wait(seconds);
		std::string kinds;
		std::istringstream words(Sent());
		for (std::string word; words >> word;)
			if (word.back() == ':' && word != "34:" && word != "102:") kinds += word;
		return kinds;
	}

	TempFolder m_storage;
};

using Interrupt = std::function<void(Evening& game)>;

// One pair from beginning to end. The watch covers the checks as well, so a crash that comes only
// with the first taps afterwards is still reported under this pair's name.
void CutOff(Evening& game, const Mode& mode, const std::string& by, const Interrupt& interrupt) {
	const std::string what = by + " during " + mode.name;
	INFO(what);
	const Watch watch(what, "");
	game.PlayVeteran();
	game.Begin(mode);
	interrupt(game);
	game.CheckMenuTakesTaps();
	game.CheckHeroWalks();
}

std::vector<Mode> Modes() {
	const char* only = std::getenv("MODE");
	std::vector<Mode> modes;
	// Any part of a name will do: MODE=quiz picks "the quiz", while MODE=auto picks both "an
	// automatic walk" and "automatic fighting".
	std::copy_if(std::begin(kModes), std::end(kModes), std::back_inserter(modes), [&](const Mode& mode) { return !only || std::string(mode.name).find(only) != std::string::npos; });
	return modes;
}

// In one evening: nothing of a game may be left in the next.
void ForEachMode(const Interrupt& logOut) {
	Evening game;
	for (const Mode& mode : Modes()) CutOff(game, mode, "a logout", logOut);
}

}

TEST_CASE("interruptions: a logout, and the same hero comes back") {
	ForEachMode([](Evening& game) {
		game.LogOut();
		sample::PlaceNewcomer(game.Play()); // whoever leaves a special scene comes back at home
		game.LogIn(game.Play().name);
		game.ReturnToMap(); // the server may go on with it, as with a battle
	});
}

TEST_CASE("interruptions: a logout, and another hero hears nothing of it") {
	int heroes = 0;
	ForEachMode([&](Evening& game) {
		game.LogOut();
		// The counter gives each mode an account of its own: Newcomer1 after the first, Newcomer2
		// after the second. An account used twice would no longer be a newcomer's.
		game.LogIn(game.Link().NextAccount(Format("Newcomer%d", ++heroes)).name);
		CHECK(game.Heard(10) == "");
	});
}

TEST_CASE("interruptions: a lost connection, after which the hero is where he was or elsewhere") {
	for (const Mode& mode : Modes())
		for (bool isElsewhere : {false, true}) {
			Evening game;
			CutOff(game, mode, isElsewhere ? "a way back to elsewhere" : "a lost connection", [&](Evening&) {
				game.Reconnect(isElsewhere);
				game.ComeBackFrom(mode);
			});
		}
}

TEST_CASE("interruptions: the server begins something else") {
	for (const Mode& mode : Modes())
		for (const Mode& other : kModes) {
			// The inner loop goes over kModes, so MODE limits what is interrupted and not what
			// interrupts. Three rows pass here, which makes 63 pairs with all 21 modes, a battle
			// during a battle among them.
			if (!other.isServers) continue;
			Evening game;
			CutOff(game, mode, other.name, [&](Evening&) {
				other.begin(game);
				game.Step(1);
				game.ComeBackFrom(mode);
			});
		}
}
