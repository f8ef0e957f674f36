#pragma once

class GameLayer;
class qov_Stream;

// The hero's attributes and money, one a message.
namespace MsgDealMgr { // tolua_export
// What changed: 1 the level, 0 the experience alone, 6 the fight power (the difference stands in CHero::powerUpdate), -1 anything else.
int DealMsgUpdateHeroData(GameLayer* layer, qov_Stream& body); // tolua_export
} // tolua_export
