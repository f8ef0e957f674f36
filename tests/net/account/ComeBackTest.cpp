// The connection breaks while the player plays, and he logs in again. What has happened meanwhile, only the server knows.
#include "control/dialogs/DialogOKCancel.h"
#include "control/kit/Follow.h"
#include "control/kit/Money.h"
#include "control/kit/OpenAsking.h"
#include "data/stores/CChallenge.h"
#include "data/stores/CClimbTower.h"
#include "data/stores/CCopy.h"
#include "engine/Label.h"
#include "gameUI/activity/boss/DailyBossLayer.h"
#include "gameUI/activity/boss/DailyBossRewardLayer.h"
#include "gameUI/activity/contest/SingleImmortalLayer.h"
#include "gameUI/activity/daily/ShakeMoneyTree.h"
#include "gameUI/activity/daily/WorshipPage.h"
#include "gameUI/battle/dungeon/CopySweepLayer.h"
#include "gameUI/battle/tower/ClimbTowerFirstPassLayer.h"
#include "gameUI/hero/character/HeroLayer.h"
#include "gameUI/hero/character/HeroSkillUpPage.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/GoTo.h"
#include "gameUI/main/menu/MenuButtons.h"
#include "gameUI/pet/stance/PetArmourPage.h"
#include "gameUI/pet/stance/PetStanceLayer.h"
#include "gameUI/shop/market/MarketLayer.h"
#include "net/activity/Escort.h"
#include "net/activity/Tournament.h"
#include "net/activity/Worship.h"
#include "net/battle/Dungeon.h"
#include "sample/server/Battles.h"
#include "shell/GameScene.h"
#include "shell/helpers/AwaitedAnswer.h"
#include "tests/gameUI/battle/fight/Fight.h"
#include "tests/gameUI/hero/forge/Dagger.h"
#include "tests/support/Reading.h"
#include "tests/support/SampleLink.h"
#include "tests/support/Sent.h"
#include "world/characters/qov_hero.h"
#include "world/map/GameMap.h"
#include <algorithm>
#include <deque>

using engine::Point;

namespace {

// The tag of the dialog that reports the lost connection, and the tag of its button that starts
// the new login.
constexpr int kLostDialog = 8866, kOK = 101;

// Fixture for a player whose connection can be cut and restored. `hero` refers to the sample
// server's record, not to the client's copy, so a test changes it while the client is cut off and
// then looks at what the client makes of it after the login.
struct ComeBack : Fight {
	explicit ComeBack(Prepare prepare = [](sample::Hero& strong) { strong.level = 30; }) : hero(Play(prepare)) {}

	static GameMap* Map() { return FindWindow<GameMap>(); }
	// Flip turns the map's own coordinates into those the server counts in, so the result can be
	// compared with ServersPlace.
	static Point Place() { return Map()->Flip(Map()->GetHeroNode()->position()); }
	Point ServersPlace() const { return {float(hero.x), float(hero.y)}; }
	// `by` is an offset in the map's coordinates, from where the hero's node stands now; the tap
	// lands on the corresponding point of the window.
	void Walk(Point by) { Tap(Map()->toWindow(Map()->GetHeroNode()->position() + by)); }

	// Returns only when the dialog is up, since LogInAgain taps a button on it. If it never
	// appears, REQUIRE ends the test here.
	void LoseConnection() {
		Link().Cut();
		REQUIRE(Until([] { return GameScene::Current()->childByTag(kLostDialog); }));
	}
	void LogInAgain() {
		Tap(GameScene::Current()->childByTag(kLostDialog), kOK);
		Settle();
	}
	// Asks for more than half of the 100 units he was sent, so the check doesn't depend on his
	// exact speed.
	void CheckHeWalks() {
		const Point from = Place();
		Walk({0, 100});
		Step(1);
		CHECK(Place().distanceTo(from) > 50);
	}

	sample::Hero& hero;
};

// The same fixture with a veteran as the hero. The events start only after he has entered, and
// Settle lets the client take in what they send before the test begins.
struct VeteranComesBack : ComeBack {
	VeteranComesBack() : ComeBack(sample::MakeVeteran) {
		sample::StartEvents(hero);
		Settle();
	}
};

}

TEST_CASE_FIXTURE(ComeBack, "come back: what stands open shows the money that he has now") {
	engine::Label* money = engine::Label::create();
	InGameLayer()->addChild(money);
	ShowBalance(money, Ingots);
	LoseConnection();
	sample::Give(hero, sample::kIngots, 777);
	// A filter that returns false drops the message. Without these two, the new balance has to
	// come from the rest of what the login brings.
	m_network = [](const qov_NetMsg& message) { return IdOf(message) != Msg::kVip && IdOf(message) != Msg::kHeroValue; };
	LogInAgain();
	CHECK(Ingots() >= 777);
	CHECK(Says(money, std::to_string(Ingots())));
}

TEST_CASE_FIXTURE(ComeBack, "come back: a battle that has ended meanwhile makes way for the map") {
	// doctest runs the test anew for each SUBCASE, so these flags start as false every time.
	bool isQueued = false, isFirstPass = false;
	SUBCASE("alone") {}
	SUBCASE("with another one behind it") { isQueued = true; }
	SUBCASE("in the tower") { isFirstPass = true; }

	sample::Battle battle{{sample::Monster(1, "Grey wolf", 1)}};
	battle.goesOnAsBefore = true;
	REQUIRE(sample::StartBattle(hero, battle));
	Settle();
	Step(2);
	// A second opening arrives while the first battle is still on the screen, so it has to queue
	// behind it.
	if (isQueued) Reply(21, Opening().Message());
	DataMgr::GetInstance()->GetClimbTower().isFirstPass = isFirstPass;
	m_network = [](const qov_NetMsg&) { return false; }; // nothing comes through any more
	Tap(Bar()->GetAutoModeBtn());
	// The server fights the battle to its end, while the client hears nothing of it and keeps
	// showing it.
	REQUIRE(Until([&] { return !sample::IsFighting(hero); }));
	// Lifted before the cut, since the new login needs its answers.
	m_network = {};
	LoseConnection();
	LogInAgain();
	CHECK(Battle());
	Step(8); // his command goes out once more
	CHECK(!Battle());
	CHECK(!Game()->IsBattle());
	Shot("come_back");
	CHECK(IsWindowOpen<ClimbTowerFirstPassLayer>() == isFirstPass);
	// Called in all three runs, though only the tower opens this window; the walk that follows is
	// a tap on the map, which must not land on a window.
	RemoveWindow<ClimbTowerFirstPassLayer>();
	CheckHeWalks();

	REQUIRE(sample::StartBattle(hero, battle));
	Settle();
	Tap(Bar()->GetAutoModeBtn()); // it has begun as the last one was fought
	CHECK(Battle());
	Step(6);
	CHECK(Battle()); // it waits for the player
}

TEST_CASE_FIXTURE(VeteranComesBack, "come back: a sweep whose start was answered to nobody goes on when its window closes") {
	constexpr int kClose = 100, kStart = 102;
	MsgDealMgr::QueryCopyMsg(DungeonOp::kSweepInfo, 2);
	Settle();
	// The start still reaches the server; only the answer is lost, so the client doesn't know that
	// the sweep runs.
	m_network = [](const qov_NetMsg&) { return false; };
	Tap(FindWindow<CopySweepLayer>(), kStart);
	Step(1);
	LoseConnection();
	m_network = {};
	LogInAgain();
	CHECK(DungeonStore().IsSweepRunning());
	// Empties the record of requests, so that the check below sees only what the close button
	// sends. As the sweep is running by then, closing must not send a dungeon request.
	Sent();
	Tap(FindWindow<CopySweepLayer>(), kClose);
	CHECK(Sent(Msg::kDungeon) == "");
}

TEST_CASE_FIXTURE(ComeBack, "come back: the hero stands where the server has him") {
	const Point entry = Place();
	SUBCASE("he walked while nobody heard it") {
		Walk({200, 0});
		LoseConnection();
		// Makes sure that the client really is elsewhere; otherwise the check after the login
		// would prove nothing.
		REQUIRE(Place().distanceTo(entry) > 50);
	}
	SUBCASE("he was carried away") {
		LoseConnection();
		hero.x += 300;
	}
	// Read before the login, so it is the place the server held while he was away, and he must
	// return to it exactly.
	const Point place = ServersPlace();
	LogInAgain();
	Step(2);
	CHECK(Place() == place);
	CheckHeWalks();
}

TEST_CASE_FIXTURE(ComeBack, "come back: open windows ask again for what never came, and nothing waits for it") {
	// This filter works on requests: only those of the world get through, so the three windows
	// open without ever receiving their content.
	Link().m_requests = [](const qov_NetMsg& request) { return IsOfTheWorld(IdOf(request)); };
	OpenWindow<DailyBossLayer>();
	OpenWindow<DailyBossRewardLayer>();
	OpenAsking<WorshipPage>([] { MsgDealMgr::QueryWorshipInfo(WorshipOp::kPage, 1, 0, 0); });
	AwaitedAnswer answer;
	// An answer is awaited across the break. It is still due when the connection is lost, and the
	// new login must release it, or whatever waits on it would stay blocked.
	answer.Await();
	LoseConnection();
	CHECK(answer.IsDue());
	Link().m_requests = {};
	LogInAgain();
	CHECK(!answer.IsDue());
	CHECK(DataMgr::GetInstance()->GetChallenge().worship.roleId != 0);
	// The windows are closed from the top down, so that the last tap reaches the boss window under
	// them.
	RemoveWindow<WorshipPage>();
	REQUIRE(FindWindow<DailyBossRewardLayer>()->isVisible());
	RemoveWindow<DailyBossRewardLayer>();
	Sent();
	Tap(FindWindow<DailyBossLayer>(), 101);
	CHECK(Sent(225) == "225: 07 03");
}

TEST_CASE_FIXTURE(ComeBack, "come back: a window asks for what it shows by now, and does nothing twice") {
	// The opener does two things: it asks for page 1 and leaves a copy. Repeating it blindly after
	// the login would bring back the wrong page and leave a second time.
	OpenAsking<WorshipPage>([] {
		MsgDealMgr::QueryWorshipInfo(WorshipOp::kPage, 1, 0, 0);
		MsgDealMgr::QueryCopyExit(); // as the last step of a tutorial does
	});
	// By now the window shows page 2, and this is the request that has to be repeated.
	MsgDealMgr::QueryWorshipInfo(WorshipOp::kPage, 2, 0, 0);
	bool isOpen = true;
	SUBCASE("where he was") {}
	SUBCASE("elsewhere, where it has closed") {
		hero.x += 300;
		isOpen = false;
	}
	LoseConnection();
	Sent();
	LogInAgain();
	const std::string sent = Sent();
	CHECK(IsWindowOpen<WorshipPage>() == isOpen);
	// Holds in both runs: the request for page 2 is found exactly when the window is still open.
	// The separators around it make sure that a whole request matches, not the tail or start of
	// another.
	CHECK((sent.find("; 239: 02 02 00 00 00;") != std::string::npos) == isOpen);
	CHECK(sent.find("; 239: 02 01") == std::string::npos);
	CHECK(sent.find("; 190: 04") == std::string::npos);
}

TEST_CASE_FIXTURE(VeteranComesBack, "come back: what was free waits for the new state when its answer was lost") {
	const auto market = [](int page) {
		OpenWindow<MarketLayer>()->SelPageByIndex(page);
		return FindWindow<MarketLayer>();
	};
	int message = 0, button = 0;
	// Each SUBCASE stores how its window is opened; the shared part below calls it and then works
	// with the message and button chosen there.
	std::function<engine::Node*()> open;
	SUBCASE("a pet") {
		message = Msg::kPetDraw, button = 107;
		open = [=] { return market(MarketLayer::kPetDraw); };
	}
	SUBCASE("new rivals") {
		message = Msg::kTournament, button = SingleImmortalLayer::kNewRivals;
		open = [this] {
			MsgDealMgr::QuerySingleImmortalInfo(TournamentOp::kOpenSolo, 0);
			Settle();
			return FindWindow<SingleImmortalLayer>();
		};
	}
	SUBCASE("a shake of the money tree") {
		message = Msg::kWelfare, button = 101;
		open = [this] {
			GoTo::MoneyTree();
			Settle();
			return FindWindow<ShakeMoneyTree>();
		};
	}
	const engine::Node* window = open();
	REQUIRE(window);
	Settle();
	Sent();

	m_network = [](const qov_NetMsg&) { return false; };
	Tap(window, button);
	CHECK(Sent(message) != "");
	// Waits longer than an answer is ever awaited, so the silence after the next tap can't be put
	// down to that wait.
	Step(AwaitedAnswer::kLongest + 1);
	Tap(window, button); // the network stands still: it may yet bring both
	CHECK(Sent(message) == "");
	LoseConnection();

	std::vector<qov_NetMsg> late; // from the first that tells of it
	// Holds back the first answer that concerns this message and everything after it, so the order
	// is kept and the login stops halfway.
	m_network = [&](const qov_NetMsg& answer) {
		if (IdOf(answer) == message || !late.empty()) late.push_back(answer);
		return late.empty();
	};
	// Not LogInAgain: the test has to act in the middle of the login, before the state of the free
	// item is known.
	Tap(GameScene::Current()->childByTag(kLostDialog), kOK);
	REQUIRE(Until([&] { return !late.empty(); }));
	Step(1);
	Sent();
	// The window still shows the old state, in which the use was free. A request now could spend
	// what the player believes to be free, so the tap must send nothing.
	Tap(window, button);
	Step(1);
	CHECK(Sent(message) == "");

	m_network = {};
	// Delivered in the order of arrival, so the client sees the same sequence, only later.
	for (qov_NetMsg& answer : late) NetMsgMgr::addRecvMsg(std::move(answer));
	Settle();
	Step(1);
	Sent();
	Tap(window, button);
	const engine::Node* question = InGameLayer()->childByTag(DialogOKCancel::kPlace.tag);
	// With the new state known the button works again: it either asks the player first or sends at
	// once, and either will do.
	CHECK((question || Sent(message) != ""));
}

TEST_CASE_FIXTURE(VeteranComesBack, "come back: a piece that is chosen behind the login doesn't get the price of the one before") {
	PItem robe = sample::MakeItem(121);
	// The level serves as a mark by which the robe's slot is found in the bag below.
	robe.m_qhLevel = 5;
	REQUIRE(sample::GiveItem(hero, robe));
	Settle();
	const int slot = int(std::find_if(hero.bag.begin(), hero.bag.end(), [](const PItem& item) { return item.m_qhLevel == 5; }) - hero.bag.begin());
	DuanZaoLayer* forge = ForgeWithDagger(*this, DuanZaoLayer::kStrengthen);
	REQUIRE(Says(forge->OpenPage(), "1500"));
	LoseConnection();

	std::deque<qov_NetMsg> late; // from the dagger's price on
	// As soon as a forge price arrives, it and all that follows are kept back, so another piece
	// can be chosen before the price is shown.
	m_network = [&](const qov_NetMsg& answer) {
		if (IdOf(answer) == Msg::kForgeEnforceInfo || !late.empty()) late.push_back(answer);
		return late.empty();
	};
	Tap(GameScene::Current()->childByTag(kLostDialog), kOK);
	REQUIRE(Until([&] { return !late.empty(); }));
	auto* list = FindChild<ItemDuanZaoListPage>(forge, ItemDuanZaoListPage::kTag);
	forge->GetItemTouchIndex(list->GetSelItemIndex({Forge::kInBag, slot}), 1);
	Step(1);
	// Only the dagger's price is let through, while the robe is already chosen. The page must not
	// show 1500 for it.
	NetMsgMgr::addRecvMsg(late.front());
	late.pop_front();
	Step(1);
	CHECK(!Says(forge->OpenPage(), "1500"));
	m_network = {};
	for (qov_NetMsg& answer : late) NetMsgMgr::addRecvMsg(std::move(answer));
	Settle();
	CHECK(Says(forge->OpenPage(), "3000"));
}

TEST_CASE_FIXTURE(VeteranComesBack, "come back: a step whose answer was lost is counted, and the next one shows its own price") {
	const engine::Node* page = nullptr;
	int button = 0;
	// The price shown before the step and the one due after it. For the skill, 2000 must give way
	// to 4500, which can only come from the server having counted the step.
	const char *before = "", *after = "";
	SUBCASE("a skill's") {
		button = HeroSkillUpPage::kRaise, before = "2000", after = "4500";
		OpenWindow<HeroLayer>()->SelPageByIndex(HeroLayer::kSkills);
		page = FindWindow<HeroLayer>()->OpenPage();
	}
	SUBCASE("a pet's armour's") {
		button = 107, before = "500", after = "750";
		page = OpenWindow<PetStanceLayer>()->OpenPage<PetArmourPage>();
	}
	SUBCASE("a piece's") {
		button = 203, before = "1500", after = "2000";
		page = ForgeWithDagger(*this, DuanZaoLayer::kStrengthen)->OpenPage();
	}
	REQUIRE(page);
	CHECK(Says(page, before));
	// The request goes through and the server carries out the step, but its answer is dropped, so
	// the page still stands at the old price.
	m_network = [](const qov_NetMsg&) { return false; };
	Tap(page, button);
	Step(1);
	LoseConnection();
	m_network = {};
	LogInAgain();
	CHECK(!Says(page, before));
	CHECK(Says(page, after));
}

TEST_CASE_FIXTURE(ComeBack, "come back: an escort that has ended is gone") {
	const auto* menu = FindWindow<GameMenu>();
	// Set in the client's store alone. The server knows of no escort, so its answers after the
	// login have to clear the state, the follower and the button.
	MyHero().ConvoyState = HeroData::kBeastEscort;
	MsgDealMgr::ShowEscort();
	REQUIRE(menu->FindButton(MenuButton::kAutoEscort));
	const qov_hero* character = GameMap::MyHeroNode();
	LoseConnection();
	LogInAgain();
	// Since the node is kept, nothing on it is reset by building it anew; the end of the escort
	// must be applied to it.
	CHECK(character == GameMap::MyHeroNode()); // he has stayed
	CHECK(!character->IsFollowed());
	CHECK(!menu->FindButton(MenuButton::kAutoEscort));
}

TEST_CASE_FIXTURE(ComeBack, "come back: the hero looks as the server describes him") {
	const qov_hero* character = GameMap::MyHeroNode();
	LoseConnection();
	hero.name = "Renamed";
	// Swaps 0 and 1, so the value differs from the one the client has, whichever that was.
	hero.sex = 1 - hero.sex;
	LogInAgain();
	CHECK(character == GameMap::MyHeroNode());
	CHECK(Says(character, "Renamed"));
	CHECK(GameMap::MyHeroNode()->GetHeroData().sex == hero.sex);
}

TEST_CASE_FIXTURE(ComeBack, "come back: he takes no steps that the server wouldn't count") {
	LoseConnection();
	std::optional<qov_NetMsg> start; // is on its way for long
	// Keeps a copy of the start message and drops only that one; the rest of the login goes on, up
	// to the point where the client waits for it.
	m_network = [&](const qov_NetMsg& message) {
		if (IdOf(message) == Msg::kStartGame) start = message;
		return IdOf(message) != Msg::kStartGame;
	};
	Tap(GameScene::Current()->childByTag(kLostDialog), kOK);
	REQUIRE(Until([&] { return start.has_value(); }));
	Sent();
	const Point place = Place();
	Walk({0, 100});
	Step(1);
	// He is steered in both ways, by a tap on the map and by the rocker, and neither may move him
	// or send a step. The rocker is released again, so it doesn't carry him on once the start has
	// come.
	Game()->RockerCallBack({0, -1});
	Step(1);
	Game()->RockerCallBack({0, 0});
	CHECK(Place() == place);
	CHECK(Sent(Msg::kMove) == "");
	m_network = {};
	NetMsgMgr::addRecvMsg(*start);
	Settle();
	CheckHeWalks();
}
