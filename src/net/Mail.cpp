/*
 * Sends mails and mail operations, and deals with gifts for friends. The three forms of
 * QueryMailSend share one message id and differ in what follows the operation: one mail, a list of
 * mails, or a whole new mail. Gift replies arrive through kMail at DealFriendGavingMsg, which
 * passes an offer to the open gift window and shows the text that answers a payment.
 */
#include "net/Mail.h"
#include "boot/device/CallJava.h"
#include "boot/update/qov_Download.h"
#include "data/Texts.h"
#include "data/records/Friends.h"
#include "data/records/Mail.h"
#include "gameUI/shop/welfare/FriendGavingLayer.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "shell/link/Request.h"

static const size_t kAttachments = 3;
static const int kNoAttachment = 255;
static const size_t kMailsPerFrame = 29;
static const int kTitleAward = 60008;

namespace MsgDealMgr {

// ---- Mails

void QueryMailSend(int op, int mailId, int flag) {
	Request request(Msg::kMail);
	request.Byte(op);
	// The other operations carry no mail id, only the flag.
	if (op == MailOp::kTakeAttachments || op == MailOp::kOpen) request.UInt(mailId);
	request.Byte(flag).Send();
}

void QueryMailSend(int op, int, const std::vector<int>& mailIds) {
	// Any other operation sends just how many ids there are, not the ids.
	if (op != MailOp::kActOnMails) {
		Request(Msg::kMail).Byte(op).UInt(int64_t(mailIds.size())).Send();
		return;
	}
	// Each frame repeats the operation and has its own count. 60 mails go out as 29, 29 and 2.
	InFrames(mailIds, kMailsPerFrame, [=](auto first, auto last) {
		Request request(Msg::kMail);
		// The count has to be taken before the loop moves first.
		request.Byte(op).UInt(last - first);
		for (; first != last; ++first) request.UInt(*first);
		request.Send();
	});
}

// The service learns what the player plays on.
static std::string TextFor(const MailData& mail) {
	// A mail to the system gets a prefix: version 1.0, Android 9, code 7 and the text "hi" become
	// "1.0@9@7$$$hi".
	if (mail.from_name != Str(kTextSystem)) return mail.message;
	return qov_Download::GetClientVerion() + '@' + CallJava_GetAndroidVersion() + '@' + std::to_string(qov_Download::GetClientADCode()) + "$$$" + mail.message;
}

void QueryMailSend(MailData& mail) {
	RequestOf<1024> request(Msg::kMail);
	request.Byte(MailOp::kSend).Byte(1).Text(mail.from_name);
	// Three slots are always written. One item at position 4, two of it, gives 4, 2 and then four
	// times 255.
	for (size_t i = 0; i < kAttachments; ++i) {
		bool isUsed = i < mail.item.size();
		request.Byte(isUsed ? mail.item[i].m_pos : kNoAttachment).Byte(isUsed ? mail.item[i].m_num : kNoAttachment);
	}
	request.UInt(mail.money).FreeText(TextFor(mail));
	// If sending fails the mail stays filled in, so the player's text isn't lost.
	if (!request.Send()) return;
	mail.from_name.clear();
	mail.message.clear();
	mail.money = 0;
}

// ---- Gifts

void QueryFriendGavingMsg() { Request(Msg::kFriendGift).Byte(FriendGiftOp::kOffer).Send(); }
void QueryFriendGavingPay(int friendId) { Request(Msg::kFriendGift).Byte(FriendGiftOp::kPay).UInt(friendId).Send(); }

static GiftSet ReadGiftSet(qov_Stream& body) {
	GiftSet set;
	ReadList(body, body.ReadByte(), [&](int) {
		int id = int(body.ReadUInt());
		int value = int(body.ReadUInt());
		// For a title the second number is its id, not a count, so it stays out of the two lists.
		// The pairs (1001, 2) and (60008, 5) give ids {1001}, counts {2} and titleId 5.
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
	int result = body.ReadByte();
	if (result == Result::kFailed) return TipText(body);
	if (result != Result::kDone) return;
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
		// The number and the byte are skipped only to get to the text behind them.
		body.ReadUInt();
		body.ReadByte();
		TipText(body);
		break;
	}
}

static const Replies kMail{{Msg::kFriendGift, DealFriendGavingMsg}};

}
