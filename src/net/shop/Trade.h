#pragma once

class qov_Stream;

// Msg::kTrade
namespace TradeOp {
enum {
	kAsked = 1,
	kAnswer = 2,
	kEnded = 3,
	kOutcome = 7,
};
}

// Trades between players.
namespace MsgDealMgr { // tolua_export
void QueryAcceptTrade(int accept); // tolua_export
void DealMsgSaveTrade(qov_Stream& body); // tolua_export
} // tolua_export
