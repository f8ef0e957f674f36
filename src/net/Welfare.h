#pragma once

// Events and gifts.
namespace MsgDealMgr { // tolua_export
void QueryKeshShareGift(int kind); // tolua_export
} // tolua_export
