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

// How the player's own escort goes on. The mine's notices and choices share one state in the game scene.
struct EscortProgress {
	bool IsAutoConvoy = false; // accepted: walks on by itself
	bool IsMineWaiting = false; // automatic mode
	bool WasMineWaiting = false;
	std::string MineText; // a notice is pending while it isn't empty
	int MineTaskKind = 0; // 3 ends the chain
	int MineTargetId = -1;
};
