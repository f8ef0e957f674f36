#pragma once

class qov_Stream;

// Msg::kMine
namespace MineOp {
enum {
	kList = 1,
	kTakeAward = 3,
	kUpgrade = 4,
	kChanged = 5,
};
}

namespace MsgDealMgr { // tolua_export
void QueryMineList(); // tolua_export
void QueryTakeMineAward(int mineId); // tolua_export
void QueryUpgradeMine(int mineId); // tolua_export

void DealMsgMineInfo(qov_Stream& body); // tolua_export
} // tolua_export
