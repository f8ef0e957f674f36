#pragma once

class qov_Stream;

// Msg::kVip
namespace VipOp {
enum {
	kAwards = 1,
	kBuyMonthCard = 2,
	kTakeGift = 3,
	kState = 4,
	kDungeonTimes = 5, // what members can buy
	kBuyDungeonTime = 6,
	kTakeDailyGift = 7,
	kTakeCardAward = 8,
	kCards = 9, // the privilege cards on offer
};
}

// The player's VIP level and cards.
namespace MsgDealMgr { // tolua_export
void QueryVipInfo(int op); // tolua_export
void DealMsgVIPInfo(qov_Stream& body); // only into the stores // tolua_export
} // tolua_export
