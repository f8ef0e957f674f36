#pragma once

class GameLayer;
class qov_Stream;

// Commands in a battle, duels between players, the ring and forced fights.
namespace MsgDealMgr { // tolua_export
// 2: a skill (the value) on a battle position (1 to 12), 9: run away, 10: fight automatically.
void QueryBattleAct(int action, int value, int target); // tolua_export
void QueryPKWithPlayer(int op, int answer, int playerId); // a negative answer is left out // tolua_export
void QueryMatchWithPlayer(int op, int answer, int playerId); // tolua_export
void QueryWatchBattle(int playerId); // tolua_export
void QueryLeiTaiInfo(int op); // 2 the state, 3 enter, 4 go there // tolua_export
void QuerySetForcePVPState(int state); // tolua_export
void QueryForcePVPState(); // tolua_export

void DealMsgPKInfo(GameLayer* layer, qov_Stream& body); // tolua_export
void DealMsgMatchInfo(GameLayer* layer, qov_Stream& body); // tolua_export
void DealMsgWatchBattleInfo(qov_Stream& body); // tolua_export
void DealMsgBattleAccount(qov_Stream& body); // tolua_export
} // tolua_export
