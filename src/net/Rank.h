#pragma once

class qov_Stream;

// Rankings, the arena, worshipped players and tournaments.
namespace MsgDealMgr { // tolua_export
void QueryRankList(int type); // 1 to 9 // tolua_export

void QueryArenaList(int op); // 0 opens it, 2 and 3 its other tabs, 14 ends the wait, 15 buys challenges // tolua_export
void QueryArenaChallenge(int op, int playerId, int rank, int extra); // tolua_export

void QueryMobaiInfo(int op); // 1: the statues // tolua_export
void QueryWorshipInfo(int op, int first, int second, int third); // 2: the page of a statue, which is the first value alone // tolua_export

void QueryLunDaoInfo(int op, int value); // the debate; 5 enters the room with that number // tolua_export

// The bracket tournament. Its later rounds have operations of their own.
void QueryWWDXFinalInfo(int group, int round); // tolua_export
void QueryWWDXNodeInfo(int group, int node, int round); // tolua_export
void QueryWWDXBet(int group, int side, int amount); // tolua_export
void QueryWWDXBattle(); // watches the current fight // tolua_export
void QueryWWDXTimer(); // tolua_export
void QueryWWDXScore(); // tolua_export
void QuerySingleImmortalInfo(int op, int value); // 3: a group's ranking, 4: a rival // tolua_export

// The tournament's awards, and its champions.
void QueryQunXianZBByOP(int op); // tolua_export
void QueryQunXianZBByOP1(int op, int index); // tolua_export
void QueryXJDHTimer(int kind); // tolua_export
void QueryXJDHchampion(); // tolua_export

void DealMsgMobaiInfo(qov_Stream& body); // tolua_export
} // tolua_export
