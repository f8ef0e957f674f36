/*
 * Checks the tower windows by feeding them server messages of kind 214 and comparing what they
 * show, say and send back. Open and TellFloor bring a window into a known state, and Try turns one
 * tap into a string that can be compared. The first cases write the replies by hand; the two with
 * a veteran play against the sample server, battle included. Sent and Tips hold what has gathered
 * since they were last emptied, so the order of reading matters.
 */
#include "control/dialogs/DialogOKCancel.h"
#include "data/Texts.h"
#include "data/stores/CClimbTower.h"
#include "data/stores/CHero.h"
#include "data/stores/CMainMenu.h"
#include "data/stores/DataMgr.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "gameUI/battle/tower/ClimbTowerBazhuLayer.h"
#include "gameUI/battle/tower/ClimbTowerFirstPassLayer.h"
#include "gameUI/battle/tower/ClimbTowerMonsterLayer.h"
#include "gameUI/main/layer/GameLayer.h"
#include "sample/server/Hero.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Reading.h"
#include "tests/support/Sent.h"

using namespace engine;

namespace {

struct Tower : GameTest {
	static CMainMenu& Menu() { return DataMgr::GetInstance()->GetMainMenu(); }
	static ClimbTowerMonsterLayer* Floor() { return FindWindow<ClimbTowerMonsterLayer>(); }

	// The hero gets level 30 before the window opens. Reading the query here also removes it, so a
	// later Try reports just its own messages.
	void Open() {
		Game();
		MyHero().level = 30;
		OpenWindow<ClimbTowerMonsterLayer>();
		CHECK(Sent(214) == "214: 06");
	}
	// The second byte counts the tries used out of five: 1 leaves 4, and 7 leaves 0 rather than a
	// negative number. Awards get the ids 851, 852 and so on, monsters the names Keeper 0, Keeper
	// 1 and so on.
	void TellFloor(int used, int floor, int awards, int monsters) {
		Body body;
		body.Byte(6).Byte(used).Byte(5).Word(floor).Zeros(13).Byte(awards);
		for (int i = 0; i < awards; ++i) body.Word(851 + i);
		body.Byte(monsters);
		for (int i = 0; i < monsters; ++i) body.Text("Keeper " + std::to_string(i)).UInt(i + 1);
		Reply(214, body);
	}
	// What a tap sends or says; a question is answered with OK.
	template <class... Target> std::string Try(Target... target) {
		Tap(target...);
		if (const Node* question = FindIn<DialogOKCancel>(Game())) Tap(question, 101);
		Step();
		// Message and tip are joined without a separator, and an empty string means that the tap
		// did nothing. A tip is given three seconds to fade, or the next Try would read it again.
		const std::string outcome = Sent(214) + Tips();
		if (!Tips().empty()) Step(3);
		return outcome;
	}
	static std::vector<float> AwardPlaces(const Node* panel) {
		std::vector<float> places;
		for (const Node* award : panel->childByTag(200)->children()) places.push_back(award->position().x);
		return places;
	}
};

}

TEST_CASE_FIXTURE(Tower, "tower: replies without a panel") {
	Game();
	// Three tries used leave 2 at level 30. Level 29 comes second, so it must also put the number
	// back to 0 and clear the flag.
	for (int level : {30, 29}) {
		MyHero().level = level;
		Reply(214, Body().Byte(2).Byte(3).Byte(5));
		CHECK(Menu().towerNum == (level == 30 ? 2 : 0));
		CHECK(Menu().MenuActiveFlags[3] == (level == 30));
	}
	Sent();
	// Five replies with result 1 lead to four new queries: one of them asks for nothing. Result 2
	// carries a text instead, which is shown as a tip and asks for nothing either.
	for (int op : {3, 4, 5, 7, 10}) Reply(214, Body().Byte(op).Byte(1));
	CHECK(Sent(214) == "214: 06; 214: 06; 214: 06; 214: 02");
	Reply(214, Body().Byte(4).Byte(2).Text("No"));
	CHECK(Tips() + Sent(214) == "No");

	const CClimbTower& store = DataMgr::GetInstance()->GetClimbTower();
	// The floor 300 doesn't fit in a byte, so this also proves that it is read as a word. Awards
	// follow as pairs of id and count.
	Reply(214, Body().Byte(9).Word(300).Byte(2).Word(501).Byte(3).Word(502).Byte(4));
	CHECK(std::tie(store.floor, store.awards.at(1).itemId, store.awards.at(1).count) == std::tuple(300, 502, 4));
	// A reply without awards must replace the two stored above, not leave them standing.
	Reply(214, Body().Byte(9).Word(301).Byte(0));
	CHECK(store.isFirstPass);
	CHECK(store.awards.empty());
}

TEST_CASE_FIXTURE(Tower, "tower: a floor is challenged, or the climb begun anew") {
	Open();
	CHECK(Try(Floor(), 102) == Str(19001));
	CHECK(Try(Floor(), 103) == Str(19003));
	TellFloor(7, 12, 1, 2);
	CHECK(Menu().towerNum == 0);
	CHECK(AwardPlaces(Floor()) == std::vector<float>{796});
	CHECK(Try(Floor(), 103) == Str(19004));
	TellFloor(1, 12, 5, 3);
	CHECK(Menu().towerNum == 4);
	// The awards are centred on 796, 82 apart, and no more than three are shown although five were
	// told.
	CHECK(AwardPlaces(Floor()) == std::vector<float>{714, 796, 878});
	for (const char* text : {"12", "4", "5", "Keeper 0", "Keeper 1"}) CHECK(Says(Floor(), text));
	CHECK(Try(Floor(), 103) == "214: 0A");

	CHECK(Try(Point{290, 480}) == Str(19002));
	CHECK(Try(Floor(), 102) == Str(19002));
	// Button 102 was refused a moment ago; once this monster has been challenged, the same button
	// sends the challenge too.
	CHECK(Try(Point{560, 340}) == "214: 03");
	Step(2);
	CHECK(Try(Floor(), 102) == "214: 03");
	Step(2);
	// Two seconds after the last challenge button 104 is still silent; it sends once another 1.1
	// have passed.
	CHECK(Try(Floor(), 104) == "");
	Step(1.1f);
	CHECK(Try(Floor(), 104) == "214: 04");
}

TEST_CASE_FIXTURE(Tower, "tower: a lord's seat is chosen unless it is empty") {
	Open();
	CHECK(Try(Floor(), 101) == "214: 02");
	const Node* lords = FindWindow<ClimbTowerBazhuLayer>();
	CHECK(Try(lords, 105) == "");
	Body body;
	body.Byte(2).Byte(0).Byte(5).Word(0).Byte(7);
	// Seat n stands for floor 10 + n and has n awards, so the number of awards shown tells which
	// seat is selected. Seat 4 has the id 0, which means empty, and then its name and looks must
	// be left out of the message.
	for (int seat = 0; seat < 7; ++seat) {
		body.Word(10 + seat).Byte(seat);
		for (int i = 0; i < seat; ++i) body.Word(851).Byte(1);
		body.UInt(seat == 4 ? 0 : 100 + seat);
		if (seat != 4) body.Text("Lord").Byte(1).Byte(2).Word(1018).Byte(0);
	}
	Reply(214, body);
	CHECK(Menu().towerNum == 0); // only a floor tells the tries, or a message without lords
	CHECK(Says(lords, "Floor 13"));
	CHECK(!Says(lords, "Floor 14"));
	CHECK(Try(Point{560, 380}) == ""); // the floor's monster below is not asked
	CHECK(Try(Point{350, 500}) == "");
	CHECK(Says(lords, Str(19009, 200)));
	// Three awards and the 03 sent next both point to seat 3, the one on floor 13.
	CHECK(AwardPlaces(lords).size() == 3);
	CHECK(Try(lords, 105) == "214: 05 03");
	Reply(214, body); // the mark goes back to the first
	CHECK(Try(lords, 105) == "214: 05 00");
	Tap(lords, 100);
	CHECK(!FindWindow<ClimbTowerBazhuLayer>());
	CHECK(Floor());
}

TEST_CASE_FIXTURE(Tower, "tower: an award that nobody knows leaves its place empty") {
	Open();
	// The unknown id 64000 is the middle one of three: its place at 796 stays free, and its
	// neighbours don't move together.
	Reply(214, Body().Byte(6).Byte(0).Byte(5).Word(12).Zeros(13).Byte(3).Word(851).Word(64000).Word(853).Byte(0));
	CHECK(AwardPlaces(Floor()) == std::vector<float>{714, 878});
	// The same for the first awards: the count 77 of the unknown item must not appear, while the 3
	// of the known one does.
	Reply(214, Body().Byte(9).Word(12).Byte(2).Word(64000).Byte(77).Word(501).Byte(3));
	auto* first = OpenWindow<ClimbTowerFirstPassLayer>();
	first->ShowAwardInfo();
	CHECK((Says(first, "3") && !Says(first, "77")));
}

TEST_CASE_FIXTURE(Tower, "tower: a veteran clears a floor of the sample's, and gets its first awards") {
	PlayVeteran();
	OpenWindow<ClimbTowerMonsterLayer>();
	Settle();
	BattleLayer::Params().SetAutoMode(true);
	Tap(Floor(), 102);
	// At most 1200 leaps of 0.1, so 120 seconds of play; a fight that never ends fails at the
	// REQUIRE instead of hanging.
	for (int step = 0; step < 1200 && !FindWindow<ClimbTowerFirstPassLayer>(); ++step) Leap(0.1f);
	const Node* awards = FindWindow<ClimbTowerFirstPassLayer>();
	REQUIRE(awards);
	CHECK(Says(awards, "1"));
	CHECK(Says(awards, "2"));
	Tap(awards, 102);
	CHECK(!FindWindow<ClimbTowerFirstPassLayer>());
	CHECK(Says(Floor(), "Old bear"));
}

TEST_CASE_FIXTURE(Tower, "tower: a veteran beats a lord of the sample's, and sits in his place") {
	sample::Hero& hero = PlayVeteran();
	OpenWindow<ClimbTowerMonsterLayer>();
	Settle();
	Tap(Floor(), 101);
	Settle();
	const Node* lords = FindWindow<ClimbTowerBazhuLayer>();
	REQUIRE(Says(lords, "Floor 10"));
	CHECK(!Says(lords, hero.name));
	BattleLayer::Params().SetAutoMode(true);
	// Drops the queries made on opening, so that the check after the fight finds just the one new
	// request for the list.
	Sent();
	CHECK(Try(lords, 105) == "214: 05 00");
	Settle();
	REQUIRE(FindWindow<BattleLayer>());
	for (int step = 0; step < 1200 && FindWindow<BattleLayer>(); ++step) Leap(0.1f);
	Settle();
	Shot("tower_new_lord");
	CHECK(Says(lords, hero.name));
	CHECK(Sent(214) == "214: 02");
	// The request still goes out with the hero himself in the seat, and the server's refusal
	// follows it as a tip.
	CHECK(Try(lords, 105) == "214: 05 00There is nobody to fight.");
}
