#include "tests/gameUI/battle/fight/Fight.h"
#include <random>

namespace {

// Random rounds among twelve heroes, and what is left of them if the game counts as the message says.
struct Dice {
	std::minstd_rand random{20};
	int hp[13] = {};

	int Below(int count) { return int(random() % unsigned(count)); }
	int Slot() { return 1 + Below(12); }
	int Skill() { return kSkills[Below(int(std::size(kSkills)))]; }
	Blow AnyBlow() { return {Below(30) == 0 ? 2000 : Below(120) - 20, Below(2) * 300, Below(5) == 0 ? 1 + Below(60) : 0, Below(4) == 0}; }

	void Hurt(int slot, int damage, int reviveHp = 0) {
		if (hp[slot] > 0) hp[slot] = hp[slot] - damage <= 1 ? reviveHp : std::min(kFullHp, hp[slot] - damage);
	}
	Body Strike(int from, int to, bool counts) {
		const Blow blow = AnyBlow();
		if (counts) Hurt(to, blow.damage, blow.reviveHp);
		if (counts && blow.reflected > 0) Hurt(from, blow.reflected);
		return blow.Answer();
	}
	Body Attack(int actor) {
		const int target = Slot(), protector = Below(4) == 0 ? Slot() : 0, skill = Below(2) ? 0 : Skill();
		const bool counts = hp[actor] > 0 && (skill < 50 || skill > 150), hasCombo = Below(3) == 0, hasCounter = Below(3) == 0;
		Body chain = Strike(actor, protector ? protector : target, counts);
		if (hasCombo) chain.Byte(0).Byte(2).Byte(1).Add(Strike(actor, target, counts));
		chain.Byte(hasCounter);
		if (!hasCombo) chain.Byte(hasCounter);
		if (hasCounter) chain.Add(Strike(target, actor, counts)).Byte(1);
		if (hasCounter) chain.Add(Below(2) ? Strike(target, actor, counts) : Body().Byte(0));
		return AttackOn(actor, target, chain, protector, skill);
	}
	Body Cast(int actor) {
		const bool counts = hp[actor] > 0;
		std::vector<Body> targets;
		for (int left = Below(4); left > 0; --left) {
			const int target = Slot(), protector = Below(4) == 0 ? Slot() : 0;
			targets.push_back(Body().Byte(target).Byte(protector).ULongInt(0).Add(Strike(actor, protector ? protector : target, counts && hp[target] > 0)).UInt(0).ULongInt(Below(1 << 30) & Below(1 << 30) & Below(1 << 30)));
		}
		return SkillOn(actor, Skill(), targets);
	}
	Body Act(int actor) { return Below(2) ? Attack(actor) : Cast(actor); }
	Round AnyRound(bool withBeasts) {
		Round round;
		if (withBeasts && Below(4) == 0) round.beastActions.push_back(Act(Below(3)));
		for (int left = 1 + Below(2); left > 0; --left) round.actions.push_back(Act(Slot()));
		return round;
	}
};

}

TEST_CASE_FIXTURE(Fight, "playback: a thousand random rounds end with the HP that they tell") {
	Dice dice;
	for (int battle = 0; battle < 50; ++battle) {
		Opening opening{{}};
		for (int slot = 1; slot <= 12; ++slot) opening.fighters.push_back(HeroOn(slot, slot == 1 + battle % 12 ? kMe : 500));
		Open(opening);
		BattleLayer::Params().m_speedUpRate = battle % 6;
		std::fill(std::begin(dice.hp), std::end(dice.hp), kFullHp);
		for (int number = 0; number < 20; ++number) {
			CAPTURE(battle);
			CAPTURE(number);
			PlayRound(dice.AnyRound(false), battle % 2 ? 0.25f : 0.6f);
			for (int slot = 1; slot <= 12; ++slot) REQUIRE(std::pair(Hp(slot), On(slot)->IsAlive()) == std::pair(dice.hp[slot], dice.hp[slot] > 0));
		}
		Close();
	}
}

TEST_CASE_FIXTURE(Fight, "playback: a thousand damaged rounds, some on top of each other, all come to their end") {
	Dice dice;
	for (int battle = 0; battle < 50; ++battle) {
		Open(FullField(battle % 2));
		BattleLayer::Params().m_speedUpRate = battle % 6;
		for (int number = 0; number < 20 && Battle(); ++number) {
			std::string bytes = dice.AnyRound(true).Message().Bytes();
			for (int left = dice.Below(6); left > 0; --left) bytes[size_t(1 + dice.Below(int(bytes.size()) - 1))] = char(dice.Below(4) ? dice.Below(15) : 255);
			NetMsgMgr::addRecvMsg(Frame(22, bytes));
			Step();
			if (dice.Below(3) == 0)
				for (int frames = dice.Below(12); frames > 0; --frames) Leap(0.3f);
			else
				REQUIRE(Until([] { return !Battle() || !Battle()->IsPlaying(); }, 0.5f));
		}
		Reply(23);
		REQUIRE(Until([] { return !Battle(); }, 0.5f));
	}
}
