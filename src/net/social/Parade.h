#pragma once

class qov_Stream;

// Msg::kHYMarriage
namespace ParadeOp {
enum {
	kStart = 1,
	kLove = 2,
	kCandy = 3,
	kWish = 4,
	kGuestFireworks = 5,
	kHappiness = 6,
	kCar = 7,
	kPosition = 8,
	kEnd = 9,
	kLoveFlag = 10,
	kFireworks = 11,
	kFlowers = 12,
	kMenu = 13,
};
}

void DealParade(int op, qov_Stream& body); // a ParadeOp

// The two kinds of wedding ask for the same things under different messages and numbers.
struct ParadeRequest {
	int op; // a MarriageOp
	int secondKindOp; // a ParadeOp
};
void QueryParade(bool isSecondKind, ParadeRequest request);

// Parades of the second kind of wedding.
namespace MsgDealMgr { // tolua_export
void QueryHYMarriageInfo(int op, int unused); // tolua_export
void SaveHYMarriagePathData(int x, int y, int step); // as SaveMarriagePathData // tolua_export

void DealMsgHYMarriageInfo(qov_Stream& body); // tolua_export
} // tolua_export
