#pragma once
#include <vector>

class qov_Stream;
struct MailData;

// Msg::kMail
namespace MailOp {
enum {
	kSend = 1,
	kList = 2,
	kTakeAttachments = 3,
	kOpen = 4,
	kActOnMails = 6,
};
}

// Msg::kFriendGift
namespace FriendGiftOp {
enum {
	kOffer = 1,
	kPay = 2,
};
}

// Mails, and gifts for friends.
namespace MsgDealMgr { // tolua_export
// Flag 1 takes attachments in a run over several mails.
void QueryMailSend(int op, int mailId, int flag); // tolua_export
void QueryMailSend(int op, int unused, const std::vector<int>& mailIds); // kActOnMails // tolua_export
void QueryMailSend(MailData& mail); // to from_name; empties it for the next one, but for the attachments // tolua_export

void QueryFriendGavingMsg(); // what can be given // tolua_export
void QueryFriendGavingPay(int friendId); // tolua_export

void DealFriendGavingMsg(qov_Stream& body); // tolua_export
} // tolua_export
