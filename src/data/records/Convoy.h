#pragma once
#include "data/records/BaseStruct.h"
#include <string>

// An escort: of the task page, or the cart that follows a hero.
struct ConvoyData final : __BaseStruct { // tolua_export
	std::string Text;
	int Quality = 0; // 0 to 4
	int TotalNum = 0, DoneNum = 0;
	int Award = 0; // shown in image digits
	int TargetScene = 0, TargetNpc = 0;
	int RefreshNum = 0; // -1 while under way
}; // tolua_export
