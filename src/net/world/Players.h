#pragma once

class qov_Stream;

// What Msg::kOtherPlayer is asked for.
namespace PlayerView {
enum {
	kWindow = 0,
	kRenShenGuo = 1, // an event of the scripts
	kHomeGuard = 2,
};
}

// The players in sight, and what one of them is like.
namespace MsgDealMgr { // tolua_export
void QueryPlayerInfo(int playerId); // tolua_export
// The mode is a PlayerView.
void QueryOtherPlayerInfo(int playerId, int mode, int flag); // tolua_export

int DealMsgOtherPlayerInfo(qov_Stream& body, int mode); // opens no window; 0: refused // tolua_export
} // tolua_export
