/*
 * Builds battle messages byte by byte and feeds them to the real battle screen, so that tests can
 * check what it makes of them. Small functions write a fighter, a blow or a record; Opening and
 * Round join them into whole messages, with a count before each list. Fight::Open prepares the
 * player once, sends the opening as message 21 and demands a battle; PlayRound sends a round as
 * message 22 and lets time run until it is played. The order of the fields is the protocol, so a
 * field moved here shifts whatever is read behind it.
 */
#pragma once
#include "data/SkillMgr.h"
#include "data/stores/CHero.h"
#include "data/stores/DataMgr.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "gameUI/battle/fight/BattleMainMenu.h"
#include "gameUI/battle/fighters/BattleUnitNode.h"
#include "gameUI/main/layer/GameLayer.h"
#include "shell/Format.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

// ---- The messages of a battle

constexpr int kMe = 77, kFullHp = 1000;

// The leading byte is the kind: 1 for a hero, 0 for a monster, 2 for a pet. An hp of 0 puts a dead
// hero on the field.
inline Body HeroOn(int slot, int id = 500, int hp = kFullHp, int anger = 0, int speedLimit = 0, int fixedSpeed = 0) {
	Body body;
	body.Byte(1).Byte(slot).UInt(id).UInt(100).Text("Plum").Byte(30).Byte(speedLimit).Byte(fixedSpeed).Byte(slot % 3 ? slot % 3 : 5).Byte(slot / 4 % 2).Byte(0).Byte(1);
	return body.UInt(kFullHp).UInt(hp).UInt(100).UInt(anger).ULongInt(0);
}
inline Body MonsterOn(int slot, int model = 1, bool entersWithShow = false, int quality = 0) {
	return Body().Byte(0).Byte(slot).UInt(model).UInt(100).Text("Grey wolf").Byte(18).UInt(kFullHp).UInt(kFullHp).Byte(entersWithShow).Byte(0).ULongInt(0).Byte(quality);
}
// The byte slot - 1 names the neighbour: a pet on 2 names slot 1, where FullField puts a hero.
inline Body PetOn(int slot, int model = 2) {
	Body body;
	body.Byte(2).Byte(slot).UInt(model).UInt(100).Text("Snow fox").Byte(9).UInt(kFullHp).UInt(kFullHp).UInt(100).UInt(0).ULongInt(0);
	return body.Byte(slot - 1).Byte(4).Byte(2).Byte(2).Byte(0).Byte(0).Byte(0);
}
inline Body BeastOn(int slot) { return Body().Byte(slot).UInt(1).Text("Qilin").Byte(5).Byte(0).UInt(100); }

// The count is a single byte, so at most 255 entries fit.
inline Body Counted(const std::vector<Body>& entries) {
	Body body;
	body.Byte(int(entries.size()));
	for (const Body& entry : entries) body.Add(entry);
	return body;
}

// By default five fighters with 1000 HP and neither anger nor buffs. The expected results of many
// rows are counted from this state.
struct Opening {
	std::vector<Body> fighters{HeroOn(9, kMe), HeroOn(7), MonsterOn(3), MonsterOn(4), HeroOn(1)};
	std::vector<Body> beasts{};
	int type = 0, startRound = 0;
	bool isAuto = false, isLocked = false;

	Body Message() const {
		Body body;
		body.UInt(0).Byte(type).Byte(isAuto).Byte(isLocked).Byte(10).Byte(1).Word(30).Word(startRound);
		return body.Add(Counted(beasts)).Add(Counted(fighters)).Text(type == 0 ? "The quarry" : "").Byte(0);
	}
};

// Skills of the sample with each of the twelve movements, and some that have habits of their own.
inline constexpr int kSkills[] = {41, 4, 13, 5, 18, 8, 15, 9, 17, 1, 6, 19, 3, 14, 30, 33, 34, 36, 48, 49, 50, 59, 61, 501, 999};

// Heroes stand on the odd slots and pets on the even ones. The player is on 9, or on 3 when
// flipped; another hero's id is 500 + slot.
inline Opening FullField(bool isFlipped = false) {
	Opening opening{{}, {BeastOn(1), BeastOn(2)}};
	for (int slot = 1; slot <= 12; ++slot) opening.fighters.push_back(slot % 2 ? HeroOn(slot, slot == (isFlipped ? 3 : 9) ? kMe : 500 + slot) : PetOn(slot, slot / 2));
	return opening;
}

// Answer begins with a 1 for a hit, where a dodge has a single 0. Alone adds two zeros: neither a
// counter nor a second blow follows.
struct Blow {
	int damage = 0, reviveHp = 0, reflected = 0;
	bool isCritical = false;
	Body Answer() const { return Body().Byte(1).Byte(isCritical).UInt(damage).UInt(reviveHp).Byte(0).Byte(reflected > 0).UInt(reflected).UInt(0); }
	Body Alone() const { return Answer().Byte(0).Byte(0); } // a whole chain
};
// The protector's buff mask 1 goes before the chain; the actor's anger 40, the target's anger 20
// and the target's mask 2 go behind it. As they differ, a test can tell which one has arrived
// where.
inline Body AttackOn(int actor, int target, const Body& chain, int protector = 0, int skill = 0) {
	return Body().Byte(actor).Byte(1).Word(skill).Byte(target).Byte(protector).ULongInt(1).Add(chain).UInt(40).UInt(20).ULongInt(2);
}
inline Body Struck(int slot, Blow blow, int protector = 0) { return Body().Byte(slot).Byte(protector).ULongInt(1).Add(blow.Answer()).UInt(20).ULongInt(2); }
inline Body SkillOn(int actor, int skill, const std::vector<Body>& targets) { return Body().Byte(actor).Byte(2).Word(skill).Add(Counted(targets)).UInt(40).UInt(0); }

struct Round {
	std::vector<Body> actions{}, beastActions{}, joiners{}, speeches{}, poisons{}, angers{}, buffs{};
	Body Message() const {
		Body body;
		body.Byte(1).Add(Counted(poisons)).Byte(0).Add(Counted(beastActions)).Add(Counted(actions));
		return body.Add(Counted(angers)).Add(Counted(buffs)).Add(Counted(joiners)).Add(Counted(speeches));
	}
};

// The ids must exist, since the result of the search is dereferenced unchecked.
inline void Learn(std::initializer_list<int> skills) {
	for (int skill : skills) DataMgr::GetInstance()->GetHero().skills.push_back(*SkillMgr::GetInstance()->getSkillById(skill));
}

// The player is a mage of level 30.
struct Fight : GameTest {
	// Dresses only once per test, so a test may call Dress itself and change something before it
	// opens a battle.
	BattleLayer* Open(const Opening& opening = {}) {
		if (!m_isDressed) Dress();
		Reply(21, opening.Message());
		REQUIRE(Battle());
		return Battle();
	}
	void Dress() {
		m_isDressed = true;
		Game();
		MyHero().id = kMe;
		MyHero().level = 30;
		MyHero().professional = 1;
		Learn({1, 2, 3});
	}
	void Close() { RemoveWindow<BattleLayer>(); }

	static BattleLayer* Battle() { return FindWindow<BattleLayer>(); }
	static BattleMainMenu* Bar() { return Battle()->GetBattleMainMenu(); }
	static BattleUnitNode* On(int slot) { return Battle()->Fighter(slot); }
	// Reads 0 for a dead fighter and for an empty slot alike.
	static int Hp(int slot) { return On(slot) ? On(slot)->getBattleUnitData().m_hp : 0; }
	static engine::Point Chest(int slot) { return On(slot)->toWindow({0, 40}); }
	static engine::Point Button(int tag) {
		const engine::Rect box = Bar()->GetSkillMenu()->item(tag)->windowBox();
		return {box.x + box.width / 2, box.y + box.height / 2};
	}

	// As a finger does it: it stays for some frames.
	void Touch(engine::Point at) {
		Press(at);
		Step(0.1f);
		Release();
	}
	// False when that takes more than two minutes.
	template <class Condition> bool Until(Condition condition, float frame = 0.025f) {
		// The condition is asked before each leap and again at the end, so it must have no side
		// effects.
		for (float time = 0; time < 120 && !condition(); time += frame) Leap(frame);
		return condition();
	}
	void PlayRound(const Round& round, float frame = 0.025f) {
		// Taken before the round goes out, for comparison. A round without actions doesn't raise
		// the number and would fail here.
		const int number = Battle()->Round();
		Reply(22, round.Message());
		REQUIRE(Until([] { return !Battle()->IsPlaying(); }, frame));
		REQUIRE(Battle()->Round() > number);
	}

	bool m_isDressed = false;
};
