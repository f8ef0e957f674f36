#pragma once

class qov_Stream;

// Msg::kFriendGift
namespace FriendGiftOp {
enum {
	kOffer = 1,
	kPay = 2,
};
}

// A gift that is bought for a friend.
namespace MsgDealMgr { // tolua_export
void QueryFriendGavingMsg(); // what can be given // tolua_export
void QueryFriendGavingPay(int friendId); // tolua_export

void DealFriendGavingMsg(qov_Stream& body); // tolua_export
} // tolua_export
