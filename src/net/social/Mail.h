#pragma once
#include <vector>

class qov_Stream;
struct MailData;
namespace engine {
class Node;
}

// Msg::kMail
namespace MailOp {
enum {
	kSend = 1,
	kList = 2,
	kTakeAttachments = 3,
	kOpen = 4,
	kArrived = 5,
	kActOnMails = 6, // from the server: it has taken these away
};
}

// Msg::kFriendGift
namespace FriendGiftOp {
enum {
	kOffer = 1,
	kPay = 2,
};
}

// What collecting all mails comes to next: the first that holds something, and the text that says why it can't be taken, or 0.
struct NextMail {
	const MailData* mail = nullptr;
	int refusal = 0;
};
NextMail NextToCollect(const std::vector<MailData>& mails, bool isBagFull, int pets);
bool CollectNextMail(); // of the new ones; false when none is left, or after the tip of a refusal
void KeepAsRead(int mailId); // a new mail leaves its list; its text stays on the device

// Mails, and gifts for friends.
namespace MsgDealMgr { // tolua_export
// Flag 1 takes attachments in a run over several mails.
void QueryMailSend(int op, int mailId, int flag); // tolua_export
void QueryMailSend(int op, int unused, const std::vector<int>& mailIds); // kActOnMails // tolua_export
void QueryMailSend(MailData& mail); // to from_name; empties it for the next one, but for the attachments // tolua_export

void QueryFriendGavingMsg(); // what can be given // tolua_export
void QueryFriendGavingPay(int friendId); // tolua_export

void DealMsgMailList(engine::Node* gameLayer, qov_Stream& body); // tolua_export
void DealFriendGavingMsg(qov_Stream& body); // tolua_export
} // tolua_export
