#pragma once

// The gift for sharing the game with friends.
namespace MsgDealMgr { // tolua_export
void QueryKeshShareGift(int kind); // a gameShareShowLayer::Moment // tolua_export
} // tolua_export
