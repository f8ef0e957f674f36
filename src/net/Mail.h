#pragma once
#include <vector>

class qov_Stream;
struct MailData;

// Mails, and gifts for friends.
namespace MsgDealMgr { // tolua_export
// 2 asks for the list, 3 takes a mail's attachments (flag 1: in a run over several mails), 4 opens a mail.
void QueryMailSend(int op, int mailId, int flag); // tolua_export
void QueryMailSend(int op, int unused, const std::vector<int>& mailIds); // 6 acts on these mails // tolua_export
void QueryMailSend(MailData& mail); // to from_name; empties it for the next one, but for the attachments // tolua_export

void QueryFriendGavingMsg(); // what can be given // tolua_export
void QueryFriendGavingPay(int friendId); // tolua_export

void DealFriendGavingMsg(qov_Stream& body); // tolua_export
} // tolua_export
