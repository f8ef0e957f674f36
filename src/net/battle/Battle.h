#pragma once

class qov_Stream;
namespace engine {
class Node;
}

// Replies of Msg::kBattleRound.
namespace BattleOp {
enum {
	kRound = 1,
	kChoice = 6, // of a fighter
};
}

// Commands in Msg::kBattleRound.
namespace BattleAct {
enum {
	kSkill = 2,
	kSummon = 5,
	kCatch = 8,
	kRunAway = 9,
	kAuto = 10,
};
}

// Requests of Msg::kPK; its replies count differently.
namespace PKOp {
enum {
	kChallenge = 0,
	kAnswer = 1,
	kAttack = 2, // without asking, in a manor
};
}

// Requests of Msg::kMatch; its replies count differently.
namespace MatchOp {
enum {
	kChallenge = 0,
	kAnswer = 1,
};
}

// Msg::kLeiTai
namespace LeiTaiOp {
enum {
	kButton = 1,
	kState = 2, // points and time
	kRanking = 3,
	kGoThere = 4,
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

// Commands in a battle, duels between players, the ring and forced fights.
namespace MsgDealMgr { // tolua_export
// A BattleAct. The value is the skill, the target a battle position (1 to 12).
void QueryBattleAct(int action, int value, int target); // tolua_export
void QueryPKWithPlayer(int op, int answer, int playerId); // a negative answer is left out // tolua_export
void QueryMatchWithPlayer(int op, int answer, int playerId); // tolua_export
void QueryWatchBattle(int playerId); // tolua_export
void QueryLeiTaiInfo(int op); // tolua_export
void QuerySetForcePVPState(int state); // tolua_export
void QueryForcePVPState(); // tolua_export

void DealMsgPKInfo(engine::Node* gameLayer, qov_Stream& body); // tolua_export
void DealMsgMatchInfo(engine::Node* gameLayer, qov_Stream& body); // tolua_export
void DealMsgWatchBattleInfo(qov_Stream& body); // tolua_export
void DealMsgBattleAccount(qov_Stream& body); // tolua_export
} // tolua_export
