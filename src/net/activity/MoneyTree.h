#pragma once

class qov_Stream;

// Behind WelfareEvent::kMoneyTree.
namespace MoneyTreeOp {
enum {
	kOpen = 1,
	kShake = 2,
};
}

namespace MsgDealMgr { // tolua_export
void QueryShakeMoneyTree(int event, int op); // tolua_export
void DealMsgYaoQianShu(qov_Stream& body, int op); // tolua_export
} // tolua_export

void DealMoneyTree(qov_Stream& body); // behind WelfareEvent::kMoneyTree
