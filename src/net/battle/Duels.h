#pragma once

class qov_Stream;
namespace engine {
class Node;
}

// Requests of Msg::kPK; its replies count differently.
namespace PKOp {
enum {
	kChallenge = 0,
	kAnswer = 1,
	kAttack = 2, // without asking, in a guild's manor
};
}

// Requests of Msg::kMatch; its replies count differently.
namespace MatchOp {
enum {
	kChallenge = 0,
	kAnswer = 1,
};
}

// Msg::kForcePvp
namespace ForcePvpOp {
enum {
	kWarning = 1,
	kSet = 2,
	kState = 3,
};
}

// Fights between players: challenges, matches, watching, forced ones.
namespace MsgDealMgr { // tolua_export
void QueryPKWithPlayer(int op, int answer, int playerId); // a negative answer is left out // tolua_export
void QueryFactionZonePK(int playerId); // without asking, in a guild's manor // tolua_export
void QueryMatchWithPlayer(int op, int answer, int playerId); // tolua_export
void QueryWatchBattle(int playerId); // tolua_export
void QuerySetForcePVPState(int state); // tolua_export
void QueryForcePVPState(); // tolua_export
void QuerryForbidFight(int refuse); // duels: 1 refuses them // tolua_export
void QuerryForbidZhiZun(int first, int second); // the same for the supreme challenge; only scripts know the values // tolua_export

void DealMsgPKInfo(engine::Node* gameLayer, qov_Stream& body); // tolua_export
void DealMsgMatchInfo(engine::Node* gameLayer, qov_Stream& body); // tolua_export
void DealMsgWatchBattleInfo(qov_Stream& body); // tolua_export
void DealForbidFight(qov_Stream& body); // tolua_export
void DealForbidZhiZun(qov_Stream& body); // tolua_export
} // tolua_export
