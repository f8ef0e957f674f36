#pragma once

class qov_Stream;

// Msg::kPetGems
namespace GemOp {
enum {
	kAll = 1,
	kSet = 2,
	kTakeOut = 3,
	kUpgrade = 4,
};
}

// The gems of the five fighting positions.
namespace MsgDealMgr { // tolua_export
void QueryDiamondInfo(int op); // tolua_export
void QueryDiamondXiangQian(int op, int pet, int slot, int gemId); // tolua_export

void DealDiamondInfo(qov_Stream& body); // tolua_export
} // tolua_export
