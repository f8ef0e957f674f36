#pragma once
#include "data/records/Battle.h"
#include <optional>

// What the server tells of a battle: who fights, what they do in a round, and what it has brought.

struct BattleLineUp {
	std::vector<BattleUnitData> beasts, fighters;
	std::string title;
	std::vector<int> bossBuffs;
};

// One blow, and what answers it.
struct BattleHit {
	bool landed = false; // else dodged
	bool isCritical = false, isBlocked = false;
	bool isCombo = false;
	int damage = 0; // a negative one heals
	int reviveHp = 0; // what the struck one gets up with, should it fall; 0: it dies
	bool isReflected = false;
	int reflectDamage = 0, reflectReviveHp = 0; // of who has struck
	bool isCountered = false; // the hits that follow go the other way
};

struct BattleTarget {
	int slot = 0;
	int protector = 0; // slot of who takes the first hit in its place; 0: nobody
	uint64_t protectorMask = 0; // its buffs afterwards
	// Afterwards. Of a skill in several parts, only the last tells them.
	std::optional<int> anger;
	std::optional<uint64_t> mask;
};

// What one fighter does in a round.
struct BattleActionData {
	enum Type {
		kAttack = 1,
		kSkill, // on several targets
		kItem,
		kDefend,
		kSummon, // nobody is shown
		kUnshown,
		kSkipped,
		kCatch,
		kFlee,
		kSkillVariant,
		kSkillAttack, // a chain of hits, as an attack has
		kSkippedValue,
		kCall = 14
	};

	int m_type = 0;
	int m_actor = 0; // slot
	int m_skill = 0;
	bool m_succeeded = false; // a flight, a catch or a call
	std::vector<BattleTarget> m_targets;
	std::vector<BattleHit> m_hits; // of a skill one for each target; of an attack its chain
	int m_hpGain = 0; // what an item gives, or a draining skill its caster
	int m_angerGain = 0; // what an item gives; what a skill costs
	int m_tailValue = 0; // the actor's anger afterwards
	int m_hitIndex = -1, m_hitCount = 0; // of a skill in several parts
	std::string m_text; // why a catch has failed
	std::vector<BattleUnitData> m_units; // summoned or called

	bool IsLastPart() const { return m_hitIndex == m_hitCount - 1; }
};

struct BattleRound {
	struct Tick { // of poison or healing
		int slot = 0;
		int damage = 0; // a negative one heals
		uint64_t mask = 0;
	};
	struct Anger {
		int slot = 0, anger = 0;
	};
	struct Buffs {
		int slot = 0;
		uint64_t mask = 0;
	};
	struct Speech {
		int slot = 0;
		std::string text;
	};

	std::vector<Tick> poisons, heals; // before the actions
	std::vector<BattleActionData> beastActions, actions;
	std::vector<Anger> angers; // after them
	std::vector<Buffs> buffs;
	std::vector<BattleUnitData> joiners;
	std::vector<Speech> speeches;
};

// A fighter has chosen.
struct BattleChoice {
	int slot = 0;
	bool isRefused = false;
	int skill = 0;
	int anger = 0;
};

// All 0 unless the battle is won. What the four rewards are, only their texts tell.
struct BattleRewards {
	int exp = 0, eventExp = 0;
	int rewardA = 0, rewardB = 0, rewardC = 0, rewardD = 0;
	std::vector<int> itemIds;
};

// One entry of a list of rewards in text form.
struct RewardInfo {
	enum Type {
		kTwoValues = 1,
		kItem = 3,
		kLast = 7
	};
	int m_type = 0;
	int m_value = 0; // of an item its id
	int m_second = 0; // of two values
	std::string m_countText; // of an item
};
