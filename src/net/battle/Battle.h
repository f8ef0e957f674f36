#pragma once

class qov_Stream;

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

// A battle from its start to its rewards. What the server says of it is read with BattleReaders.h.
namespace MsgDealMgr { // tolua_export
// A BattleAct. The value is the skill, the target a battle position (1 to 12).
void QueryBattleAct(int action, int value, int target); // tolua_export
void DealMsgBattleAccount(qov_Stream& body); // tolua_export
} // tolua_export
