#pragma once

// Msg::kLunDao
namespace LunDaoOp {
enum {
	kEnter = 1,
	kRanking = 2,
	kInfo = 3,
	kRooms = 4,
	kChangeRoom = 5,
	kTask = 6,
};
}

// The debate, in rooms that the players of all servers share.
namespace MsgDealMgr { // tolua_export
void QueryLunDaoInfo(int op, int value); // the value is the room to change to // tolua_export
} // tolua_export
