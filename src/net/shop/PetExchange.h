#pragma once

class qov_Stream;

// What is given in MarketOp::kExchange.
namespace ExchangeKind {
enum {
	kNone = 0, // an empty place
	kPet = 1,
	kItem = 2,
};
}

// Where pets and items are given for others.
namespace MsgDealMgr { // tolua_export
void QueryExchangeInfo(int op, int kind, int value, int count); // tolua_export
} // tolua_export

// Behind their operations of Msg::kMarket.
void DealPetExchangeList(qov_Stream& body);
void DealPetExchanged(qov_Stream& body);
