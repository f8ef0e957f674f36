/*
 * Drives wedding parades from beginning to end and checks that the hero, his speed and the menu
 * are as before once they are over. ParadeTest notes speed and buttons before any parade; Start
 * and TellPlace then play the server's part, and CheckAllIsBack compares. Most parades exist in
 * two kinds with different message numbers, which the helpers choose by id. The hero takes part as
 * leader, as partner or as guest, and what he sees and may send depends on that. The last two
 * cases test the bar alone, without a parade.
 */
#include "control/text/TimerLabel.h"
#include "data/records/Task.h"
#include "gameUI/main/guide/FuncPushMgr.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/talk/PlotChatLayer.h"
#include "gameUI/social/marriage/MarriageMenu.h"
#include "gameUI/social/marriage/MarriageNode.h"
#include "gameUI/social/marriage/Procession.h"
#include "net/social/Marriage.h"
#include "sample/server/Battles.h"
#include "sample/server/World.h"
#include "tests/gameUI/hero/Playing.h"
#include "tests/support/SampleLink.h"
#include "world/characters/qov_hero.h"
#include "world/map/GameMap.h"
#include "world/paths/AutoPathMgr.h"
#include <functional>

using namespace engine;

namespace {

constexpr int kMarriage = 302, kSecondKind = 325;
constexpr int kLeft = 100, kRight = 101;

struct ParadeTest : HeroTest {
	ParadeTest() {
		PlayVeteran();
		m_speed = Hero()->GetSpeed();
		m_buttons = All<MenuItem>(FindWindow<GameMenu>()).size();
	}
	static GameMap* Map() { return FindWindow<GameMap>(); }
	static qov_hero* Hero() { return Map()->GetHeroNode(); }
	static MarriageMenu* Bar() { return FindWindow<MarriageMenu>(); }

	// A stranger comes and stands beside the hero.
	sample::Hero& Neighbour(size_t index) {
		// The record lives in the fixture, so the reference stays valid for a later TellLeaving.
		// Ids are 9001 and 9002, and both stand 40 beside the hero.
		sample::Hero& other = m_strangers[index];
		other.id = 9001 + uint32_t(index);
		other.profession = 1;
		other.server = Play().server;
		other.scene = Play().scene;
		other.x = Play().x + 40;
		other.y = Play().y;
		sample::TellArrival(other);
		Step(4); // characters are made one by one
		return other;
	}
	void Start(int id, int leader, int partner) { Reply(id, (id == kMarriage ? Body().Byte(24).Byte(2) : Body().Byte(1).UInt(1)).UInt(leader).UInt(partner)); }
	// The step of -1 goes out as an unsigned number with all its bits set. The second of waiting
	// comes first so that the parade has begun before its place is told.
	void TellPlace(int id, int x = 0, int y = 0, int step = -1) {
		Step(1);
		Reply(id, Body().Byte(id == kMarriage ? 29 : 7).UInt(x).UInt(y).UInt(step));
		Settle();
	}
	void CheckAllIsBack() {
		Settle();
		Step(1);
		CHECK(All<MarriageNode>().empty());
		CHECK((Hero()->isVisible() && Hero()->GetSpeed() == m_speed && MyHero().marriageId1 == 0));
		CHECK((!Bar() || All<MenuItem>(Bar()).empty()));
		// Half of the first count divides the two states: during a parade fewer buttons than that
		// are left in the menu, afterwards more.
		CHECK(All<MenuItem>(FindWindow<GameMenu>()).size() > m_buttons / 2);
	}
	sample::Hero m_strangers[2];
	int m_speed = 0;
	size_t m_buttons = 0;
};

}

TEST_CASE("procession: its parts, its happiness and its way") {
	using namespace Procession;
	// An unknown type such as 9 gets the 8 parts of type 1. The second kind counts its types from
	// 0, so the same number can mean another size there.
	const struct {
		int type;
		bool isSecondKind;
		size_t parts;
	} cases[] = {{1, false, 8}, {2, false, 10}, {3, false, 14}, {4, false, 14}, {9, false, 8}, {0, true, 8}, {1, true, 14}, {2, true, 10}};
	for (const auto& one : cases) CHECK(PartsOf(one.type, one.isSecondKind).size() == one.parts);
	CHECK((PlaceOf(2, 0) == Point{285, -117} && PlaceOf(13, 4) == Point{170, -20} && DepthOf(2, 3) == 4 && DepthOf(2, 5) == 1));
	// The goals rise from 0 to 5 and from 5 to 15, and 500 is the highest, also for somebody who
	// already has 600.
	CHECK((NextHappiness(0) == 5 && NextHappiness(5) == 15 && NextHappiness(600) == 500));
	const Size town{2048, 1632};
	// A cell is 32 wide and high: 320 and 640 give cell 10, 20, where the way begins. The town has
	// 2048 / 32 = 64 columns, so the 63 in way[8] is the last one.
	const std::vector<Point> way = Waypoints(StartCell({320, 640}, town), town);
	CHECK((way.size() == 12 && way[0] == Point{10, 20} && way[8] == Point{63, 12}));
}

// Has no checks: it passes when the calls and the ten seconds after the removal get by without the
// missing children.
TEST_CASE_FIXTURE(ParadeTest, "procession: a script may take its pictures away") {
	auto* procession = MarriageNode::create(1, false);
	Map()->addChild(procession);
	procession->showLoveValue(5, false);
	procession->removeAllChildren();
	Step();
	procession->showMarriageLoveFlag();
	Step(10);
	procession->removeFromParent();
}

TEST_CASE_FIXTURE(ParadeTest, "parade: a veteran books it, and leads it to its end") {
	MsgDealMgr::QueryMarriageInfo(MarriageOp::kProposal, 1);
	MsgDealMgr::RequestReserverMarrage(MarriageOp::kBook, 2, 10);
	MsgDealMgr::QueryMarriageInfo(MarriageOp::kAskToBegin, 0);
	Settle();
	Confirm();
	Step(2);
	CHECK((!Hero()->isVisible() && Says(TheOnly<MarriageNode>(), "0/5")));
	CHECK(All<MenuItem>(FindWindow<GameMenu>()).size() < m_buttons / 2);
	Tap(Bar(), kRight);
	Step(0.6f);
	Shot("parade");
	// Time is skipped in steps of ten seconds with a short frame after each. The limit of 400
	// keeps a parade that never ends from hanging the test; CheckAllIsBack then reports it.
	for (int i = 0; i < 400 && !All<MarriageNode>().empty(); ++i) {
		Leap(10);
		Step(0.1f);
	}
	CheckAllIsBack();
}

TEST_CASE_FIXTURE(ParadeTest, "parade: the partner takes over from a leader who leaves, where that one was") {
	for (int id : {kMarriage, kSecondKind}) {
		sample::Hero& leader = Neighbour(0);
		Start(id, int(leader.id), MyHero().id);
		TellPlace(id);
		CHECK((All<MarriageNode>().size() == 1 && !Hero()->isVisible()));
		Sent();
		Tap(Bar(), kLeft);
		CHECK(Sent(id) == (id == kMarriage ? "302: 12" : "325: 02"));

		sample::TellLeaving(leader);
		Settle();
		CHECK(All<MarriageNode>().empty());
		Sent();
		// With a step so far beyond the last waypoint the hero, now leading, has nothing left to
		// walk and at once reports the end: hex 19 is 25, the number of the ending message sent
		// back below.
		Reply(id, Body().Byte(id == kMarriage ? 29 : 7).UInt(900).UInt(900).UInt(2000000000)); // beyond the way
		CHECK(Sent(id).find(id == kMarriage ? "302: 19" : "325: 09") != std::string::npos);
		Reply(id, Body().Byte(id == kMarriage ? 25 : 9).Zeros(8));
		CheckAllIsBack();
	}
}

TEST_CASE_FIXTURE(ParadeTest, "parade: a guest's free wish is counted, and a new scene ends it for anybody") {
	const int leader = int(Neighbour(0).id), partner = int(Neighbour(1).id);
	Start(kSecondKind, leader, partner);
	TellPlace(kSecondKind);
	CHECK((All<MarriageNode>().size() == 1 && Hero()->isVisible()));
	Reply(kSecondKind, Body().Byte(13).Byte(1).UInt(0).Word(0).UInt(0).Word(0)); // the couple has used up its own
	Sent();
	Tap(Bar(), kLeft);
	CHECK(Sent(kSecondKind) == "325: 04");
	Reply(kSecondKind, Body().Byte(4).Byte(1));
	// The free wish is used up now, so the next tap opens a question, and the message leaves after
	// Confirm and not before.
	Step(0.5f);
	Tap(Bar(), kLeft);
	CHECK(Sent(kSecondKind) == "");
	Confirm();
	CHECK(Sent(kSecondKind) == "325: 04");
	sample::MoveToScene(Play(), 3);
	CheckAllIsBack();

	// Leader here and partner below; the scenes alternate between 3 and 1, so that each move is a
	// real change.
	Start(kMarriage, MyHero().id, 0);
	sample::MoveToScene(Play(), 1);
	Step(1);
	CheckAllIsBack();

	Start(kMarriage, 9100, MyHero().id); // no car has come yet
	sample::MoveToScene(Play(), 3);
	Step(1);
	CheckAllIsBack();
}

TEST_CASE_FIXTURE(ParadeTest, "parade: as a guest he doesn't wait for what he did at his own") {
	const int leader = int(Neighbour(0).id), partner = int(Neighbour(1).id);
	Start(kMarriage, MyHero().id, partner);
	TellPlace(kMarriage);
	// Starts a wait of 60 seconds on the couple's bar. It must be gone when the same bar later
	// serves him as a guest.
	Reply(kMarriage, Body().Byte(18).Byte(1).UInt(60)); // love
	CHECK(All<TimerLabel>(Bar()).size() == 1);
	Reply(kMarriage, Body().Byte(25).Zeros(8));
	CheckAllIsBack();
	Start(kMarriage, leader, partner);
	TellPlace(kMarriage);
	REQUIRE(Bar()->IsWeddingShown());
	CHECK(All<TimerLabel>(Bar()).empty());
}

TEST_CASE_FIXTURE(ParadeTest, "parade: whatever interrupts its leader, he goes on to the end") {
	const std::pair<const char*, std::function<void()>> kInterruptions[] = {
		{"a cutscene", [this] { Reply(211, Body().Text("7|1|3:600:600|")); }},
		{"a story", [] { OpenWindow<PlotChatLayer>(); }},
		{"a feature that opens", [] { FuncPushMgr::GetInstance()->createPushEffectByIndex(3); }},
		{"the joystick", [] { GameLayer::Current()->RockerCallBack({1, 0}); }},
		{"a quest", [] {
			 TaskTrackData quest = AutoPathMgr::TalkTo(9999, MyHero().sid, 300, 300);
			 Map()->AutoPath(quest, false);
		 }},
		{"a team", [this] {
			 const int leader = int(Neighbour(0).id);
			 // Holds back message 29 and stays in place for the battle that follows, as nothing
			 // resets it inside the loop.
			 m_network = [](const qov_NetMsg& message) { return IdOf(message) != 29; };
			 Reply(30, Body().Byte(2).UInt(leader).UInt(MyHero().id));
		 }},
		{"a battle", [this] {
			 sample::Battle battle{{sample::Monster(1, "Grey wolf", 1)}};
			 battle.isAutomatic = true;
			 REQUIRE(sample::StartBattle(Play(), battle));
		 }},
	};
	for (const auto& one : kInterruptions) {
		CAPTURE(one.first);
		Start(kMarriage, MyHero().id, 0);
		Step(2);
		one.second();
		// Leaves the interruption time to run its course. A story would wait for the player, so
		// its window is removed before the hero must be seen moving again.
		Step(20);
		RemoveWindow<PlotChatLayer>();
		REQUIRE(All<MarriageNode>().size() == 1);
		const Point before = Hero()->position();
		Step(5);
		CHECK(Hero()->position() != before);
		for (int i = 0; i < 400 && !All<MarriageNode>().empty(); ++i) {
			Leap(10);
			Step(0.1f);
		}
		CheckAllIsBack();
	}
}

TEST_CASE_FIXTURE(ParadeTest, "parade: a rider is seen after it, also when his record says so first") {
	const int leader = int(Neighbour(0).id), partner = int(Neighbour(1).id);
	// Searched for at each call, since the messages in between may change the list and the place
	// of the partner in it.
	const auto rider = [&] { return Map()->getNearPlayer()[size_t(Map()->GetNearPlayerIdx(partner))].GetHeroNode(); };
	Start(kMarriage, leader, partner);
	TellPlace(kMarriage);
	CHECK(!rider()->isVisible());
	// A record of zeros says that he isn't riding, while the parade still hides him. The end of
	// the parade must show him all the same.
	Reply(36, Body().UInt(partner).Zeros(200));
	Reply(kMarriage, Body().Byte(25).Zeros(8));
	CHECK(rider()->isVisible());
}

TEST_CASE_FIXTURE(ParadeTest, "parade: who comes back after its end walks again") {
	Start(kMarriage, MyHero().id, 0);
	Settle();
	MyHero().marriageState = MyHero().marriageId1 = 0; // as the login says
	Reply(6, Body().Byte(0));
	CheckAllIsBack();
}

TEST_CASE_FIXTURE(ParadeTest, "parade: who logs in during his own leads it on, also when the list of players leaves him out") {
	Reply(6, Body().Byte(0));
	Start(kMarriage, int(Neighbour(0).id), 0); // his partner has taken the reins meanwhile
	MyHero().marriageState = 1; // as the login says
	MyHero().marriageId1 = MyHero().id;
	Sent();
	Step(2);
	// 1D is 29, the question for the parade's place. He asks because the login names him as
	// leader, although Start named somebody else.
	CHECK(Sent(kMarriage) == "302: 1D");
	TellPlace(kMarriage, 900, 900, 100);
	REQUIRE((All<MarriageNode>().size() == 1 && !Hero()->isVisible()));
	for (int i = 0; i < 400 && !All<MarriageNode>().empty(); ++i) {
		Leap(10);
		Step(0.1f);
	}
	CheckAllIsBack();
}

TEST_CASE_FIXTURE(HeroTest, "parade: a couple's slot without uses stays disabled, whatever its wait does") {
	Game();
	MarriageMenu* bar = OpenWindow<MarriageMenu>();
	bar->setData(true, false);
	const auto sends = [&] {
		Sent();
		Tap(bar, kRight);
		return Sent(kMarriage);
	};
	Reply(kMarriage, Body().Byte(21).Byte(1).Word(1).UInt(2));
	CHECK(sends() == "302: 15");
	// With 1 in this field the slot could be used at once; with 0 it stays disabled, and three
	// seconds of waiting don't bring it back. New data with uses left does.
	Reply(kMarriage, Body().Byte(21).Byte(1).Word(0).UInt(2));
	Step(3);
	CHECK(!All<MenuItem>(bar).at(1)->isEnabled());
	bar->setMarraigeActionData(1, {}, 2, {}, 2);
	CHECK(sends() == "302: 15");
}

TEST_CASE_FIXTURE(HeroTest, "parade: a guest's last free wish isn't followed by one that costs") {
	Game();
	MarriageMenu* bar = OpenWindow<MarriageMenu>();
	bar->setData(false, false);
	bar->setMarraigeActionData(2, {}, 1, {}, 1);
	// Taps twice on purpose: while the first wish is unanswered the second tap must not send
	// another.
	const auto sends = [&] {
		Sent();
		Tap(bar, kLeft);
		Tap(bar, kLeft);
		return Sent(kMarriage);
	};
	CHECK(sends() == "302: 13");
	// A refusal doesn't use the free wish up, so the same message may leave again. After the
	// acceptance the two taps send nothing and open a single question.
	Reply(kMarriage, Body().Byte(19).Byte(0).Text("Not now"));
	Step(0.5f);
	CHECK(sends() == "302: 13");
	Reply(kMarriage, Body().Byte(19).Byte(1));
	Step(0.5f);
	CHECK(sends() == "");
	CHECK(All<DialogOKCancel>().size() == 1);
}
