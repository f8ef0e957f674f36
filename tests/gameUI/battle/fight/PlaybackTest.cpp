/*
 * Checks how the battle screen plays what a server tells, with messages written by hand and
 * results known in advance. The playback cases open a battle, send rounds and compare HP, anger,
 * buffs and places, some after the playback and some at chosen moments on the way. Other cases
 * call skills and fighters directly or look at the field and its stars. Time passes only through
 * Step, Until and the helpers built on them, so the seconds in the checks hang on the lengths of
 * the animations.
 */
#include "gameUI/battle/fight/RoundDisplay.h"
#include "gameUI/battle/fighters/BattleSkillAni.h"
#include "gameUI/battle/fighters/SkillName.h"
#include "sample/pictures/Pictures.h"
#include "tests/gameUI/battle/fight/Fight.h"

using namespace engine;

// Those who aren't as they began: "3: 970 a20 b2" has 970 HP, 20 anger and the buff mask 2.
static std::string Changed() {
	// The slots are those of the default Opening in rising order, and the expected texts follow
	// it. Somebody missing reads as dead, like a fallen fighter. Full HP alone is left out, but
	// with anger it stays: an attacker gives "9: 1000 a40".
	std::string text;
	for (int slot : {1, 3, 4, 7, 9}) {
		const BattleUnitNode* fighter = Fight::On(slot);
		std::string state = fighter && fighter->IsAlive() ? std::to_string(Fight::Hp(slot)) : "dead";
		if (state != "dead" && fighter->getBattleUnitData().m_anger) state += " a" + std::to_string(fighter->getBattleUnitData().m_anger);
		if (state != "dead" && fighter->BuffMask()) state += " b" + std::to_string(fighter->BuffMask());
		if (state != "1000") text += (text.empty() ? "" : ", ") + std::to_string(slot) + ": " + state;
	}
	return text;
}

// The places must be exactly equal: a caster has to be put back on his home, not merely near it.
static bool IsAtRest(const BattleUnitNode* fighter) { return fighter->position() == fighter->HomePos() && fighter->GetUnitModel()->isVisible() && fighter->childByTag(BattleUnitNode::kName)->isVisible(); }

// A protector takes the first blow, but the counter still comes from the target. In the row where
// 3 protects 1 and is countered, 3 loses 30 and has 970, 1 loses the 2 that 9 reflects and has
// 998, and 9 loses 1 + 5 + 6 and has 988.
TEST_CASE_FIXTURE(Fight, "playback: after a record the fighters are what it has told") {
	// The two ones announce a counter. The rest holds its answer and then a 1 with a second
	// counter, or a closing 0.
	const auto counter = [](Blow first, const Body& rest) { return first.Answer().Byte(1).Byte(1).Add(rest); };
	// Begins a record of slot 9. The second byte is the type, and the fields that must follow
	// depend on it.
	const auto act = [](int type) { return Body().Byte(9).Byte(type); };
	// Records in a row build on each other. Before the one of type 10, slot 9 has 900 HP and 20
	// anger; it gains 15 HP and pays 5 anger, hence 915 and a15, while 3 loses 30. The item of
	// type 3 lifts 7 from 900 to 960 HP and from 20 to 25 anger. Healing stops at full HP: 900 and
	// 500 more make 1000.
	const std::pair<std::vector<Body>, const char*> cases[] = {
		{{AttackOn(9, 1, Blow{30}.Alone())}, "1: 970 a20 b2, 9: 1000 a40"},
		{{AttackOn(9, 0, Blow{30}.Alone())}, "1: 970 a20 b2, 9: 1000 a40"}, // no target counts as the first
		{{AttackOn(9, 1, Body().Byte(0))}, "1: 1000 a20 b2, 9: 1000 a40"}, // dodged
		{{AttackOn(9, 1, Blow{30}.Alone(), 3)}, "1: 1000 a20 b2, 3: 970 b1, 9: 1000 a40"}, // protected
		{{AttackOn(9, 1, Blow{30}.Answer().Byte(0).Byte(2).Byte(1).Add(Blow{40}.Answer()).Byte(0), 3)}, "1: 960 a20 b2, 3: 970 b1, 9: 1000 a40"},
		{{AttackOn(9, 1, Blow{30, 0, 7}.Alone())}, "1: 970 a20 b2, 9: 993 a40"}, // reflected
		{{AttackOn(9, 1, counter({30}, Blow{5}.Answer().Byte(1).Add(Blow{6}.Answer())))}, "1: 970 a20 b2, 9: 989 a40"},
		{{AttackOn(9, 1, counter({30, 0, 1}, Blow{5, 0, 2}.Answer().Byte(1).Add(Blow{6}.Answer())), 3)}, "1: 998 a20 b2, 3: 970 b1, 9: 988 a40"},
		{{AttackOn(9, 1, counter({30}, Blow{2000}.Answer().Byte(0)))}, "1: 970 a20 b2, 9: dead"},
		{{AttackOn(9, 3, Blow{999}.Alone())}, "3: dead, 9: 1000 a40"}, // the last point doesn't count
		{{AttackOn(9, 3, Blow{5000, 500}.Alone())}, "3: 500 b2, 9: 1000 a40"},
		{{AttackOn(9, 1, Blow{30}.Answer().Byte(0).Byte(2).Byte(1).Add(Blow{40}.Answer()).Byte(0), 0, 4)}, "1: 930 a20 b2, 9: 1000 a40"},
		{{AttackOn(9, 1, Blow{30}.Alone(), 0, 60)}, ""}, // only shown
		{{AttackOn(2, 1, Blow{30}.Alone()), AttackOn(111, 1, Blow{30}.Alone()), AttackOn(3, 111, Blow{30}.Alone()), act(6).Byte(1)}, ""},
		{{SkillOn(9, 2, {Struck(5, {1}), Struck(3, {2}, 4), Struck(1, {3, 0, 4})})}, "1: 997 a20 b2, 3: 1000 b2, 4: 998 b1, 9: 996 a40"},
		{{SkillOn(7, 4, {Struck(1, {5000})}), SkillOn(9, 4, {Struck(1, {1}), Struck(3, {2})})}, "1: dead, 3: 998 b2, 7: 1000 a40, 9: 1000 a40"},
		{{SkillOn(3, 61, {Struck(9, {100})}), SkillOn(7, 68, {Struck(9, {-500})})}, "7: 1000 a40, 9: 1000 a20 b2"},
		{{SkillOn(3, 10, {Struck(9, {100})}), act(10).Word(58).Byte(3).Byte(0).UInt(15).UInt(30).UInt(0).ULongInt(4).UInt(5)}, "3: 970 b4, 9: 915 a15 b2"},
		{{SkillOn(3, 10, {Struck(7, {100})}), act(3).Byte(7).UInt(60).UInt(5)}, "7: 960 a25 b2"},
		{{act(8).Word(3).Byte(1), act(8).Word(4).Byte(0).Text("No"), act(4).Byte(1), act(9).Byte(0)}, "3: dead"},
		{{Body().Byte(3).Byte(14).Byte(1).Byte(1).Byte(0).Byte(3).UInt(2).Text("Fox").Byte(3).UInt(90).UInt(80).UInt(100).Text("")}, "3: 80"}, // in its caller's place
	};
	for (const auto& one : cases) {
		CAPTURE(&one - cases);
		// Each row needs a new battle, as Changed compares with the opening state and not with the
		// row before.
		Open();
		PlayRound({one.first});
		CHECK(Changed() == one.second);
		Close();
	}
}

TEST_CASE_FIXTURE(Fight, "playback: every movement hits, whoever is missing, and its caster comes back") {
	for (bool hasPictures : {true, false}) {
		// Called here so that the pictures can go before the battle opens; Open then finds
		// m_isDressed set and only sends its message.
		Dress();
		if (!hasPictures) SamplePictures::Remove();
		// Slot 1 holds a hero without HP and slot 5 nobody, so two of the three targets that 9
		// gets below are missing.
		Open({{HeroOn(9, kMe), MonsterOn(3, hasPictures ? 1 : 999), MonsterOn(4, 999), MonsterOn(10, 999), HeroOn(1, 500, 0)}});
		// The step runs before the count, which then serves as the measure for the one after all
		// the skills.
		const int children = (Step(2), Battle()->childCount());
		for (int skill : kSkills) {
			CAPTURE(skill);
			// A round costs three points: 3 loses one to 9, and 9 and 10 lose one each to 3. The
			// dead hero on 1 isn't counted, and the skill of 4 has no targets. With 25 skills each
			// of the three still has 975 HP.
			const int before = Hp(3) + Hp(9) + Hp(10);
			PlayRound({{SkillOn(9, skill, {Struck(5, {1}), Struck(1, {1}), Struck(3, {1})}), SkillOn(3, skill, {Struck(9, {1}), Struck(10, {1})}), SkillOn(4, skill, {})}}, 0.1f);
			CHECK(before - (Hp(3) + Hp(9) + Hp(10)) == 3);
			for (int slot : {3, 4, 9}) CHECK(IsAtRest(On(slot)));
		}
		Step(4);
		CHECK(Battle()->childCount() == children); // no copy, effect or number stays
		Close();
	}
}

TEST_CASE_FIXTURE(Fight, "playback: beasts act first; then some join, then they speak, and then comes the next turn") {
	Open({{HeroOn(9, kMe), HeroOn(7), MonsterOn(3), MonsterOn(4)}, {BeastOn(2)}});
	// In beastActions the actor 2 is the beast on 2, not a fighter; there is none on that slot.
	Round round{{AttackOn(9, 3, Blow{10}.Alone())}, {AttackOn(2, 4, Blow{20}.Alone())}};
	round.poisons = {Body().Byte(7).UInt(5).ULongInt(1 << 15)};
	// The bear joins on slot 3, where a wolf already stands, and has to replace it. A joiner's
	// entry is one byte shorter than MonsterOn's.
	round.joiners = {Body().Byte(0).Byte(3).UInt(4).UInt(100).Text("Old bear").Byte(9).UInt(70).UInt(60).Byte(0).ULongInt(0).Byte(0)};
	round.speeches = {Body().Byte(5).Text("Nobody"), Body().Byte(3).Text("Who has woken me from my winter's sleep?")};
	// More than anger can be: 100 is what must remain of it.
	round.angers = {Body().Byte(9).UInt(500)};
	round.buffs = {Body().Byte(7).ULongInt(0)};
	Reply(22, round.Message());
	// Poison is dealt on arrival, before any time passes: 1000 - 5 = 995.
	CHECK(Hp(7) == 995);
	REQUIRE(Until([] { return Hp(4) == 980; }));
	CHECK(Hp(3) == 1000);
	CHECK(!Battle()->childByTag(503)->isVisible());

	// 60 is the bear's life, so this waits for its coming. It is then still at the start of its
	// way in, but already answers to the tag of its slot.
	REQUIRE(Until([] { return Hp(3) == 60; }));
	CHECK(On(3)->position() == On(3)->HomePos() + Point{-285, 200});
	CHECK(Battle()->childByTag(3) == On(3));
	Step(3.2f);
	Shot("battle_speech");
	CHECK(IsAtRest(On(3)));
	CHECK(Battle()->Round() == 1);
	// Angers and buffs wait for the next turn. Until the round number rises, 7 keeps the bit 1 <<
	// 15 from its poison.
	CHECK(On(7)->BuffMask() != 0);
	Step(1.7f);
	CHECK(Battle()->Round() == 2);
	CHECK(On(7)->BuffMask() == 0);
	CHECK(On(9)->getBattleUnitData().m_anger == 100);

	Reply(22, Round().Message());
	Step(3);
	CHECK(Battle()->Round() == 2); // a round without actions leads nowhere
}

TEST_CASE_FIXTURE(Fight, "playback: when the next round comes early, what is left of the last is dealt at once") {
	Body inParts;
	// Type 11 carries several blows on one target, here of 1, 10 and 10, and closes with two
	// angers and a buff mask.
	inParts.Byte(9).Byte(11).Word(9).Byte(3).Byte(0).ULongInt(0).Byte(3).Add(Blow{1}.Alone()).Add(Blow{10}.Alone()).Add(Blow{10}.Alone()).UInt(0).UInt(0).ULongInt(0);
	for (float later : {0.f, 0.9f}) { // in the first part, and between it and the second
		Open();
		Reply(22, Round{{inParts}}.Message());
		REQUIRE(Until([] { return Hp(3) == 999; }));
		Step(later);
		CHECK(!IsAtRest(On(9)));
		const Round next{{AttackOn(7, 3, Blow{100}.Alone())}};
		Reply(22, next.Message());
		// Both parts still due are dealt within Reply: 999 - 10 - 10 = 979. The new round's blow
		// of 100 is then played at its normal pace and leaves 879.
		CHECK(Hp(3) == 979);
		CHECK(IsAtRest(On(9)));
		CHECK(Battle()->Round() == 2);
		REQUIRE(Until([] { return !Battle()->IsPlaying(); }));
		CHECK(Hp(3) == 879);
		Close();
	}
}

TEST_CASE_FIXTURE(Fight, "playback: what was said in rounds that came in a bunch doesn't hold up the player's turn") {
	Open();
	Round round{{Body().Byte(3).Byte(4).Byte(0)}};
	round.speeches = {Body().Byte(3).Text("Who has woken me?")};
	// No time passes between the eight messages. All must be over in six seconds, though a single
	// round with a joiner and a speech lasts more than three in the case with the beasts.
	for (int left = 8; left > 0; --left) Reply(22, round.Message());
	Step(6);
	// The doubled brackets are needed because doctest can't take apart an expression with &&.
	CHECK((!Battle()->IsPlaying() && Bar()->IsTurn()));
}

TEST_CASE_FIXTURE(Fight, "playback: a choice of the next turn waits for it, and an anger skill that never comes stops burning") {
	// Slot 7 has chosen; the 0 behind the slot means that the choice isn't refused, and the last
	// number is his anger.
	const Body choice = Body().Byte(6).Byte(7).Byte(0).Word(3).UInt(100);
	const auto isBurning = [] { return On(7)->childByTag(BattleUnitNode::kAngerBurning) != nullptr; };
	const auto isPreparing = [] { return On(7)->childByTag(BattleUnitNode::kPreparingHint) != nullptr; };
	const Round round{{Body().Byte(9).Byte(4).Byte(0)}};
	Open();
	Reply(22, choice);
	CHECK((isBurning() && !isPreparing()));
	Reply(22, round.Message());
	// This one arrives while the round is still to be played. It may not show when the playback
	// ends, only once the next turn has begun.
	Reply(22, choice); // he is faster than this game
	REQUIRE(Until([] { return !Battle()->IsPlaying(); }));
	CHECK((!isBurning() && !isPreparing()));
	Step(0.2f);
	CHECK((isBurning() && !isPreparing()));
	// Neither a skill of 7 nor a new choice comes with this round, so the burning has to end and
	// the hint of preparing to return.
	PlayRound(round);
	Step(0.2f);
	CHECK((!isBurning() && isPreparing()));
}

TEST_CASE_FIXTURE(Fight, "playback: it waits for the entrance shows, and so does the end") {
	// 13, 0 and 111 aren't slots of the field. 111 is also the tag of the main menu, so a fighter
	// placed there would be found instead of it.
	const Opening opening{{HeroOn(9, kMe), MonsterOn(3, 1, true), MonsterOn(4, 1, true), MonsterOn(13), MonsterOn(0), MonsterOn(111)}};
	Open(opening);
	CHECK(Battle()->childByTag(111) == Bar());
	CHECK(!On(3)->childByTag(BattleUnitNode::kHpFrame)->isVisible());
	Reply(22, Round{{AttackOn(9, 3, Blow{10}.Alone())}}.Message());
	// Round and end both arrive during the entrances. After 1.4 seconds 9 hasn't moved yet; the
	// blow must still be dealt, 1000 - 10 = 990, before the battle stops being active.
	Reply(23);
	Step(1.4f);
	CHECK(IsAtRest(On(9)));
	REQUIRE(Until([] { return !Battle()->IsActive(); }));
	CHECK(Hp(3) == 990);
	Close();

	Open(opening);
	// Without a round the end still waits: the battle is active after 1.4 seconds and gone after
	// 2.7.
	Reply(23);
	Step(1.4f);
	CHECK(Battle()->IsActive());
	Step(1.3f);
	CHECK(!Battle());
}

TEST_CASE_FIXTURE(Fight, "skills: they begin and hit when their names and pictures say") {
	Open();
	BattleLayer::Params().m_speedUpRate = 2;
	// The call returns its duration in seconds, here about 1.28.
	CHECK(ShowSkillName(*On(9), 35, false) == doctest::Approx(2.3 / 1.8));
	Step(1);
	Shot("battle_big_skill");
	// Launch returns the seconds until the blow is due: a number of steps times their length, and
	// for a flight the way as well, so skill 1 takes 0.3 + 2 * 0.07 = 0.44. Skill 999 has nothing
	// to wait for and gives 0.
	const struct {
		int skill;
		BattleSkillAni::Kind kind;
		float seconds;
	} cases[] = {
		{4, BattleSkillAni::kHit, 2 * 0.06f}, // its step 1
		{8, BattleSkillAni::kStart, 4 * 0.07f}, // a start has the damage step
		{1, BattleSkillAni::kFlight, 0.3f + 2 * 0.07f},
		{75, BattleSkillAni::kHit, 3 * 0.08f}, // no parameters, and the pictures of another
		{999, BattleSkillAni::kHit, 0},
	};
	for (const auto& one : cases) CHECK(BattleSkillAni::Launch(Battle(), one.skill, {700, 200}, {200, 300}, one.kind) == doctest::Approx(one.seconds));
}

TEST_CASE_FIXTURE(Fight, "skills: each part of one comes from the next corner") {
	Body inParts = Body().Byte(9).Byte(11).Word(9).Byte(3).Byte(0).ULongInt(0).Byte(5);
	for (int part = 0; part < 5; ++part) inParts.Add(Blow{1}.Alone());
	Open();
	// The 16 zeros close the record: two angers of four bytes and a buff mask of eight.
	Reply(22, Round{{inParts.Zeros(16)}}.Message());
	int hp = kFullHp;
	// There are four corners, so the fifth part is back at the first. The place is read in the
	// frame in which the HP drops, because he moves on afterwards.
	for (const Point& corner : {Point{180, -75}, Point{180, 75}, Point{-180, -75}, Point{-180, 75}, Point{180, -75}}) {
		REQUIRE(Until([&] { return Hp(3) < hp; }));
		hp = Hp(3);
		CHECK(On(9)->position() == On(3)->HomePos() + corner);
	}
}

TEST_CASE_FIXTURE(Fight, "fighters: numbers wait for each other, and a revival has its own") {
	// Finds the numbers by their z and joins their texts: two at the same time would read
	// ":700:400" and fail the check.
	const auto numbers = [] {
		std::string shown;
		for (Node* child : Battle()->children())
			if (const auto* number = dynamic_cast<DigitLabel*>(child); number && number->z() == 1001) shown += number->text();
		return shown;
	};
	Open();
	BattleLayer::Params().m_speedUpRate = 0;
	On(3)->TakeDamage(700);
	// This hit meets 300 HP, so it kills and then revives with 500. Three numbers are due, and
	// each is looked at in the middle of its second.
	On(3)->TakeDamage(400, 500);
	for (const char* shown : {":700", ":400", ":500", ""}) {
		Step(0.5f);
		CHECK(numbers() == shown);
		Step(0.5f);
	}
	// The full bar is 60 wide, so 500 of 1000 HP fill 30.
	CHECK(On(3)->childByTag(BattleUnitNode::kHpFill)->size().width == 30);
}

TEST_CASE_FIXTURE(Fight, "fighters: buffs come and go with their bits") {
	Open();
	BattleUnitNode* fighter = On(3);
	const int plain = fighter->childCount();
	// A mask replaces the one before it: the third drops bit 0, keeps bit 4 and adds bit 21. Bits
	// 7, 8 and 12 add no node.
	const std::pair<uint64_t, int> cases[] = {{1 << 7 | 1 << 8 | 1 << 12, 0}, {1 | 1 << 4, 2}, {1 << 4 | 1 << 21, 2}, {1 << 29, 2}, {0, 0}}; // 29 has a hint
	for (const auto& one : cases) {
		fighter->AssignBuff(one.first);
		CHECK(fighter->childCount() - plain == one.second);
		// Bit 21 makes the model translucent; the next mask lacks it, so the full 255 must return.
		CHECK(fighter->GetUnitModel()->opacity() == (one.first >> 21 & 1 ? 100 : 255));
		Step(1.2f);
	}
}

TEST_CASE_FIXTURE(Fight, "field: the player's side is always the right one") {
	// His slot is 9 or, flipped, 3, and yet he must stand on the same spot. Slot 2 and beast 1
	// change sides instead: left while he is on 9, right while he is on 3.
	for (bool isFlipped : {false, true}) {
		Open(FullField(isFlipped));
		Step(0.3f);
		if (!isFlipped) Shot("battle_opening");
		Step(1.5f);
		Shot(isFlipped ? "battle_full_flipped" : "battle_full");
		CHECK(Battle()->OwnHero()->position() == Point{755, 220});
		CHECK(Battle()->OwnHero()->z() == 3);
		CHECK(On(2)->IsLeftSide() != isFlipped);
		CHECK(Battle()->HolyBeast(1)->IsLeftSide() != isFlipped);
		CHECK(Battle()->HolyBeast(1)->z() == (isFlipped ? 4 : 0));
		Close();
	}
}

TEST_CASE_FIXTURE(Fight, "field: stars are lost round by round") {
	Opening opening;
	opening.type = 67;
	opening.startRound = 5;
	Open(opening);
	// The number before the colon is the round, starting one above startRound; the one behind it
	// is the last round before the next star goes. A * is a star at rest, a w one with a running
	// action, a - a grey one. So in round 8 of 8 two stars are in motion, and in round 9 one is
	// left.
	for (const char* expected : {"06:06 www", "07:08 **-", "08:08 ww-", "09:30 *--"}) {
		std::string shown = Battle()->childByTag<DigitLabel>(RoundDisplay::kNumber)->text() + ' ';
		for (int star = 0; star < 3; ++star) {
			const auto* sprite = Battle()->childByTag<Sprite>(RoundDisplay::kStars + star);
			shown += sprite->frame() == findPicture("BattleUI/BattleStar_gray.qelp") ? '-' : "*w"[sprite->actionCount() > 0];
		}
		CHECK(shown == expected);
		// An action that changes nobody is enough here, as a round needs one to raise the number.
		PlayRound({{Body().Byte(9).Byte(4).Byte(0)}});
	}
	Shot("battle_stars");
}
