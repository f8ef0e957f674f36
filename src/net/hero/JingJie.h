#pragma once

class qov_Stream;

// Msg::kJingJie
namespace JingJieOp {
enum {
	kState = 1,
	kShowTitle = 2,
	kSalary = 3,
	kRise = 4,
};
}

// The realm: the rank of cultivation.
namespace MsgDealMgr { // tolua_export
void QueryJingJieInfo(int op, int value); // kState isn't sent: it comes by itself // tolua_export
void DealMsgJingJieInfo(qov_Stream& body); // tolua_export
} // tolua_export
