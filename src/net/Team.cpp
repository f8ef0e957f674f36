/*
 * Turns team actions into requests on one message, told apart by the operation byte that comes
 * first. The three small senders fix the layouts: the operation alone, with a player, or with an
 * answer and a player. Creating, applying, inviting, answering an invitation and coming back pass
 * CanTeamHere first, which in the arena shows a tip and stops them; leaving and the data queries
 * go out anywhere.
 */
#include "net/Team.h"
#include "control/Page.h"
#include "data/stores/CHero.h"
#include "engine/platform/Clock.h"
#include "shell/link/Request.h"

enum {
	kTextNotHere = 21400,
	kTextCalledJustNow = 18801
};
static const int64_t kCallPause = 3000; // milliseconds

namespace MsgDealMgr {

static void Send(int op) { Request(Msg::kTeam).Byte(op).Send(); }
static void Send(int op, int playerId) { Request(Msg::kTeam).Byte(op).UInt(playerId).Send(); }
static void SendAnswer(int op, int playerId, int answer) { Request(Msg::kTeam).Byte(op).Byte(answer).UInt(playerId).Send(); }

static bool CanTeamHere() {
	if (MySceneType() != CHero::kArena) return true;
	Tip(kTextNotHere);
	return false;
}

// ---- Members

void QueryCreateTeam() {
	if (CanTeamHere()) Send(1);
}
void QueryApplyTeam(int playerId) {
	if (CanTeamHere()) Send(2, playerId);
}
void AccpetPlayerTeam(int playerId, int answer) { SendAnswer(4, playerId, answer); }
void QueryTeamInvite(int playerId) {
	if (CanTeamHere()) Send(5, playerId);
}
void AccpetJoinTeam(int playerId, int answer) {
	if (CanTeamHere()) SendAnswer(6, playerId, answer);
}
void QueryLeaveTeam() { Send(9); }
void QueryExpelTeam(int playerId) { Send(10, playerId); }
void QueryTeamLeader(int playerId) { Send(11, playerId); }
void QueryAFKTeam() { Send(12); }
void QueryBackTeam() {
	if (CanTeamHere()) Send(13);
}

void QueryCallBackTeam() {
	// Starts one pause in the past, so the first call passes even at clock 0: 0 + 3000 isn't below
	// 3000. A refused call doesn't move the time, so trying again never lengthens the wait.
	static int64_t last = -kCallPause;
	int64_t now = engine::steadyMilliseconds();
	if (now - last < kCallPause) return Tip(kTextCalledJustNow);
	last = now;
	Send(15);
}

// ---- Data

void QueryMyTeamInfo() { Send(16); }
void QueryMyTeamFormation() { Send(17); }
void QueryUpdateTeamFormation() { Send(18); }
void QueryReorderTeam() { QueryUpdateTeamFormation(); }

// ---- Team finder

void QueryPublishTeam(int op, int kind, int playerId) { Request(Msg::kTeam).Byte(op).Byte(kind).UInt(playerId).Send(); }
void QueryTeamList(int kind, int count, int from) { Request(Msg::kTeam).Byte(22).Byte(kind).Byte(count).Word(from).Send(); }
void QueryQuickTeam(int kind, int row) { Request(Msg::kTeam).Byte(23).Byte(kind).UInt(row).Send(); }
void QueryQuickTeam(int kind) { Request(Msg::kTeam).Byte(24).Byte(kind).Send(); }

}
