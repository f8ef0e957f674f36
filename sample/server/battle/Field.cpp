// The rules of the sample's battles. Everybody acts once a round; what the game is told is what has been counted here.
#include "sample/server/battle/Field.h"
#include "data/records/BattleRound.h"
#include "gameUI/battle/fight/BattleRules.h"
#include <algorithm>
#include <cstdint>

namespace sample {

using Action = BattleActionData;

// Keeps the state of one battle and works out its rounds, writing the results into a Body in the
// order in which they happen. The constructor places both sides and LineUp describes them.
// PlayRound lets the beasts act and then the units: Act settles target and anger, Attack or
// UseSkill writes the action, and Strike rolls the damage that Hurt takes off. Targets, chances
// and damage are drawn from one seeded generator, so adding or reordering a roll changes the rest
// of the battle.
static constexpr int kFullAnger = 100, kAngerOfActing = 25, kAngerOfHurt = 10;
static constexpr int kDodgeChance = 6, kCritChance = 15, kComboChance = 15, kCounterChance = 10; // percent
static constexpr int kBuffRounds = 2;
static constexpr int kWeapon = 1; // the one that the sample draws

struct HeroSkills {
	int single, group, anger;
};
// The remainders lead professions 1, 2 and 5 to rows 1, 2 and 0: 5 % 5 % 3 is 0, so profession 5
// gets skills 7, 8 and 9.
static HeroSkills SkillsOf(int profession) {
	static const HeroSkills kByProfession[] = {{7, 8, 9}, {1, 2, 3}, {4, 5, 6}};
	return kByProfession[profession % 5 % 3];
}

struct Reach {
	size_t targets;
	int percent; // of the attack, for each
};
// As many as its description and its button tell the player.
static Reach ReachOf(int skill) {
	constexpr int kFireRain = 1;
	switch (BattleRules::GetSkillType(skill)) {
	case BattleRules::kAngerSkill: return {SIZE_MAX, 150};
	case BattleRules::kGroupSkill: return {3, 80};
	default: return skill == kFireRain ? Reach{2, 110} : Reach{1, 150};
	}
}

static uint64_t BuffOf(int skill) {
	static const std::map<int, int> kBits{{107, 14}, {5, 15}, {41, 16}, {68, 17}};
	const auto found = kBits.find(skill);
	return found == kBits.end() ? 0 : uint64_t(1) << found->second;
}

// ---- Who stands where

// Those of his formation, or else his first.
static std::vector<Fighter> FightingPets(const Hero& hero) {
	std::vector<Fighter> pets;
	for (const PetData& pet : hero.pets)
		if (pet.IsFight()) pets.push_back(FighterOf(pet));
	if (pets.empty() && !hero.pets.empty()) pets.push_back(FighterOf(hero.pets.front()));
	return pets;
}

Field::Field(const Hero& hero, const Battle& battle, uint32_t seed) : m_title(battle.title), m_canFlee(battle.canFlee), m_mostRounds(battle.mostRounds), m_random(seed) {
	std::vector<Fighter> own = battle.friends.empty() ? FightingPets(hero) : battle.friends;
	// The hero must come first, and his side must be placed before the foes, because Player() is
	// simply the front of m_units.
	own.insert(own.begin(), FighterOf(hero));
	if (battle.type == BattleParams::kThreeStars || battle.type == BattleParams::kTwoLogos) m_title.clear(); // their round stands in its place
	Place(own, false, battle.isDefending);
	Place(battle.foes, true, !battle.isDefending);
}

void Field::Place(const std::vector<Fighter>& fighters, bool isFoe, bool isFirstHalf) {
	static const int kSlots[] = {3, 4, 1, 2, 5, 6}; // from the middle outwards, each hero with a place for his pet
	size_t placed = 0;
	bool hasBeast = false;
	for (const Fighter& fighter : fighters) {
		Unit unit{fighter};
		unit.isFoe = isFoe;
		unit.hp = fighter.life;
		if (fighter.kind == Fighter::kHolyBeast) {
			unit.slot = isFirstHalf ? 1 : 2;
			if (!std::exchange(hasBeast, true)) m_beasts.push_back(unit);
		} else if (placed < std::size(kSlots)) {
			// In the second half the first three fighters get slots 9, 10 and 7. A seventh fighter
			// finds no slot and is left out.
			unit.slot = kSlots[placed++] + (isFirstHalf ? 0 : 6);
			m_units.push_back(unit);
		}
	}
}

Body Field::LineUp() const {
	Body body;
	body.Byte(int(m_beasts.size()));
	for (const Unit& beast : m_beasts) body.Byte(beast.slot).UInt(beast.id).Text(beast.name).Byte(beast.level).Byte(0).UInt(beast.scale);

	// A fallen hero stays in the line-up, other fallen units don't. The count and the loop below
	// must share this test, or the number told would not match the units that follow.
	const auto isShown = [](const Unit& unit) { return unit.hp > 0 || unit.kind == Fighter::kHero; };
	body.Byte(int(std::count_if(m_units.begin(), m_units.end(), isShown)));
	for (const Unit& unit : m_units) {
		if (!isShown(unit)) continue;
		body.Byte(unit.kind).Byte(unit.slot).UInt(unit.id).UInt(unit.scale).Text(unit.name).Byte(unit.level);
		if (unit.kind == Fighter::kHero) body.Byte(0).Byte(0).Byte(unit.profession).Byte(unit.sex).Byte(0).Byte(kWeapon); // any speed
		body.UInt(unit.life).UInt(unit.hp);
		if (unit.kind == Fighter::kMonster)
			body.Byte(unit.entersWithShow && m_rounds == 0).Byte(0);
		else
			body.UInt(kFullAnger).UInt(unit.anger);
		body.ULongInt(int64_t(unit.buffs));
		if (unit.kind == Fighter::kMonster) body.Byte(unit.quality);
		if (unit.kind == Fighter::kPet) body.Byte(unit.slot - 1).Byte(unit.quality).Byte(0); // behind it stands its owner; no marks
	}
	return body.Text(m_title).Byte(0);
}

std::vector<Field::Unit*> Field::Standing(bool foes) {
	std::vector<Unit*> standing;
	for (Unit& unit : m_units)
		if (unit.isFoe == foes && unit.hp > 0) standing.push_back(&unit);
	return standing;
}

bool Field::AnyStands(bool foes) const {
	return std::any_of(m_units.begin(), m_units.end(), [&](const Unit& unit) { return unit.isFoe == foes && unit.hp > 0; });
}

bool Field::IsOver() const { return m_hasFled || !AnyStands(true) || !AnyStands(false) || m_rounds >= m_mostRounds; }

Outcome Field::Result() const {
	// Foes that still stand when the rounds run out mean a lost battle. Fleeing overrides either
	// result.
	Outcome outcome{AnyStands(true) ? Outcome::kLost : Outcome::kWon, m_rounds, 0};
	if (m_hasFled) outcome.result = Outcome::kFled;
	for (const Unit& unit : m_units)
		if (unit.isFoe) outcome.damage += unit.life - unit.hp;
	return outcome;
}

// ---- Choices

bool Field::Allows(const Command& command) const {
	// Comes before the test for a fallen hero, so that his game can still ask for the next round.
	if (command.kind == BattleAct::kAuto) return true;
	if (Player().hp == 0) return false;
	if (command.kind == BattleAct::kRunAway) return m_canFlee;
	if (command.kind != BattleAct::kSkill || Player().anger < BattleParams::GetSkillAnger(command.skill)) return false;
	const auto isTarget = [&](const Unit& unit) { return unit.slot == command.target && unit.hp > 0; };
	return std::any_of(m_units.begin(), m_units.end(), isTarget) && BattleRules::CanTarget(BattleAct::kSkill, Player().slot, command.target, command.skill);
}

Field::Command Field::Choose() { return ChoiceOf(Player()); }

// Skill 0 is a plain attack.
Field::Command Field::ChoiceOf(const Unit& unit) {
	const std::vector<Unit*> others = Standing(!unit.isFoe);
	if (unit.hp == 0 || others.empty()) return {};
	// m_rounds counts finished rounds, so anyone but a hero uses his skill in the second, fifth
	// and eighth round and so on, with plain attacks in between.
	Command command{BattleAct::kSkill, m_rounds % 3 == 1 ? unit.skill : 0, others[m_random() % others.size()]->slot};
	if (unit.kind != Fighter::kHero) return command;
	const HeroSkills skills = SkillsOf(unit.profession);
	command.skill = others.size() > 1 ? skills.group : skills.single;
	if (unit.anger == kFullAnger) command.skill = skills.anger;
	return command;
}

Body Field::Choice(const Command& command, bool isRefused) const {
	return Body().Byte(Player().slot).Byte(isRefused).Word(isRefused ? 0 : command.skill).UInt(Player().anger);
}

// ---- A round

Body Field::PlayRound(const Command& command) {
	Body body;
	body.Byte(0).Byte(0); // no poison, no healing
	for (std::vector<Unit>* group : {&m_beasts, &m_units}) {
		// The number of actions goes before them but is known only afterwards, so they are
		// collected apart.
		Body actions;
		int count = 0;
		for (Unit& unit : *group) {
			// While the battle is undecided, both sides have somebody standing. Act relies on that
			// when it takes the front of Standing.
			if (unit.hp == 0 || IsOver()) continue;
			Act(actions.Byte(unit.slot), unit, &unit == &Player() ? command : ChoiceOf(unit));
			++count;
		}
		body.Byte(count).Add(actions);
	}
	// Raised after the actions: with a limit of 20, the twentieth round is played while m_rounds
	// is still 19.
	++m_rounds;

	body.Byte(int(m_units.size()));
	for (const Unit& unit : m_units) body.Byte(unit.slot).UInt(unit.anger);
	body.Byte(int(m_units.size()));
	for (Unit& unit : m_units) {
		// A buff survives the end of the round in which it was cast (counter 2) and of the next
		// (1), and goes at the end of the third (0). The fallen lose theirs at once.
		if (unit.hp == 0 || unit.buffRounds-- <= 0) unit.buffs = 0;
		body.Byte(unit.slot).ULongInt(int64_t(unit.buffs));
	}
	return body.Byte(0).Byte(0); // nobody joins, nobody speaks
}

void Field::Act(Body& body, Unit& actor, const Command& command) {
	if (command.kind == BattleAct::kRunAway) {
		m_hasFled = true;
		body.Byte(Action::kFlee).Byte(1);
		return;
	}
	Unit* target = Standing(!actor.isFoe).front(); // the chosen one may have fallen meanwhile
	for (Unit& unit : m_units)
		if (unit.slot == command.target && unit.hp > 0) target = &unit;
	const int cost = BattleParams::GetSkillAnger(command.skill);
	// Only heroes gather anger: at 90 a plain attack leads to 100, not 115. An action that has a
	// cost pays it and earns nothing.
	if (actor.kind == Fighter::kHero) actor.anger = std::min(kFullAnger, actor.anger + (cost > 0 ? -cost : kAngerOfActing));
	if (command.skill == 0) return Attack(body, actor, *target);
	UseSkill(body, actor, command.skill, *target);
	body.UInt(actor.anger).UInt(cost);
}

void Field::Attack(Body& body, Unit& actor, Unit& target) {
	enum FollowUp {
		kNone,
		kCounter,
		kCombo
	};
	body.Byte(Action::kAttack).Word(0).Byte(target.slot).Byte(0).ULongInt(0); // nobody protects it
	if (Strike(body, actor, target, 100, false)) {
		// The combo is rolled when the counter has failed, so it follows about 13.5% of the hits
		// that leave the target standing: 15% of the remaining 90%. Holy beasts are never
		// countered. Follow-ups strike at half strength and lead to no others.
		if (target.hp > 0 && actor.kind != Fighter::kHolyBeast && Chance(kCounterChance)) {
			if (Strike(body.Byte(1).Byte(kCounter), target, actor, 50, false)) body.Byte(0);
		} else if (target.hp > 0 && Chance(kComboChance)) {
			if (Strike(body.Byte(0).Byte(kCombo).Byte(1), actor, target, 50, false)) body.Byte(0);
		} else {
			body.Byte(0).Byte(kNone);
		}
	}
	body.UInt(actor.anger).UInt(target.anger).ULongInt(int64_t(target.buffs));
}

// On the own side a skill heals.
void Field::UseSkill(Body& body, Unit& actor, int skill, Unit& target) {
	const Reach reach = ReachOf(skill);
	// The chosen target goes first and is hit however short the reach. Others of its side fill up
	// the rest in acting order.
	std::vector<Unit*> targets{&target};
	for (Unit* unit : Standing(target.isFoe))
		if (unit != &target && targets.size() < reach.targets) targets.push_back(unit);

	body.Byte(Action::kSkill).Word(skill).Byte(int(targets.size()));
	for (Unit* each : targets) {
		// -100 turns the strike into healing by the actor's full attack, whatever percentage the
		// skill has.
		const bool landed = Strike(body.Byte(each->slot).Byte(0).ULongInt(0), actor, *each, each->isFoe == actor.isFoe ? -100 : reach.percent, true);
		if (landed && BuffOf(skill) != 0 && each->hp > 0) {
			// The buffs of a unit share one counter, so a new buff also prolongs the older ones.
			each->buffs |= BuffOf(skill);
			each->buffRounds = kBuffRounds;
		}
		body.UInt(each->anger).ULongInt(int64_t(each->buffs));
	}
}

// Whether it has landed. A dodged attack has no further fields; a dodged skill has them all.
bool Field::Strike(Body& body, const Unit& attacker, Unit& target, int percent, bool isSkill) {
	const bool lands = percent < 0 || !Chance(kDodgeChance), isCritical = lands && percent > 0 && Chance(kCritChance);
	// The factors 2 and 3 count halves, hence 20000 for 100 * 100 * 2. An attack of 50 at 150%
	// with a spread of 100 does 75, or 112 when critical. Healing skips the rolls for dodging and
	// critical hits. The 64 bits keep the product from overflowing.
	const int damage = lands ? int(int64_t(attacker.attack) * percent * int(90 + m_random() % 21) * (isCritical ? 3 : 2) / 20000) : 0;
	body.Byte(lands);
	if (lands || isSkill) body.Byte(isCritical).UInt(damage).UInt(0).Byte(0).Byte(0).UInt(0).UInt(0); // no revival, block or reflection
	if (lands) Hurt(target, damage);
	return lands;
}

void Field::Hurt(Unit& unit, int damage) {
	unit.hp = std::min(unit.life, unit.hp - damage);
	// 30 hp less 29 leaves 1, which becomes 0. Since hp can't stay negative either, hp == 0 is
	// enough to tell the fallen.
	if (unit.hp <= 1) unit.hp = 0; // as the game counts
	if (unit.kind == Fighter::kHero && damage > 0) unit.anger = std::min(kFullAnger, unit.anger + kAngerOfHurt);
}

}
