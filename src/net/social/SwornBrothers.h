#pragma once

class qov_Stream;

// Msg::kJieYi
namespace JieYiOp {
enum {
	kInfo = 2,
	kShowName = 10,
	kInvitation = 11,
};
}

// The oath of the player and his sworn brothers, which the scripts show.
namespace MsgDealMgr { // tolua_export
void QueryIsShowJieYiName(int isShown); // the oath's name over the hero's head // tolua_export

void DealMsgJieYiMain(qov_Stream& body); // tolua_export
} // tolua_export
