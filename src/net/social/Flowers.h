#pragma once

class qov_Stream;

// Msg::kFlowers
namespace FlowerOp {
enum {
	kRanking = 6,
};
}

// Who got the most flowers.
namespace MsgDealMgr { // tolua_export
void QueryXianHuaRankList(int op); // tolua_export
void DealMsgXianHua(qov_Stream& body); // tolua_export
} // tolua_export
