#pragma once

class qov_Stream;

// Msg::kTournament. Up to 8 the solo challenge; the bracket has other operations for its later rounds.
namespace TournamentOp {
enum {
	kOpen = 1,
	kOpenSolo = 2,
	kGroupRanking = 3,
	kRival = 4,
	kNewRivals = 5,
	kBuyChallenge = 6,
	kEndCooldown = 7,
	kGroup = 8,
	kBracket = 21,
	kNode = 22,
	kBet = 23,
	kWatch = 24,
	kTimer = 25,
	kScore = 26,
	kScoreChanged = 27,
	kLaterBracket = 28,
	kLaterNode = 29,
};
}

// Msg::kTournamentAwards
namespace TournamentAwardOp {
enum {
	kList = 8,
	kTake = 9,
};
}

// The solo challenge and the bracket.
namespace MsgDealMgr { // tolua_export
void QueryWWDXFinalInfo(int page, int series); // tolua_export
void QueryWWDXNodeInfo(int page, int node, int series); // tolua_export
void QueryWWDXBet(int page, int node, int playerId); // tolua_export
void QueryWWDXBattle(); // watches the current fight // tolua_export
void QueryWWDXTimer(); // tolua_export
void QueryWWDXScore(); // tolua_export
void QuerySingleImmortalInfo(int op, int value); // the value is a group or a rival // tolua_export

// Its awards.
void QueryQunXianZBByOP(int op); // tolua_export
void QueryQunXianZBByOP1(int op, int index); // tolua_export

void DealMsgSingleImmortal(qov_Stream& body); // tolua_export
} // tolua_export
