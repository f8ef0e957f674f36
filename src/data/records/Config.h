#pragma once
#include "engine/Types.h"
#include <string>

// Records of the configuration that no message carries.

// How a battle skill is shown.
struct SkillActionParam {
	int moveKind = 0; // 0 and 2: the fighter stays where it is
	int actionCode = 0; // 'a' + animation state
	int damageStep = 0;
	int skillId = 0;
	int hitStep = 0; // of the effect
	int frameMs = 0; // between the effect's frames
	bool ghost = false;
	float ghostValue = 0;
	float moveTime = 0; // seconds; also the effect's flight
	int aimPoint = 0; // 0 the slot, 1 to 3 points of the target's UnitHitData
	engine::Point destOffset; // added where the fighter stops beside its target
	engine::Point launchOffset;
	bool preEffect = false;
	bool flies = false; // from the fighter to the target
};

struct BT_Buff {
	int id = 0;
	std::string name;
	std::string desc;
};

// One step of the four bloodlines.
struct XueMaiData {
	struct Line {
		int kind1 = 0, value1 = 0, kind2 = 0, value2 = 0;
	};

	int level = 0;
	int step = 0;
	Line lines[4];
};
