/*
 * Works the command bar of a running battle by touch and checks the commands 22 that go out.
 * Skills, targets, the automatic switch, the countdown, refusals, lost connections and the guides
 * all meet in one rule: a turn must end in a command, by hand or automatically, and a choice
 * counts once. Sent hands over what has gone out since it was last asked and forgets it, so an
 * empty answer means that nothing new was sent.
 */
#include "control/dialogs/DialogOKCancel.h"
#include "data/Texts.h"
#include "data/stores/CGuide.h"
#include "engine/Director.h"
#include "gameUI/battle/fight/SkillDragDemo.h"
#include "gameUI/main/guide/GuideMgr.h"
#include "shell/link/AskedOnce.h"
#include "tests/gameUI/battle/fight/Fight.h"
#include "tests/support/Reading.h"

using namespace engine;
using Bar = BattleMainMenu;

// The first byte is the command. In those made by hand it is followed by the skill in four bytes,
// lowest first, and the target's slot; here all of that is zero.
static const char* const kAutomatic = "22: 0A 00 00 00 00 00 00 00 00 00 00 00";
static const Round kShortRound{{Body().Byte(3).Byte(4).Byte(0)}};
// The server's report of a choice: byte 6, the fighter's slot, whether it was refused, and the
// skill.
static Body Choice(int slot, int skill, bool isRefused = false) { return Body().Byte(6).Byte(slot).Byte(isRefused).Word(skill).UInt(0); }
static bool IsMarked(int slot, int mark) { return Fight::On(slot)->childByTag(mark); }

TEST_CASE_FIXTURE(Fight, "command bar: a skill and then a target, once a turn") {
	Open();
	Touch(Chest(3));
	Touch(Button(Bar::kSpecialSkill)); // he has none
	Touch(Button(Bar::kHead));
	Step(0.5f);
	CHECK(Tips() == Str(13005));
	CHECK(Bar()->GetSelectTAG() == Bar::kNone);
	// Waits until the tip has gone, so that the next one can be told from it.
	Step(3);

	Tap(Button(Bar::kSingleSkill));
	// The later skill replaces the one tapped before, so the command below carries skill 2 and not
	// 1.
	Touch(Button(Bar::kGroupSkill));
	CHECK(IsMarked(3, BattleUnitNode::kCanSelectMark));
	CHECK(!IsMarked(7, BattleUnitNode::kCanSelectMark));
	// His own fellow is no target for this skill: there is a tip, nothing is sent and the skill
	// stays chosen.
	Touch(Chest(7));
	Step(0.5f);
	CHECK(Tips() == Str(12801));
	CHECK(Sent(22) == "");
	Touch(Chest(4));
	// The turn is used up with the touch before, so this one sends nothing.
	Touch(Chest(3));
	CHECK(Sent(22) == "22: 02 02 00 00 00 04 00 00 00 00 00 00");
	CHECK(IsMarked(4, BattleUnitNode::kSelectedMark));

	Reply(22, Choice(9, 2));
	Step(3);
	Touch(Button(Bar::kSingleSkill));
	Step(0.5f);
	CHECK(Tips() == Str(13001));
	// A played round opens the next turn, and the same touches count again.
	PlayRound(kShortRound);
	Step(0.2f);
	Touch(Button(Bar::kSingleSkill));
	Touch(Chest(3));
	CHECK(Sent(22) == "22: 02 01 00 00 00 03 00 00 00 00 00 00");
}

TEST_CASE_FIXTURE(Fight, "command bar: a dragged skill counts half a second after it is dropped on a fighter") {
	Open();
	Step(2);
	const int children = Battle()->childCount();
	for (bool hits : {false, true}) {
		Press(Button(Bar::kSingleSkill));
		Step(0.1f);
		Drag(Chest(3));
		CHECK(IsMarked(3, BattleUnitNode::kClickMark));
		// The first time the skill is moved on to an empty place before it is let go, and nothing
		// may be sent.
		if (!hits) Drag({480, 520});
		Release();
		Step(0.4f);
		CHECK(Sent(22) == "");
		Step(0.2f);
		CHECK(Sent(22) == (hits ? "22: 02 01 00 00 00 03 00 00 00 00 00 00" : ""));
		// The picture that was dragged must be gone again, whether it hit or not.
		CHECK(Battle()->childCount() == children);
	}
}

TEST_CASE_FIXTURE(Fight, "command bar: after a refusal the player chooses again, or the countdown does") {
	Open();
	for (int target : {3, 4}) {
		Touch(Button(Bar::kSingleSkill));
		Touch(Chest(target));
		CHECK(Sent(22) != "");
		// Refused, so the turn is open again and the next pass can send with another target.
		Reply(22, Choice(9, 0, true));
	}
	Step(0.5f);
	// The tip may go on behind this text, so its beginning is compared.
	CHECK(Tips().find(Str(12800)) == 0);
	Step(11);
	CHECK(Sent(22) == kAutomatic);
}

TEST_CASE_FIXTURE(Fight, "command bar: the time to choose begins when the battle is seen, however long its message has waited") {
	Dress();
	director().pause();
	Reply(21, Opening().Message());
	// 30 seconds pass while the message waits and no frame is drawn. Were they counted, the
	// automatic command would be out long before the 9 seconds below are over.
	Leap(30);
	director().resume();
	Step(9);
	CHECK(Sent(22) == "");
}

TEST_CASE_FIXTURE(Fight, "command bar: a skill cools down") {
	Open({{HeroOn(9, kMe, kFullHp, 100), MonsterOn(3)}});
	PlayRound({{SkillOn(9, 3, {Struck(3, {1})})}});
	std::string closed;
	for (int round = 0; round < 4; ++round) {
		Step(0.2f);
		// An enabled mask item means that the skill is closed. It is closed for three turns after
		// its use and free in the fourth.
		closed += Bar()->GetSkillMaskMenu()->item(Bar::kHead)->isEnabled() ? 'x' : '-';
		PlayRound(kShortRound);
	}
	CHECK(closed == "xxx-");
}

TEST_CASE_FIXTURE(Fight, "command bar: when the countdown runs out the battle goes on by itself; a locked one for that turn only") {
	for (bool isLocked : {false, true}) {
		Opening opening;
		opening.isLocked = isLocked;
		Open(opening);
		CHECK(Bar()->GetAutoModeBtn()->isVisible() != isLocked);
		Step(10);
		Touch(Button(Bar::kSingleSkill));
		Step(0.9f);
		// 10.9 seconds after the opening it is still the player's turn; at 11.5 the automatic
		// command is out, even with a skill already chosen.
		CHECK(Sent(22) == "");
		Step(0.6f);
		Touch(Chest(3)); // too late
		CHECK(Sent(22) == kAutomatic);
		CHECK(Bar()->GetMainNode()->position().y == (isLocked ? 0 : -300));
		PlayRound(kShortRound);
		Step(1);
		// A battle that isn't locked has gone over to automatic and sends again in the next turn;
		// in a locked one the player has his full time once more.
		CHECK(Sent(22) == (isLocked ? "" : kAutomatic));
		CHECK(Bar()->IsMasked() != isLocked);
		Close();
	}
}

TEST_CASE_FIXTURE(Fight, "command bar: the automatic switch rests for a second, and the dead fight automatically") {
	Open();
	for (int tap = 0; tap < 2; ++tap) {
		Tap(Bar()->GetAutoModeBtn());
		// The second tap comes 0.55 seconds after the first and is ignored, so the mode stays on;
		// the third, after 1.1, turns it off.
		Step(0.55f);
		CHECK(BattleLayer::Params().GetAutoMode());
	}
	CHECK(Sent(22) == kAutomatic);
	Tap(Bar()->GetAutoModeBtn());
	CHECK(!BattleLayer::Params().GetAutoMode());

	PlayRound({{AttackOn(3, 9, Blow{5000}.Alone())}});
	// He has switched to fighting by hand, but a fallen hero can't choose, so the command goes out
	// by itself.
	CHECK(Sent(22) == kAutomatic);
	Tap(Bar()->GetAutoModeBtn());
	Step(0.5f);
	CHECK(Tips() == Str(13006));
}

TEST_CASE_FIXTURE(Fight, "command bar: switched to fighting by hand as a turn begins, it leaves the choice to the player") {
	Opening opening;
	opening.isAuto = true;
	Open(opening);
	Tap(Bar()->GetAutoModeBtn());
	Step(3);
	CHECK(Sent(22) == "");
	Touch(Button(Bar::kSingleSkill));
	Touch(Chest(3));
	CHECK(Sent(22) == "22: 02 01 00 00 00 03 00 00 00 00 00 00");
	// Longer than the countdown: once he has chosen, it must not send a second command.
	Step(15);
	CHECK(Sent(22) == "");
	for (const std::string sent : {kAutomatic, "", kAutomatic}) { // the server may have dropped his choice, or that one
		Tap(Bar()->GetAutoModeBtn());
		// A little over the second for which the switch rests, so that the next tap counts.
		Step(1.1f);
		CHECK(Bar()->IsMasked() == (sent != ""));
		CHECK(Sent(22) == sent);
	}
	Tap(Bar()->GetAutoModeBtn());
	Reply(22, Choice(9, 1)); // the server has kept it
	CHECK(Bar()->IsMasked());
}

// A late report belongs to the turn before. It must not use up the new one, so the choice made
// after it has to be sent.
TEST_CASE_FIXTURE(Fight, "command bar: his choice may be reported behind its round, or when the next turn has begun") {
	Open();
	Step(2);
	Touch(Button(Bar::kSingleSkill));
	Touch(Chest(3));
	Reply(22, kShortRound.Message());
	Reply(22, Choice(9, 1));
	REQUIRE(Until([] { return !Battle()->IsPlaying(); }));
	Step(0.2f);
	Sent();
	Touch(Button(Bar::kSingleSkill));
	Touch(Chest(3));
	CHECK(Sent(22) != "");

	PlayRound(kShortRound);
	Step(0.2f);
	Reply(22, Choice(9, 1));
	Touch(Button(Bar::kSingleSkill));
	Touch(Chest(3));
	CHECK(Sent(22) != "");
}

TEST_CASE_FIXTURE(Fight, "command bar: after a repeated login the battle begins anew, or goes on, or has ended") {
	enum Mode {
		kAutomatically,
		kSwitchedToHand, // with the automatic command out
		kByHand // beside a friend
	};
	enum Server {
		kWaits, // for his command
		kPlaysOn,
		kBeginsAnew,
		kBeginsAnewBehindRound,
		kHasEnded
	};
	const auto waitForCommand = [this] {
		// Sent forgets what it has handed over, so a command once seen is remembered here.
		bool isSent = false;
		REQUIRE(Until([&] { return isSent = isSent || Sent(22) != ""; }));
	};
	// 15 combinations of how he fought and what the server does after the login.
	for (const Mode mode : {kAutomatically, kSwitchedToHand, kByHand})
		for (const Server server : {kWaits, kPlaysOn, kBeginsAnew, kBeginsAnewBehindRound, kHasEnded}) {
			CAPTURE(mode);
			CAPTURE(server);
			const bool isAlone = mode != kByHand;
			Opening opening;
			opening.isAuto = isAlone;
			opening.fighters = {HeroOn(9, kMe), MonsterOn(3)};
			if (!isAlone) opening.fighters.push_back(HeroOn(7, 500, 0)); // he has fallen, but his game still sends its command
			Open(opening);
			waitForCommand(); // it gets lost
			if (mode == kSwitchedToHand) Tap(Bar()->GetAutoModeBtn());
			AskedOnce::Add(AskedOnce::kServerTime, 0);
			Battle()->AwaitRestart();
			if (!isAlone) Reply(22, Choice(7, 1)); // a friend's comes before all else
			if (server == kBeginsAnewBehindRound) Reply(22, kShortRound.Message());
			if (server == kBeginsAnew || server == kBeginsAnewBehindRound) {
				Open({{HeroOn(9, kMe), MonsterOn(1)}});
				// The new line-up has its monster at 1, so an empty 3 shows that the old one was
				// replaced.
				CHECK(!On(3));
			}
			if (server == kWaits || server == kHasEnded) {
				waitForCommand();
				// The command has gone out again and is unanswered. The battle may be given up
				// after that, but not yet: alone he waits more than 4.5 seconds, beside a friend
				// more than 29.5.
				Step(isAlone ? 4.5f : 29.5f); // others may still watch the last round, and then choose
				REQUIRE(Battle());
			}
			if (server == kWaits || server == kPlaysOn) PlayRound(kShortRound);
			Step(20);
			CHECK((Battle() != nullptr) == (server != kHasEnded));
			Close();
		}
}

TEST_CASE_FIXTURE(Fight, "command bar: a battle that has ended while the connection was lost ends for who taps on, too") {
	for (const int taps : {2, 60}) { // twice: it's his turn again, by hand
		Open();
		Battle()->AwaitRestart();
		for (int second = 0; second < 60 && Battle(); ++second) {
			// The taps are 1.1 seconds apart, so none is lost to the resting switch. They must not
			// put off the end for good: it has to come within 60 rounds of this loop, about 66
			// seconds.
			if (second < taps) Tap(Bar()->GetAutoModeBtn());
			Step(1.1f);
		}
		CHECK(!Battle());
	}
}

TEST_CASE_FIXTURE(Fight, "command bar: who comes back as a fallen hero, or to a phone that has slept, doesn't hold the battle up") {
	for (bool isLocked : {false, true}) {
		Opening opening{{HeroOn(9, kMe, 0), HeroOn(7), MonsterOn(3)}};
		opening.isLocked = isLocked;
		Open(opening);
		Step(1.1f);
		CHECK(Sent(22) == kAutomatic);
		Close();
	}
	Open();
	Step(2);
	// Ten minutes go by at once, as on a phone that wakes up; the countdown is over by then, and
	// the command follows within about a second.
	Leap(600);
	Step(1.1f);
	CHECK(Sent(22) == kAutomatic);
}

TEST_CASE_FIXTURE(Fight, "command bar: the speed is the player's, unless the server has fixed it") {
	for (int fixed : {0, 3}) {
		Open({{HeroOn(9, kMe, kFullHp, 0, 0, fixed)}});
		Tap(Bar()->GetAutoModeBtn()->parent()->childByTag(Bar::kSpeed));
		Step(0.5f);
		CHECK(BattleLayer::Params().m_speedUpRate == (fixed ? 3 : 2));
		CHECK(Tips() == (fixed ? Str(13002) : ""));
		Close();
	}
}

TEST_CASE_FIXTURE(Fight, "command bar: running away") {
	Open();
	// His fellow at 7 is still standing, so he may not leave; in the battle opened below he is
	// alone.
	Touch(Button(Bar::kRunAway));
	Step(0.5f);
	CHECK(Tips() == Str(28221));
	Close();
	Open({{HeroOn(9, kMe), MonsterOn(3)}});
	Step(2);
	Touch(Button(Bar::kRunAway));
	Tap(FindIn<DialogOKCancel>(Bar()), 101);
	CHECK(Sent(22) == "22: 09 00 00 00 00 00 00 00 00 00 00 00");
	Touch(Button(Bar::kSingleSkill)); // he is refused
	Touch(Chest(3));
	CHECK(Sent(22) == "22: 02 01 00 00 00 03 00 00 00 00 00 00");
	Close();
	MyHero().level = 29;
	Open();
	// At level 29 the menu doesn't have the button at all.
	CHECK(!Bar()->GetSkillMenu()->item(Bar::kRunAway));
}

TEST_CASE_FIXTURE(Fight, "battle guides: they begin with the battle, and the one for the second turn follows") {
	Dress();
	MyHero().level = 5;
	Game()->m_pendingBattleGuide = 35;
	const CGuide& guide = DataMgr::GetInstance()->GetGuide();
	Open();
	CHECK(guide.guideIndex == 35);
	for (int step = 0; step < 2; ++step) { // the skill, then its target
		Step(1.1f);
		Shot("battle_guide_" + std::to_string(step));
		const engine::Rect hole = GuideMgr::GetInstance()->Area();
		Touch({hole.x + hole.width / 2, hole.y + hole.height / 2});
	}
	// The guide for the second turn reports its start once, with message 145; after a further
	// round it is still the current one and must not start again.
	for (bool starts : {true, false}) {
		Sent();
		PlayRound(kShortRound);
		Step(0.2f);
		CHECK(guide.guideIndex == 36);
		CHECK(Sent(145).empty() != starts);
	}
	Step(12);
	CHECK(Game()->m_pendingBattleGuide == -1);
}

TEST_CASE_FIXTURE(Fight, "battle guides: the drag is shown six times, and only then the countdown runs") {
	Dress();
	Game()->m_pendingBattleGuide = 41;
	Open();
	Game()->CreateGuideByIndex(41); // anew, to count its time from here
	Step(0.95f);
	// Holds on to the demo, so that it can still be asked for its children and its parent when the
	// battle has let it go.
	engine::RefPtr<engine::Node> demo;
	for (engine::Node* child : Game()->parent()->children())
		if (dynamic_cast<SkillDragDemo*>(child)) demo = child;
	REQUIRE(demo);
	Step(2);
	Shot("battle_drag_demo");
	CHECK(Bar()->GetSelectTAG() == Bar::kGroupSkill);
	CHECK(IsMarked(3, BattleUnitNode::kClickMark));
	Step(15.5f);
	// About 18.5 seconds in, the last drag is still going on; 1.5 later its pictures and the mark
	// are gone.
	CHECK(demo->childCount() > 0);
	Step(1.5f);
	CHECK(demo->childCount() == 0);
	CHECK(!IsMarked(3, BattleUnitNode::kClickMark));
	Step(9);
	// The countdown begins behind the demo: nothing is sent 9 seconds after it, and the command is
	// out 2 seconds later.
	CHECK(Sent(22) == "");
	Step(2);
	CHECK(Sent(22) == kAutomatic);
	CHECK(!demo->parent());
}
