#include "net/social/Team.h"
#include "control/Page.h"
#include "data/stores/CHero.h"
#include "engine/platform/Clock.h"
#include "shell/link/Request.h"

enum {
	kTextNotHere = 21400,
	kTextCalledJustNow = 18801
};
static const int64_t kCallPause = 3000; // milliseconds

bool CanTeamHere() {
	if (MySceneType() != CHero::kArena) return true;
	Tip(kTextNotHere);
	return false;
}

namespace MsgDealMgr {

static void Send(int op) { Request(Msg::kTeam).Byte(op).Send(); }
static void Send(int op, int playerId) { Request(Msg::kTeam).Byte(op).UInt(playerId).Send(); }
static void SendAnswer(int op, int playerId, int answer) { Request(Msg::kTeam).Byte(op).Byte(answer).UInt(playerId).Send(); }

// ---- Members

void QueryCreateTeam() {
	if (CanTeamHere()) Send(TeamOp::kCreate);
}
void QueryApplyTeam(int playerId) {
	if (CanTeamHere()) Send(TeamOp::kApply, playerId);
}
void AccpetPlayerTeam(int playerId, int answer) { SendAnswer(TeamOp::kAnswerApplication, playerId, answer); }
void QueryTeamInvite(int playerId) {
	if (CanTeamHere()) Send(TeamOp::kInvite, playerId);
}
void AccpetJoinTeam(int playerId, int answer) {
	if (CanTeamHere()) SendAnswer(TeamOp::kAnswerInvitation, playerId, answer);
}
void QueryLeaveTeam() { Send(TeamOp::kLeave); }
void QueryExpelTeam(int playerId) { Send(TeamOp::kExpel, playerId); }
void QueryTeamLeader(int playerId) { Send(TeamOp::kMakeLeader, playerId); }
void QueryAFKTeam() { Send(TeamOp::kStepAway); }
void QueryBackTeam() {
	if (CanTeamHere()) Send(TeamOp::kComeBack);
}

void QueryCallBackTeam() {
	static int64_t last = -kCallPause;
	int64_t now = engine::steadyMilliseconds();
	if (now - last < kCallPause) return Tip(kTextCalledJustNow);
	last = now;
	Send(TeamOp::kCallBack);
}

// ---- Data

void QueryMyTeamInfo() { Send(TeamOp::kInfo); }
void QueryMyTeamFormation() { Send(TeamOp::kFormation); }
void QueryUpdateTeamFormation() { Send(TeamOp::kSaveFormation); }
void QueryReorderTeam() { QueryUpdateTeamFormation(); }

// ---- Team finder

void QueryPublishTeam(int op, int kind, int playerId) { Request(Msg::kTeam).Byte(op).Byte(kind).UInt(playerId).Send(); }
void QueryTeamList(int kind, int count, int from) { Request(Msg::kTeam).Byte(TeamOp::kList).Byte(kind).Byte(count).Word(from).Send(); }
void QueryQuickTeam(int kind, int row) { Request(Msg::kTeam).Byte(TeamOp::kJoinListed).Byte(kind).UInt(row).Send(); }
void QueryQuickTeam(int kind) { Request(Msg::kTeam).Byte(TeamOp::kJoinAny).Byte(kind).Send(); }

}
