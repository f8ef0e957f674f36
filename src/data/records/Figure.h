#pragma once
#include "data/records/BaseStruct.h"
#include "engine/Types.h"
#include <string>
#include <vector>

// The layers of one kind of effect on a hero.
struct HeroEffectData final : __BaseStruct { // tolua_export
	int type = 0; // 0 weapon glow, 1 wings, 2 mount, 3 lights
	std::vector<std::string> pngFileNameVec;
	std::vector<std::string> aniFileNameVec;
	std::vector<int> zOrders; // by facing; empty: 1
	engine::Point offset;

	const std::vector<std::string>& GetpngFileNameVec() const { return pngFileNameVec; } // tolua_export
	const std::vector<std::string>& GetaniFileNameVec() const { return aniFileNameVec; } // tolua_export
}; // tolua_export

// Where a fighter's bar, its body and the aims of skills are.
struct UnitHitData final : __BaseStruct { // tolua_export
	int id = 0;
	engine::Point points[4] = {{0, 100}, {0, 10}, {0, 40}, {0, 70}};

	// Numbers, each followed by a comma.
	std::string ToStr() const override; // tolua_export
	void FromStr(const std::string& text) override; // tolua_export
	int GetId() const { return id; } // tolua_export
}; // tolua_export

// An area of the screen that a guide points to.
struct FloatRect final : __BaseStruct {
	engine::Point origin{565, 450};
	engine::Size size{62, 63};
};
