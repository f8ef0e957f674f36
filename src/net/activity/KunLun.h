#pragma once

class qov_Stream;

// Behind ActivityOp::kKunLun.
namespace KunLunOp {
enum {
	kEnter = 1,
	kRanking = 2,
	kInfo = 3,
	kRooms = 4,
	kChangeRoom = 5,
};
}

// The mountain Kunlun.
namespace MsgDealMgr { // tolua_export
void QueryEnterKunlun(); // tolua_export
void QueryKunLunShanPaiHang(); // tolua_export
void QueryKunLunShanInfo(); // tolua_export
void QueryKunLunShanRoomInfo(); // tolua_export
void QueryChangeKunLunRoom(int room); // tolua_export
void QueryEnterKunlunRoom(int room); // tolua_export

void ReadRoomInfo(qov_Stream& body); // for the open page of rooms // tolua_export
} // tolua_export

// Behind their operations of Msg::kActivity.
void DealKunLun(qov_Stream& body);
void DealKunLunUpdate(qov_Stream& body);
