/*
 * Asks what can be given to a friend and pays for it; the offer goes straight to the open window
 * and is not kept here, while the answer to a payment is shown as a text.
 */
#include "net/social/FriendGift.h"
#include "data/records/Friends.h"
#include "gameUI/shop/welfare/FriendGavingLayer.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "shell/link/Request.h"

static const int kTitleAward = 60008;

namespace MsgDealMgr {

void QueryFriendGavingMsg() { Request(Msg::kFriendGift).Byte(FriendGiftOp::kOffer).Send(); }
void QueryFriendGavingPay(int friendId) { Request(Msg::kFriendGift).Byte(FriendGiftOp::kPay).UInt(friendId).Send(); }

static GiftSet ReadGiftSet(qov_Stream& body) {
	GiftSet set;
	ReadList(body, body.ReadByte(), [&](int) {
		int id = int(body.ReadUInt());
		int value = int(body.ReadUInt());
		// A title goes into fields of its own, which keeps ids and counts equally long and matched
		// by index. A later title in the same set replaces the earlier one.
		if (id == kTitleAward) {
			set.titleKind = id;
			set.titleId = value;
		} else {
			set.ids.push_back(id);
			set.counts.push_back(value);
		}
	});
	return set;
}

static void DealGift(qov_Stream& body) {
	if (!ReadDone(body)) return;
	SendGiftData gift;
	gift.price = int(body.ReadUInt());
	gift.first = ReadGiftSet(body);
	gift.second = ReadGiftSet(body);
	if (FriendGavingLayer* window = FindWindow<FriendGavingLayer>()) window->updateData(gift);
}

void DealFriendGavingMsg(qov_Stream& body) {
	switch (body.ReadByte()) {
	case FriendGiftOp::kOffer:
		DealGift(body);
		break;
	case FriendGiftOp::kPay:
		// Read only to reach the text behind them.
		body.ReadUInt();
		body.ReadByte();
		TipText(body);
		break;
	}
}

static const Replies kFriendGift{{Msg::kFriendGift, DealFriendGavingMsg}};

}
