#pragma once

class qov_Stream;

// What a stage of the trials of cultivation shows.
namespace XiuXianHead {
enum {
	kMonster = 1,
	kPlayer = 2,
};
}

namespace MsgDealMgr { // tolua_export
void DealmsgXiuXianInfo(qov_Stream& body); // the trials of cultivation // tolua_export
void DealMsgXJDH(qov_Stream& body); // the sword contest's clock and champions // tolua_export
} // tolua_export
