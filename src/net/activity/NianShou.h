#pragma once

class qov_Stream;

constexpr int kNewYearBeast = 304; // its picture, by which the map and the server know it

// Behind WelfareEvent::kNianShou.
namespace NianShouOp {
enum {
	kFirecracker = 2,
	kTorch = 3,
	kState = 4,
	kGone = 5,
	kFireworks = 6,
	kMoreFireworks = 7,
};
}

// The new-year beast.
namespace MsgDealMgr { // tolua_export
void QueryNianshouInfo(int op); // tolua_export
} // tolua_export

void DealNianShou(qov_Stream& body); // behind the event's byte of Msg::kWelfare
