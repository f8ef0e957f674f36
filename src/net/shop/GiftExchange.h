#pragma once

class qov_Stream;

// Gifts for what the player has collected.
namespace MsgDealMgr { // tolua_export
void QueryExCangeInfo(); // what can be exchanged // tolua_export
void QueryExChangeById(int id); // tolua_export
void QueryTakeChangeGift(int value); // tolua_export
} // tolua_export

// Behind their operations of Msg::kActivity.
void DealExchangeGifts(qov_Stream& body);
void DealGiftExchanged(qov_Stream& body);
void DealExchangeTaken(qov_Stream& body);
