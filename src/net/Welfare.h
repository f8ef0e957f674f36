#pragma once
#include <string>

// Events and gifts.
namespace MsgDealMgr { // tolua_export
void QueryKeshShareGift(int kind); // tolua_export
void QueryVipInfo(int operation);
void QuerySendPassWord(int event, const std::string& code); // of a gift
} // tolua_export
