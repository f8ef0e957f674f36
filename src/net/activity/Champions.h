#pragma once

class qov_Stream;

// Msg::kChampions
namespace ChampionsOp {
enum {
	kTimer = 11,
	kList = 12,
};
}

// The sword contest's clock and champions.
namespace MsgDealMgr { // tolua_export
void QueryXJDHTimer(int kind); // tolua_export
void QueryXJDHchampion(); // tolua_export

void DealMsgXJDH(qov_Stream& body); // tolua_export
} // tolua_export
