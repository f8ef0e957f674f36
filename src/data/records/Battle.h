#pragma once
#include "data/records/BaseStruct.h"
#include <cstdint>
#include <string>
#include <vector>

// One fighter.
struct BattleUnitData final : __BaseStruct {
	enum Kind {
		kMonster,
		kHero,
		kPet,
		kHolyBeast
	};

	int m_slot = 0; // 1 to 12, holy beasts 1 and 2
	int m_id = 0;
	std::string m_name;
	int m_level = 0;
	int m_hp = 0, m_maxHp = 0;
	int m_anger = 0, m_maxAnger = 0;
	int m_kind = kHolyBeast;
	std::vector<int> m_skills; // of a pet
	int m_profession = 0;
	int m_sex = 0;
	int m_heroExtra = 0;
	int m_scale = 100; // percent
	int m_speedLimit = 0;
	int m_fixedSpeed = 0; // 1 to 4, 0 free
	int m_appearance = 0;
	bool m_hidden = false; // enters with a show
	int m_owner = -1; // slot of a pet's owner
	int m_quality = 0; // of monsters and pets
	uint64_t m_buffMask = 0; // that it enters with
};

// What a battle brought, shown afterwards.
struct BattleAwardInfo final : __BaseStruct {
	int firstGain = -1, secondGain = -1; // -1 none
	std::vector<int> itemIds;
};

// How the battle on screen is fought, what waits for its end, and what the next one begins with. There is one: BattleLayer::Params().
struct BattleParams {
	enum Type {
		kQuick = 1,
		kWorldBoss = 53,
		kThreeStars = 67, // the sooner it is won, the more are left
		kTwoLogos = 78,
		kNoLevels = 200
	};

	bool m_autoMode = true;
	bool m_autoLocked = false; // by the server
	int m_battleType = 0;
	float m_actionDelay = 3; // seconds
	int m_startRound = 0; // fought before the player saw it
	int m_maxRounds = 30;
	int m_selectSeconds = 10;
	int m_runAwayFlag = 0;
	std::vector<std::string> m_delayTips;
	BattleAwardInfo m_award;
	bool m_autoTask = false; // the hero walks to a fight by itself
	int m_speedUpRate = 1;

	void SetBattleType(int type, bool autoMode, bool autoLocked, int selectSeconds, int startRound, int maxRounds, int runAwayFlag) {
		m_battleType = type;
		m_actionDelay = type == kQuick ? 0.1f : 0.5f;
		m_autoMode = autoMode;
		m_autoLocked = autoLocked;
		m_selectSeconds = selectSeconds;
		m_startRound = startRound;
		m_maxRounds = maxRounds;
		m_runAwayFlag = runAwayFlag;
	}
	bool GetAutoMode() const { return m_autoMode; }
	bool SetAutoMode(bool on) { // false while it is locked
		if (!m_autoLocked) m_autoMode = on;
		return !m_autoLocked;
	}
	static int GetSkillAnger(int skillId) { return skillId == 3 || skillId == 6 || skillId == 9 ? 100 : 0; }
};
