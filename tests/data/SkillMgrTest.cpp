/*
 * Pins the skill manager to tables of ids, levels and expected numbers, and to the messages it
 * sends. The first test follows one description from the query through the reply handler into the
 * skill's record. The others feed known and unknown ids to the formulas for cost, level and fight
 * power, and the last one asks through Lua. They share the one manager that GetInstance returns,
 * so the first test empties the description before it asks for it.
 */
#include "data/SkillMgr.h"
#include "data/records/Skill.h"
#include "engine/script/Script.h"
#include "net/Replies.h"
#include "tests/data/RulesTest.h"
#include "tests/support/Body.h"
#include "tests/support/Sent.h"

static const SkillMgr& Skills() { return *SkillMgr::GetInstance(); }

TEST_CASE_FIXTURE(RulesTest, "skills: a description is asked from the server once") {
	const int kIceLance = 2, kUnknown = 999;
	Skills().SetSkillDescBySkillId(kIceLance, "");
	// Five calls leave one message: 999, 0 and -1 send nothing, and the second query for skill 2
	// finds the first still unanswered. The id goes out as a word with its low byte first, hence
	// 02 00.
	for (int id : {kIceLance, kUnknown, 0, -1, kIceLance}) Skills().QuerySkillDescBySkillId(id);
	CHECK(Sent() == "68: 02 00");
	Skills().SetSkillDescBySkillId(kIceLance, ""); // an answer, though it says nothing
	// The empty answer ended the wait but left no text, so the skill is asked for again. Sent()
	// hands out what came since its last call, otherwise two messages would show here.
	Skills().QuerySkillDescBySkillId(kIceLance);
	CHECK(Sent() == "68: 02 00");
	// The reply for the unknown skill comes first: the handler has to get past it, and the next
	// reply must still reach skill 2.
	for (int id : {kUnknown, kIceLance}) {
		const Body reply = Body().Word(id).Text("Cold");
		qov_Stream body = reply.Stream();
		Replies::Find(68)(body);
	}
	CHECK(Skills().getSkillById(kIceLance)->desc == "Cold");
	Skills().QuerySkillDescBySkillId(kIceLance);
	CHECK(Sent() == "");
}

TEST_CASE_FIXTURE(RulesTest, "skills: costs and targets, as their records and as the battle have them") {
	const int kOwn = 77; // what the record had
	// A useUp of 77 means that UpdateSkill left the record's cost alone. Record and battle may
	// differ: skill 3 costs 30 in one and 100 in the other. Skill 52 goes from 2 targets at level
	// 17 to 3 at level 40.
	const struct {
		int id, level, useUp, target, mana, targets;
	} cases[] = {
		{1, 1, kOwn, 2, 0, 2}, {2, 1, kOwn, 5, 0, 4}, {3, 1, 30, 6, 100, 6}, {12, 1, kOwn, 2, 0, 0}, {16, 1, 16, 1, 16, 1}, {18, 1, 19, 4, 19, 0}, {21, 1, 19, 4, 19, 2}, {30, 1, -1, 0, -1, 0}, //
		{52, 17, 16, 3, 16, 2}, {52, 40, 16, 5, 16, 3}, {56, 200, 16, 5, 16, 5}, {58, 1, 25, 1, 25, 1}, {62, 1, 30, 1, 30, 0}, {103, 8, 20, 1, 20, 1}, {105, 99, 23, 3, 23, 3}, {999, 1, -1, 0, -1, 0}, //
	};
	for (const auto& one : cases) {
		CAPTURE(one.id);
		SkillDetail skill;
		skill.id = one.id;
		skill.level = one.level;
		skill.useUp = kOwn;
		Skills().UpdateSkill(skill);
		CHECK(skill.useUp == one.useUp);
		CHECK(skill.target == one.target);
		int mana = 0, targets = 0;
		Skills().GetSkillManaAndTarNum(one.id, one.level, mana, targets);
		CHECK(mana == one.mana);
		CHECK(targets == one.targets);
	}
	SkillDetail unlearnt;
	unlearnt.id = 3;
	Skills().UpdateSkill(unlearnt);
	CHECK(unlearnt.target == 0);
	int mana = 5, targets = 6;
	Skills().GetSkillManaAndTarNum(3, -1, mana, targets);
	CHECK(mana == 5);
}

TEST_CASE_FIXTURE(RulesTest, "skills: what the next level takes") {
	// The second cost is a third of the first, rounded down: 148444 / 3 gives 49481. Skill 9
	// expects -1, which is what the outputs start with.
	const struct {
		int id, level, cost, second, heroLevel;
	} cases[] = {{1, 1, 18, 6, 2}, {24, 3, 56700, 18900, 90}, {58, 10, 148444, 49481, 94}, {9, 1, -1, -1, -1}};
	for (const auto& one : cases) {
		CAPTURE(one.id);
		int cost = -1, second = -1, heroLevel = -1;
		Skills().GetSkillNextLevelConsume(one.id, one.level, cost, second, heroLevel);
		CHECK(cost == one.cost);
		CHECK(second == one.second);
		CHECK(heroLevel == one.heroLevel);
	}
	CHECK(Skills().GetRealSkillLevel(25, 4) == 29);
	CHECK(Skills().GetRealSkillLevel(9, 4) == 8);
	CHECK(Skills().SkillUpNeedHeroLevel(2, 3) == 21);
	CHECK(Skills().SkillUpNeedHeroLevel(999, 3) == 0);
	for (auto [id, tier] : {std::pair(4, 4), {5, 1}, {50, 2}, {53, 3}, {100, 2}, {104, 4}}) CHECK(Skills().GetSkillJie(id) == tier);
}

TEST_CASE("skills: their fight power") {
	// The last row must stop at the largest int instead of wrapping round.
	const int cases[][3] = {{1, 3, 450}, {1, 0, 0}, {10, 1, 46}, {12, 5, 165}, {26, 20, 2517}, {59, 2, 240}, {68, 2, 345}, {102, 1, 698}, {151, 2, 270}, {153, 1, 162}, {156, 1, 180}, {167, 1, 198}, //
		{177, 2, 360}, {178, 2, 990}, {179, 1, 1500}, {229, 1, 900}, {230, 2, 1620}, {231, 1, 300}, {232, 1, 300}, {234, 2, 360}, {235, 1, 0}, {10, 255, 2147483647}};
	for (const auto& one : cases) {
		const auto& [id, level, power] = one;
		CAPTURE(one[0]);
		CHECK(Skills().GetSkillPowerByIdAndLv(id, level) == power);
	}
}

TEST_CASE_FIXTURE(RulesTest, "skills: what scripts get") {
	engine::ScriptEngine::replace();
	engine::ScriptEngine& scripts = *engine::ScriptEngine::current();
	// Lua gets the C++ output parameters as extra results, so the zeros passed in are mere
	// placeholders. Skill info that doesn't exist comes as nil, yet its count is still 7.
	CHECK(scripts.runText("local skills = SkillMgr:getInstance()\n"
						  "local mana, targets = skills:GetSkillManaAndTarNum(52, 17, 0, 0)\n"
						  "local slots, count = skills:GetSkillInfo(5, 0)\n"
						  "local none, seven = skills:GetSkillInfo(3, 0)\n"
						  "local one, all = skills:getSkillDescFormulaDataWithId(2, true), skills:getSkillDescFormulaDataWithId(2, false)\n"
						  "seen = table.concat({mana, targets, slots[3].skillId, slots[3].openLevel, count, tostring(none), seven, one.count, one.base, all.count, all.base}, ' ')"));
	CHECK(scripts.globalText("seen") == "16 2 68 16 7 nil 7 1 20 4 140");
	engine::ScriptEngine::shutDown();
}
