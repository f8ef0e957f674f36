#pragma once
#include "engine/Types.h"
#include <string>

// Records of the configuration that no message carries.

// How a battle skill is shown.
struct SkillActionParam { // tolua_export
	int moveKind = 0; // 0 and 2: the fighter stays where it is // tolua_export
	int actionCode = 0; // 'a' + animation state // tolua_export
	int damageStep = 0; // tolua_export
	int skillId = 0; // tolua_export
	int hitStep = 0; // of the effect // tolua_export
	int frameMs = 0; // between the effect's frames // tolua_export
	bool ghost = false; // tolua_export
	float ghostValue = 0; // tolua_export
	float moveTime = 0; // seconds; also the effect's flight // tolua_export
	int aimPoint = 0; // 0 the slot, 1 to 3 points of the target's UnitHitData // tolua_export
	engine::Point destOffset; // added where the fighter stops beside its target // tolua_export
	engine::Point launchOffset; // tolua_export
	bool preEffect = false; // tolua_export
	bool flies = false; // from the fighter to the target // tolua_export
}; // tolua_export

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
