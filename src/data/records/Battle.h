#pragma once
#include "data/records/BaseStruct.h"
#include <string>
#include <vector>

// One fighter.
struct BattleUnitData final : __BaseStruct {
	int m_slot = 0; // 1 to 12, holy beasts 1 and 2
	int m_id = 0;
	std::string m_name;
	int m_level = 0;
	int m_hp = 0, m_maxHp = 0;
	int m_anger = 0, m_maxAnger = 0;
	int m_kind = 3; // 0 monster, 1 hero, 2 pet, 3 holy beast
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
};

// What a battle brought, shown afterwards.
struct BattleAwardInfo final : __BaseStruct {
	int firstGain = -1, secondGain = -1; // -1 none
	std::vector<int> itemIds;
};

// How the battle on screen is fought, and what waits for its end. There is one: BattleLayer::_Params.
struct BattleParams {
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
};
