/*
 * Plays random battles on the real battle screen and checks it against a second account of them.
 * Model is the server: whatever it writes into a message it also does to its own units, so message
 * and account agree. ModelFight adds a player who touches things at random and counts the commands
 * sent. The first case sends rounds late, early or bunched and compares screen and account when
 * the playback has caught up. The second overwrites bytes and asks only that each battle comes to
 * its end. A battle's number is its seed, so a failing one can be repeated.
 */
#include "engine/Label.h"
#include "gameUI/main/layer/BossHpBar.h"
#include "tests/gameUI/battle/fight/Fight.h"
#include "tests/support/Environment.h"
#include "tests/support/Reading.h"
#include <optional>
#include <random>

using Kind = BattleUnitData::Kind;

namespace {

// An honest server: what it tells of a round is what it has counted.
class Model {
public:
	// std::minstd_rand turns a seed of 0 into 1, so without the + 1 battles 0 and 1 would be the
	// same.
	explicit Model(int number) : m_title(Format("Battle %d", number)), m_random(unsigned(number) + 1) {
		m_own = 1 + Below(12);
		// The player's slot is always filled, and with a hero; each other slot is filled three
		// times in four.
		for (int slot = 1; slot <= 12; ++slot)
			if (slot == m_own || Below(4) > 0) m_units[slot] = AnyUnit(slot == m_own ? Kind::kHero : Kind(Below(3)));
		if (Below(8) == 0) m_units[m_own]->hp = 0; // he comes back to it
		m_isBoss = Below(4) == 0;
	}

	// The count must be above 0. Each call moves the series on, so a draw added or moved anywhere
	// changes the rest of the battle with that number.
	int Below(int count) { return int(m_random() % unsigned(count)); }
	const std::string& Title() const { return m_title; }
	int Own() const { return m_own; }
	int Rounds() const { return m_rounds; }
	bool IsAlive(int slot) const { return m_units[slot] && m_units[slot]->hp > 0; }
	int AnyFoe() {
		return Other([&](int slot) { return !BattleRules::IsMyUnits(slot, m_own); });
	}

	Body Start() {
		std::vector<Body> fighters;
		for (int slot = 1; slot <= 12; ++slot)
			if (m_units[slot]) fighters.push_back(Told(slot, true));
		// The title is sent for a boss's battle too, because IsShown recognises a battle by it.
		Body body = Body().UInt(0).Byte(m_isBoss ? BattleParams::kWorldBoss : 0).Byte(Below(2)).Byte(Below(6) == 0).Byte(2).Byte(1).Word(30).Word(0);
		return body.Add(Counted({BeastOn(1), BeastOn(2)})).Add(Counted(fighters)).Text(m_title).Byte(0);
	}
	Body Choice(bool isRefused) const { return Body().Byte(6).Byte(m_own).Byte(isRefused).Word(0).UInt(m_units[m_own]->anger); }
	Body OthersChoice() {
		// May be 0 when no other hero lives. The choice is sent all the same, and the screen has
		// to cope with a slot of nobody.
		const int slot = Other([&](int one) { return one != m_own && m_units[one]->kind == Kind::kHero; });
		return Body().Byte(6).Byte(slot).Byte(0).Word(1 + Below(3)).UInt(NewAnger(slot));
	}

	// Draws in the order in which a round takes effect: poisons, beasts, actions, then angers,
	// buffs and joiners. Since each step changes the units at once, a fighter killed early no
	// longer acts later in the round.
	Body PlayRound() {
		Round round;
		// False once in 15. Poisons, angers, buffs, joiners and speeches may come even then.
		const bool canAct = Below(15) > 0; // else it isn't counted
		m_rounds += canAct;
		for (int slot = 1; slot <= 12; ++slot)
			if (IsAlive(slot) && Below(10) == 0) round.poisons.push_back(Body().Byte(slot).UInt(Hurt(slot, Below(90) - 30)).ULongInt(NewBuffs(slot)));
		if (canAct && Below(4) == 0) round.beastActions.push_back(Attack(1 + Below(2), true));
		for (int left = canAct ? 1 + Below(3) : 0; left > 0; --left)
			if (const int actor = Other([](int) { return true; })) round.actions.push_back(Act(actor));
		// With everybody dead no actor is found. This idle record keeps the round from being
		// empty, as m_rounds has already counted it.
		if (canAct && round.actions.empty()) round.actions.push_back(Body().Byte(m_own).Byte(4).Byte(1));
		for (int slot = 1; slot <= 12; ++slot) {
			if (IsAlive(slot) && Below(2)) round.angers.push_back(Body().Byte(slot).UInt(NewAnger(slot)));
			if (IsAlive(slot) && Below(2)) round.buffs.push_back(Body().Byte(slot).ULongInt(NewBuffs(slot)));
		}
		// Joiners are drawn after the angers and buffs, so these still tell of whoever had the
		// slot before.
		if (const int slot = Below(4) ? 0 : FreeSlot()) {
			m_units[slot] = AnyUnit(Kind(Below(3)));
			round.joiners.push_back(Told(slot, false));
		}
		if (Below(4) == 0) round.speeches.push_back(Body().Byte(1 + Below(12)).Text("Stand fast!"));
		return round.Message();
	}

	// What of the screen differs from what the server says. "": nothing.
	std::string Differences() const {
		// The dead and the absent are both "none", so a body that stays on the field or is taken
		// away makes no difference.
		std::string all;
		for (int slot = 1; slot <= 12; ++slot) {
			std::string told = "none", shown = "none";
			if (IsAlive(slot)) told = Format("%s %d hp %d anger %d buffs", m_units[slot]->name.c_str(), m_units[slot]->hp, m_units[slot]->anger, int(m_units[slot]->buffs));
			if (const BattleUnitNode* fighter = Fight::On(slot); fighter && fighter->IsAlive()) {
				const BattleUnitData& data = fighter->getBattleUnitData();
				shown = Format("%s %d hp %d anger %d buffs", data.m_name.c_str(), data.m_hp, data.m_anger, int(fighter->BuffMask()));
			}
			if (told != shown) all += Format("%d: %s, but %s; ", slot, told.c_str(), shown.c_str());
		}
		// The battle starts in round 1 before anything has been played, hence the + 1.
		if (Fight::Battle()->Round() != m_rounds + 1) all += Format("round %d, but %d", m_rounds + 1, Fight::Battle()->Round());
		const BossHpBar* bar = FindWindow<BossHpBar>();
		// The bar is compared only while it is on screen and the boss lives.
		if (m_isBoss && bar && IsAlive(BattleLayer::kBossSlot) && !Says(bar, BossHpBar::LifeText(m_units[BattleLayer::kBossSlot]->hp, kFullHp))) all += "the boss's bar";
		return all;
	}

private:
	// The name is numbered and so unique in a battle: a newcomer with the same HP as the one
	// before him is still told apart.
	struct Unit {
		Kind kind;
		std::string name;
		int hp, anger = 0;
		int64_t buffs = 0;
	};

	// HP lies between 2 and 1000. 1 is left out because Hurt takes a single point for death.
	Unit AnyUnit(Kind kind) { return {kind, Format("No. %d", ++m_names), 2 + Below(kFullHp - 1)}; }
	// Entries at the start and for joiners differ in length: a hero has three bytes more at the
	// start, a monster and a pet one. A byte too many or too few would shift all fighters behind
	// it.
	Body Told(int slot, bool isAtStart) {
		const Unit& unit = *m_units[slot];
		Body body = Body().Byte(unit.kind).Byte(slot).UInt(slot == m_own ? kMe : 1 + slot % 4).UInt(100).Text(unit.name).Byte(30);
		if (unit.kind == Kind::kHero && isAtStart) body.Byte(0).Byte(0);
		if (unit.kind == Kind::kHero) body.Byte(1 + slot % 2).Byte(0).Byte(0);
		if (unit.kind == Kind::kHero && isAtStart) body.Byte(1);
		body.UInt(kFullHp).UInt(unit.hp);
		if (unit.kind == Kind::kMonster)
			isAtStart ? body.Byte(Below(10) == 0).Byte(0) : body.Byte(0);
		else
			body.UInt(100).UInt(unit.anger);
		body.ULongInt(unit.buffs);
		if (unit.kind == Kind::kPet) body.Byte(slot - 1);
		if (unit.kind != Kind::kHero) body.Byte(0);
		if (unit.kind == Kind::kPet && isAtStart) body.Byte(0);
		return body;
	}

	// ---- Who is there. 0: nobody.
	template <class Wanted> int Other(Wanted wanted) {
		// Starts at a random slot and goes round all twelve once: with first = 10 the order is 11,
		// 12, 1 and so on to 10.
		const int first = Below(12);
		for (int i = 0; i < 12; ++i)
			if (const int slot = 1 + (first + i) % 12; IsAlive(slot) && wanted(slot)) return slot;
		return 0;
	}
	// None three times in four. Otherwise somebody alive who is neither the actor nor among the
	// targets.
	int Protector(int actor, const std::vector<int>& targets) {
		return Below(4) ? 0 : Other([&](int slot) { return slot != actor && std::count(targets.begin(), targets.end(), slot) == 0; });
	}
	// A dead hero keeps his slot, while dead monsters and pets give theirs up. The player is a
	// hero, so m_units[m_own] stays filled, and Choice relies on that.
	int FreeSlot() {
		for (int slot = 1; slot <= 12; ++slot)
			if (!m_units[slot] || (m_units[slot]->hp == 0 && m_units[slot]->kind != Kind::kHero)) return slot;
		return 0;
	}

	// ---- What happens to them. Each gives what is told of it.
	int Hurt(int slot, int damage, int reviveHp = 0) {
		// The damage is still returned for the dead and for slot 0, since it is told either way.
		if (!IsAlive(slot)) return damage;
		int& hp = m_units[slot]->hp;
		// One point left counts as dead: 1000 - 999 = 1 gives reviveHp, which is 0 without a
		// revival. Negative damage heals, up to kFullHp.
		hp = hp - damage <= 1 ? reviveHp : std::min(kFullHp, hp - damage);
		return damage;
	}
	int NewAnger(int slot) {
		if (!m_units[slot]) return 0;
		const int anger = Below(101);
		// A monster keeps 0 although the drawn number is told, so the screen must ignore it for
		// monsters.
		m_units[slot]->anger = m_units[slot]->kind == Kind::kMonster ? 0 : anger;
		return anger;
	}
	// A bit survives all four draws about once in 16 times, which leaves around two of the 30 set.
	// All masks stay below 1 << 30 and so fit the int in Differences.
	int64_t NewBuffs(int slot) { return m_units[slot] ? m_units[slot]->buffs = Below(1 << 30) & Below(1 << 30) & Below(1 << 30) & Below(1 << 30) : 0; }
	// Whether it has landed. Beasts have no life: their slot is 0.
	bool Strike(Body& body, int from, int to, bool isSkill = false) {
		const bool lands = Below(8) > 0, isReflected = Below(5) == 0;
		body.Byte(lands);
		// An entry in a skill's list keeps its full length even after a miss, so the 19 bytes of
		// an answer follow as zeros. In an attack a miss is the single byte.
		if (!lands && isSkill) body.Zeros(1 + 4 + 4 + 1 + 1 + 4 + 4);
		if (!lands) return false;
		// One hit in 20 is deadly with 2000; the others range from -20 to 179, and the negative
		// ones heal. A revival may be told for somebody who survives, and then it must not count.
		const int damage = Below(20) == 0 ? 2000 : Below(200) - 20, reviveHp = Below(2) * 300, reflected = isReflected ? 1 + Below(90) : 0;
		body.Byte(Below(2)).UInt(Hurt(to, damage, reviveHp)).UInt(reviveHp).Byte(Below(2)).Byte(isReflected).UInt(reflected).UInt(0);
		if (from > 0) Hurt(from, reflected);
		return true;
	}

	// ---- Records
	Body Act(int actor) {
		const int target = Other([&](int slot) { return slot != actor; });
		// Copied before each use, because Byte appends to the body it is called on.
		const Body begin = Body().Byte(actor);
		if (!target) return Body(begin).Byte(4).Byte(1);
		switch (Below(12)) {
		case 0: return InParts(actor, target);
		case 1: return Drain(actor, target);
		case 2: return UseItem(actor, target);
		case 3:
			if (m_units[target]->kind != Kind::kMonster) return Body(begin).Byte(8).Word(target).Byte(0).Text("No");
			m_units[target].reset();
			return Body(begin).Byte(8).Word(target).Byte(1);
		// Only monsters and pets may leave, and case 3 takes away only monsters; so no hero's slot
		// is ever emptied.
		case 4:
			if (m_units[actor]->kind == Kind::kHero) return Body(begin).Byte(9).Byte(0);
			m_units[actor].reset();
			return Body(begin).Byte(9).Byte(1);
		case 5:
			if (const int slot = FreeSlot()) {
				// The newcomer is in the account at once and may act or be hit later in the same
				// round.
				m_units[slot] = AnyUnit(Kind::kMonster);
				return Body(begin).Byte(14).Byte(1).Byte(1).Byte(0).Byte(slot).UInt(2).Text(m_units[slot]->name).Byte(3).UInt(kFullHp).UInt(m_units[slot]->hp).UInt(100).Text("");
			}
			return Body(begin).Byte(14).Byte(0);
		case 6:
		case 7:
		case 8: return Cast(actor);
		default: return Attack(actor, false);
		}
	}
	Body Attack(int actor, bool isBeast) {
		// A beast has no life of its own, so it counts as slot 0. Nobody is excluded as its
		// target, and nothing can be reflected on it.
		const int self = isBeast ? 0 : actor, target = Other([&](int slot) { return slot != self; }), protector = Protector(self, {target});
		const int skill = Below(2) ? 0 : kSkills[Below(14)]; // behind them are some that do no harm
		Body body = Body().Byte(actor).Byte(1).Word(skill).Byte(target).Byte(protector).ULongInt(NewBuffs(protector));
		// Draws anew at each call, which is why the answers below are kept in isTwice and
		// isCountered. Slot 0 never lives, so a beast's blow is neither countered nor repeated.
		const auto goesOn = [&] { return IsAlive(target) && IsAlive(self) && Below(3) == 0; };
		// A miss ends the chain here without further bytes. The protector takes only this first
		// blow; the counter and the second blow are between self and target.
		if (Strike(body, self, protector ? protector : target)) {
			if (goesOn()) { // countered, perhaps twice
				if (Strike(body.Byte(1).Byte(1), target, self)) {
					const bool isTwice = goesOn();
					// A second counter ends the record by itself. Only when there is none does a
					// closing 0 follow.
					if (isTwice) Strike(body.Byte(1), target, self);
					if (!isTwice) body.Byte(0);
				}
			} else if (goesOn()) { // a second blow, which may be countered
				if (Strike(body.Byte(0).Byte(2).Byte(1), self, target)) {
					const bool isCountered = goesOn();
					if (isCountered && Strike(body.Byte(1), target, self)) body.Byte(0);
					if (!isCountered) body.Byte(0);
				}
			} else {
				body.Byte(0).Byte(0);
			}
		}
		return Tail(body, self, target);
	}
	// Closes an attack in the order of AttackOn: the actor's anger, the target's anger, the
	// target's buffs. For slot 0 the anger is 0.
	Body& Tail(Body& body, int actor, int target) {
		body.UInt(NewAnger(actor));
		return body.UInt(NewAnger(target)).ULongInt(NewBuffs(target));
	}
	Body InParts(int actor, int target) {
		const int protector = Protector(actor, {target});
		std::vector<Body> parts;
		// Stops as soon as one of the two is dead, so there may be fewer parts than drawn.
		for (int left = 1 + Below(4); left > 0 && IsAlive(actor) && IsAlive(target); --left) {
			Body& part = parts.emplace_back();
			// parts already holds the new part, so a size of 1 means the first one, and only that
			// goes to the protector.
			if (Strike(part, actor, protector && parts.size() == 1 ? protector : target)) part.Byte(0).Byte(0);
		}
		Body body = Body().Byte(actor).Byte(11).Word(9).Byte(target).Byte(protector).ULongInt(NewBuffs(protector)).Add(Counted(parts));
		return Tail(body, actor, target);
	}
	Body Cast(int actor) {
		// Half of the anger, rounded down: of 7 the price is 3 and 4 remain. Both numbers are
		// told, the rest first.
		const int price = m_units[actor]->anger / 2;
		std::vector<int> targets;
		for (int left = 1 + Below(4); left > 0; --left)
			if (const int target = Other([&](int slot) { return slot != actor && std::count(targets.begin(), targets.end(), slot) == 0; })) targets.push_back(target);
		std::vector<Body> told;
		// Each target was alive when chosen and appears once. The caster may die of a reflected
		// blow on the way, but the remaining targets are still hit.
		for (int target : targets) {
			const int protector = Protector(actor, targets);
			Body& body = told.emplace_back(Body().Byte(target).Byte(protector).ULongInt(NewBuffs(protector)));
			Strike(body, actor, protector ? protector : target, true);
			body.UInt(NewAnger(target)).ULongInt(NewBuffs(target));
		}
		const int anger = m_units[actor]->anger -= price;
		return Body().Byte(actor).Byte(2).Word(kSkills[Below(int(std::size(kSkills)))]).Add(Counted(told)).UInt(anger).UInt(price);
	}
	Body Drain(int actor, int target) {
		// Damage and gain are drawn separately and both go through Hurt, the gain as negative
		// damage, which caps it at full HP. The message has the gain first.
		const int damage = Hurt(target, Below(100)), gain = Below(100), price = Below(20);
		Hurt(actor, -gain);
		m_units[actor]->anger = std::max(0, m_units[actor]->anger - price);
		return Body().Byte(actor).Byte(10).Word(58).Byte(target).Byte(0).UInt(gain).UInt(damage).UInt(NewAnger(target)).ULongInt(NewBuffs(target)).UInt(price);
	}
	Body UseItem(int actor, int target) {
		const int life = Below(100), anger = Below(20);
		Hurt(target, -life);
		Unit& unit = *m_units[target];
		// Anger from an item stops at 100: 95 and 19 more make 100.
		unit.anger = unit.kind == Kind::kMonster ? 0 : std::min(100, unit.anger + anger);
		return Body().Byte(actor).Byte(3).Byte(target).UInt(life).UInt(anger);
	}

	std::string m_title;
	std::minstd_rand m_random;
	std::optional<Unit> m_units[13]; // by slot
	// m_rounds counts only the rounds with actions, and m_names grows with each new unit.
	int m_own, m_rounds = 0, m_names = 0;
	bool m_isBoss;
};

struct ModelFight : Fight {
	// The battle before may still be on screen after a new one is announced, so an open battle
	// alone proves nothing.
	static bool IsShown(const Model& server) { return Battle() && Battle()->childByTag<engine::Label>(BattleLayer::kTitle)->text() == server.Title(); }
	// One colon stands for one command. The first case relies on each call counting only what was
	// sent since the last.
	static int Commands() {
		const std::string sent = Sent(22);
		return int(std::count(sent.begin(), sent.end(), ':'));
	}
	// Who isn't seen on his place, with the life that he has.
	std::string Restless() {
		for (int frames = 0; frames < 80; ++frames) Leap(0.01f); // for the bars
		std::string slots;
		for (int slot = 1; slot <= 12; ++slot) {
			const BattleUnitNode* fighter = On(slot);
			if (!fighter || !fighter->IsAlive()) continue;
			const float width = fighter->childByTag(BattleUnitNode::kHpFill)->size().width;
			// A full bar is 60 wide, so 500 HP must give 30, within a tenth.
			if (std::abs(width - 60.f * float(Hp(slot)) / kFullHp) > 0.1f) slots += Format("%d's bar ", slot);
			if (fighter->position() != fighter->HomePos() || !fighter->GetUnitModel()->isVisible() || !fighter->childByTag(BattleUnitNode::kName)->isVisible()) slots += Format("%d ", slot);
		}
		return slots;
	}
	void Pass(float seconds) {
		// Goes in whole leaps of 0.2, so 0.5 seconds become three leaps, or 0.6.
		for (; seconds > 0; seconds -= 0.2f) Leap(0.2f);
	}
	// Whatever the player does. The battle may go meanwhile. How often he has switched: the switch sends a command also behind his choice.
	int Fidget(Model& server) {
		int switches = 0;
		const auto switchMode = [&] {
			Tap(Bar()->GetAutoModeBtn());
			++switches;
		};
		if (server.Below(2)) switchMode();
		if (server.Below(2)) Pass(float(server.Below(12)) * 0.1f);
		// The battle is looked up again before each use, since it can end while time passes. A foe
		// of the account may also be missing on screen when the playback is behind.
		if (server.Below(2) && Battle()) {
			Touch(Button(BattleMainMenu::kSingleSkill));
			if (const int foe = Battle() ? server.AnyFoe() : 0; foe && On(foe)) Touch(Chest(foe));
		}
		if (server.Below(2) && Battle()) switchMode();
		return switches;
	}
};

}

TEST_CASE_FIXTURE(ModelFight, "battle: however late, early or bunched its messages come, the screen says what the server does, and each turn has a command") {
	Dress();
	const int battles = FromEnvironment("BATTLES", 60); // for longer runs
	for (int number = 0; number < battles; ++number) {
		CAPTURE(number);
		Model server(number);
		Reply(21, server.Start()); // the last battle may still be on screen
		// One to ten rounds, as the loop also runs for 0.
		for (int left = server.Below(10); left >= 0; --left) {
			CAPTURE(server.Rounds());
			const bool isWaitedFor = server.Below(3) > 0; // else the others are faster than this player
			if (!isWaitedFor) {
				Pass(float(server.Below(60)) * 0.1f);
				const int switches = server.Below(3) == 0 && Battle() ? Fidget(server) : 0;
				// Here the playback may be behind, so having sent no command at all is allowed
				// too.
				CHECK(Commands() <= 1 + switches);
			} else {
				REQUIRE(Until([&] { return IsShown(server) && !Battle()->IsPlaying(); }, 0.2f));
				Step(0.15f);
				CHECK(server.Differences() == "");
				const int switches = Fidget(server);
				// After these five seconds a command must have gone out even if Fidget has done
				// nothing.
				Pass(5);
				const int commands = Commands();
				CHECK((1 <= commands && commands <= 1 + switches));
				if (server.Below(5) == 0) CHECK(Restless() == "");
				// Once in eight times the choice is first refused, and exactly one new command
				// must follow. Once it is accepted, none may.
				for (bool isRefused : {true, false}) {
					if (isRefused && server.Below(8) > 0) continue;
					Reply(22, server.Choice(isRefused));
					Pass(4);
					CHECK(Commands() == isRefused);
				}
			}
			Reply(22, server.PlayRound());
			// Comes right behind the round, so it belongs to a turn that the screen may not have
			// reached yet.
			if (server.Below(3) == 0) Reply(22, server.OthersChoice());
		}
		Reply(23);
		// Only half of the battles are seen to their end; otherwise the next opening arrives on
		// top of this one.
		if (server.Below(2)) REQUIRE(Until([] { return !Battle(); }, 0.2f));
		// Called for its side effect: leftover commands must not count for the next battle.
		Commands();
	}
}

TEST_CASE_FIXTURE(Fight, "playback: a thousand damaged rounds, some on top of each other, all come to their end") {
	for (int battle = 0; battle < 50; ++battle) {
		// Serves only as a source of rounds. Its fighters aren't those of FullField, so the
		// results can't be compared.
		Model server(battle);
		Open(FullField(battle % 2));
		BattleLayer::Params().m_speedUpRate = battle % 6;
		for (int number = 0; number < 20 && Battle(); ++number) {
			std::string bytes = server.PlayRound().Bytes();
			// Overwrites up to five bytes but never the first: with 20 bytes the index runs from 1
			// to 19. Three times in four the value is small, 0 to 14, otherwise 255.
			for (int left = server.Below(6); left > 0; --left) bytes[size_t(1 + server.Below(int(bytes.size()) - 1))] = char(server.Below(4) ? server.Below(15) : 255);
			NetMsgMgr::addRecvMsg(Frame(22, bytes));
			Step();
			// Once in three times the next round comes after at most eleven leaps of 0.3 seconds,
			// perhaps in the middle of this one. Otherwise the playback has to finish within
			// Until's limit.
			if (server.Below(3) == 0)
				for (int frames = server.Below(12); frames > 0; --frames) Leap(0.3f);
			else
				REQUIRE(Until([] { return !Battle() || !Battle()->IsPlaying(); }, 0.5f));
		}
		Reply(23);
		REQUIRE(Until([] { return !Battle(); }, 0.5f));
	}
}
