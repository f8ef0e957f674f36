#pragma once

class qov_Stream;

// Behind WelfareEvent::kPetRace, kEquipRace, kDayRecharge and kFestivalGift.
namespace OpeningOp {
enum {
	kList = 1,
	kTake = 2,
};
}

// Behind WelfareEvent::kTotalRecharge and kTotalCost.
namespace LadderOp {
enum {
	kList = 0,
	kTake = 1,
};
}

// The events of new servers, and others that reward what was paid or spent.
namespace MsgDealMgr { // tolua_export
void QueryTotalRechar(int event, int op); // tolua_export
void QueryTotalCost(int event, int op); // tolua_export
void QueryGetRecharAward(int event, int op, int value); // WelfareEvent::kAll is no event // tolua_export
void QueryGetCostAward(int event, int op, int value); // tolua_export

void DealMsgDayFirstRecharge(qov_Stream& body); // tolua_export
} // tolua_export

// Hands a reply of the events 13 to 16 and 18 to 21 to the opening events' window, ours or the scripts'; it is dropped while
// that is closed. The body stands behind the event's byte; of the festival, whose list alone comes here, behind the operation.
void ToOpeningWindow(int event, qov_Stream& body);
