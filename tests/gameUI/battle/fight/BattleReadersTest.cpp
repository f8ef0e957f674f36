/*
 * Builds message bodies byte by byte, hands them to the battle readers and compares the records
 * that come out. The bodies carry no lengths, so a reader that takes a byte too many or too few
 * would shift all that follows; ReadWhole therefore checks how much is left. RoundOf does the same
 * for a whole round, and Told turns the hits into a short string that the tables can state.
 */
#include "net/battle/BattleReaders.h"
#include "tests/gameUI/battle/fight/Fight.h"

// The reader takes all of the body, and nothing of what follows it.
template <class Read> static auto ReadWhole(Body body, Read read) {
	// The added byte is a marker behind the record: none left means that the reader went too far,
	// more than one that it stopped too early. The body is a copy, so the caller's stays as it is.
	qov_Stream stream = body.Byte(1).Stream();
	auto record = read(stream);
	CHECK(stream.Left() == 1);
	return record;
}

static BattleRound RoundOf(const Round& round) {
	return ReadWhole(round.Message(), [](qov_Stream& body) {
		// Message() puts one byte before the round which isn't the reader's to take.
		body.ReadByte();
		return ReadBattleRound(body);
	});
}

// "30! 40+ miss": countered, a combo, dodged.
static std::string Told(const std::vector<BattleHit>& hits) {
	std::string text;
	for (const BattleHit& hit : hits) text += (text.empty() ? "" : " ") + (hit.landed ? std::to_string(hit.damage) : "miss") + (hit.isCombo ? "+" : "") + (hit.isCountered ? "!" : "");
	return text;
}

TEST_CASE("battle readers: the strike chain") {
	const auto hit = [](int damage) { return Blow{damage}.Answer(); };
	// A miss is a single 0 with no flags behind it, so it ends the chain wherever it stands.
	const Body miss = Body().Byte(0);
	// After a landed hit comes whether it was countered. If so, a 1 brings the answer, while a 3
	// ends the chain. If not, a 2 and a flag tell whether a combo follows. A combo that lands
	// carries the mark itself, as in "10 20+"; one that is dodged leaves it to the hit before, as
	// in "10+ miss".
	const std::pair<Body, const char*> cases[] = {
		{miss, "miss"},
		{hit(10).Byte(0).Byte(0), "10"},
		{hit(10).Byte(1).Byte(3), "10!"},
		{hit(10).Byte(1).Byte(1).Add(miss), "10! miss"},
		{hit(10).Byte(1).Byte(1).Add(hit(20)).Byte(0), "10! 20"},
		{hit(10).Byte(1).Byte(1).Add(hit(20)).Byte(1).Add(hit(30)), "10! 20 30+"},
		{hit(10).Byte(1).Byte(1).Add(hit(20)).Byte(1).Add(miss), "10! 20+ miss"},
		{hit(10).Byte(0).Byte(2).Byte(0), "10"},
		{hit(10).Byte(0).Byte(2).Byte(1).Add(miss), "10+ miss"},
		{hit(10).Byte(0).Byte(2).Byte(1).Add(hit(20)).Byte(0), "10 20+"},
		{hit(10).Byte(0).Byte(2).Byte(1).Add(hit(20)).Byte(1).Add(hit(30)).Byte(1).Add(hit(40)), "10 20+! 30 40+"},
	};
	for (const auto& one : cases)
		CHECK(one.second == ReadWhole(one.first, [](qov_Stream& body) {
			std::vector<BattleHit> hits;
			ReadStrikeChain(body, hits);
			return Told(hits);
		}));
}

TEST_CASE("battle readers: the start") {
	// A fighter of a kind the reader doesn't know. Its bytes must be taken all the same, or the
	// hero behind it would be misread: four are sent and three are kept.
	const Body stranger = Body().Byte(7).Byte(2).UInt(1).UInt(100).Text("?").Byte(1);
	Body body;
	body.UInt(9).Byte(1).Byte(2).Byte(1).Byte(15).Byte(1).Word(300).Word(4);
	body.Add(Counted({BeastOn(2)})).Add(Counted({MonsterOn(3, 5, true, 4), stranger, HeroOn(9, kMe, 640, 35, 2, 3), PetOn(10)})).Text("Title").Byte(2).Word(301).Word(7);
	BattleParams params;
	const BattleLineUp lineUp = ReadWhole(body, [&](qov_Stream& stream) {
		ReadBattleParams(stream, params);
		return ReadLineUp(stream);
	});
	CHECK(!params.GetAutoMode()); // only 1 is on
	// The switch is refused here: the call returns false and the mode stays off.
	CHECK(!params.SetAutoMode(true));
	CHECK(!params.GetAutoMode());
	CHECK(std::tuple(params.m_actionDelay, params.m_selectSeconds, params.m_maxRounds, params.m_startRound) == std::tuple(0.1f, 15, 300, 4));
	REQUIRE(lineUp.fighters.size() == 3);
	const BattleUnitData &monster = lineUp.fighters[0], &hero = lineUp.fighters[1], &pet = lineUp.fighters[2];
	CHECK(std::tuple(monster.m_id, monster.m_hidden, monster.m_quality) == std::tuple(5, true, 4));
	CHECK(std::tuple(hero.m_hp, hero.m_anger, hero.m_speedLimit, hero.m_fixedSpeed, hero.m_appearance) == std::tuple(640, 35, 2, 3, 1));
	CHECK(pet.m_owner == 9);
	CHECK(pet.m_skills == std::vector{2, 0});
	CHECK(lineUp.beasts[0].m_name == "Qilin");
	CHECK(lineUp.bossBuffs == std::vector{301, 7});
}

TEST_CASE("battle readers: every type of action takes its own bytes, and some aren't played") {
	const auto action = [](int type) { return Body().Byte(9).Byte(type); };
	const Body unit = Body().Byte(5).UInt(2).Text("Fox").Byte(3).UInt(90).UInt(80);
	// The list gives no lengths, so even an action that isn't played must take exactly its own
	// bytes for the next one to be found.
	const BattleRound round = RoundOf({
		{
			AttackOn(9, 3, Blow{10}.Alone(), 0, 17),
			SkillOn(9, 2, {Struck(3, {11}), Struck(4, {-12}, 1)}),
			action(3).Byte(7).UInt(50).UInt(5),
			action(4).Byte(0),
			action(5).Byte(0),
			action(5).Byte(1).Add(unit).UInt(100).UInt(0),
			action(6).Byte(1),
			action(7).Byte(1),
			action(8).Word(3).Byte(0).Text("Too strong"),
			action(8).Word(3).Byte(2),
			action(9).Byte(1),
			action(10).Word(58).Byte(3).Byte(0).UInt(15).UInt(30).UInt(0).ULongInt(0).UInt(8),
			action(11).Word(12).Byte(3).Byte(4).ULongInt(1).UInt(0).UInt(0).ULongInt(0),
			action(12).UInt(0),
			action(13),
			action(14).Byte(1).Byte(1).Byte(0).Add(unit).UInt(120).Text("x"),
			action(200),
		},
		{Body().Byte(1).Byte(3), AttackOn(2, 3, Blow{5}.Alone())},
	});
	std::vector<int> types;
	for (const BattleActionData& record : round.actions) types.push_back(record.m_type);
	// 12 of the 17 are kept: one of the two of type 5 is dropped, and so are 7, 12, 13 and 200.
	// The plain attack is recorded as type 11.
	REQUIRE(types == std::vector{11, 2, 3, 4, 5, 6, 8, 8, 9, 10, 11, 14});
	CHECK(Told(round.actions[0].m_hits) == "10");
	CHECK(Told(round.actions[1].m_hits) == "11 -12");
	CHECK(round.actions[6].m_text == "Too strong");
	CHECK(std::tuple(round.actions[9].m_hpGain, round.actions[9].m_hits[0].damage, round.actions[9].m_angerGain) == std::tuple(15, 30, 8));
	// The body names 4 as protector, but this skill brings no hits, and the record has none.
	CHECK(round.actions[10].m_targets[0].protector == 0);
	CHECK(round.actions[11].m_units[0].m_scale == 120);
	// Two are sent in the second list and one of them is kept.
	CHECK(round.beastActions.size() == 1);
}

TEST_CASE("battle readers: a skill in parts gives a record for each, and only the last tells what is left") {
	Body skill;
	// Skill 9 on target 3 with protector 4, in three parts: a hit of 1, a miss and a hit of 3.
	// Behind them stand 40 and 20, the anger left to the attacker and to the target.
	skill.Byte(9).Byte(11).Word(9).Byte(3).Byte(4).ULongInt(1).Byte(3).Add(Blow{1}.Alone()).Byte(0).Add(Blow{3}.Alone()).UInt(40).UInt(20).ULongInt(2);
	std::string told;
	for (const BattleActionData& part : RoundOf({{skill}}).actions) {
		const BattleTarget& target = part.m_targets[0];
		// An anger that isn't known is printed as -1, to tell it from a real 0. The protector
		// belongs to the first part alone.
		told += Format("%d: %s, by %d, anger %d/%d%s; ", part.m_hitIndex, Told(part.m_hits), target.protector, part.m_tailValue, target.anger.value_or(-1), part.IsLastPart() ? ", last" : "");
	}
	CHECK(told == "0: 1, by 4, anger 0/-1; 1: miss, by 0, anger 0/-1; 2: 3, by 0, anger 40/20, last; ");
}

TEST_CASE("battle readers: what stands around the actions") {
	// The kinds share this beginning and differ in what follows, which the calls below append.
	const auto joiner = [](int kind) { return Body().Byte(kind).Byte(kind + 1).UInt(4).UInt(100).Text("New").Byte(9); };
	Body body;
	// One poison of 25, one heal and three empty lists. The heal is sent as -30 and must keep its
	// sign in the record.
	body.Byte(1).Byte(3).UInt(25).ULongInt(4).Byte(1).Byte(9).UInt(-30).ULongInt(0).Word(0).Byte(0).Byte(0);
	// Bit 40 would be lost if the mask passed through 32 bits anywhere.
	body.Byte(1).Byte(9).UInt(60).Byte(1).Byte(3).ULongInt(int64_t(1) << 40);
	// Four are sent; the second, a lone byte 3, takes nothing more and gives no record, so three
	// remain.
	body.Add(Counted({joiner(0).UInt(9).UInt(8).Byte(0).ULongInt(0).Byte(3), Body().Byte(3), joiner(1).Byte(2).Byte(1).Byte(0).UInt(9).UInt(7).UInt(100).UInt(5).ULongInt(0),
		joiner(2).UInt(9).UInt(6).UInt(100).UInt(5).ULongInt(0).Byte(0).Byte(5)}));
	const BattleRound round = ReadWhole(body.Byte(1).Byte(3).Text("Grr"), ReadBattleRound);
	CHECK(round.poisons[0].damage == 25);
	CHECK(round.heals[0].damage == -30);
	CHECK(round.angers[0].anger == 60);
	CHECK(round.buffs[0].mask == uint64_t(1) << 40);
	REQUIRE(round.joiners.size() == 3);
	CHECK(std::tuple(round.joiners[0].m_quality, round.joiners[1].m_hp, round.joiners[2].m_quality) == std::tuple(3, 7, 5));
	CHECK(round.speeches[0].text == "Grr");
}
