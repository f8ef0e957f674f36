#pragma once

class qov_Stream;

// Msg::kTeam
namespace TeamOp {
enum {
	kCreate = 1,
	kApply = 2,
	kAnswerApplication = 4,
	kInvite = 5,
	kAnswerInvitation = 6,
	kLeave = 9,
	kExpel = 10,
	kMakeLeader = 11,
	kStepAway = 12,
	kComeBack = 13,
	kCallBack = 15,
	kInfo = 16,
	kFormation = 17,
	kSaveFormation = 18,
	kRequestsVoid = 19, // the player's team has changed
	kPublish = 20,
	kWithdraw = 21,
	kList = 22,
	kJoinListed = 23,
	kJoinAny = 24,
};
}

// Msg::kTeamUpdate: what happens to the teams in the scene
namespace TeamChange {
enum {
	kCreated = 1,
	kJoined,
	kLeft,
	kEnded,
	kNewLeader,
	kSteppedAway,
	kCameBack,
	kLeaderLost,
	kPromoted,
	kJoinedAway,
	kJoinedUnknown, // with the players' looks
};
}

bool CanTeamHere(); // else the player gets a tip; the requests ask it too

// The team. In scenes without teams some requests only show a tip.
namespace MsgDealMgr { // tolua_export
void QueryCreateTeam(); // tolua_export
void QueryApplyTeam(int playerId); // asks to join that player's team // tolua_export
void AccpetPlayerTeam(int playerId, int answer); // 1: he may join // tolua_export
void QueryTeamInvite(int playerId); // tolua_export
void AccpetJoinTeam(int playerId, int answer); // 1: accepts his invitation // tolua_export
void QueryLeaveTeam(); // tolua_export
void QueryExpelTeam(int playerId); // tolua_export
void QueryTeamLeader(int playerId); // he leads from now on // tolua_export
void QueryAFKTeam(); // stays a member, but doesn't follow the leader // tolua_export
void QueryBackTeam(); // follows him again // tolua_export
void QueryCallBackTeam(); // calls the members back, once in three seconds // tolua_export

void QueryMyTeamInfo(); // tolua_export
void QueryMyTeamFormation(); // tolua_export
void QueryUpdateTeamFormation(); // saves its order // tolua_export
void QueryReorderTeam(); // the same // tolua_export

// The team finder lists teams of four kinds, 0 to 3.
void QueryPublishTeam(int op, int kind, int playerId); // kPublish, kWithdraw // tolua_export
void QueryTeamList(int kind, int count, int from); // tolua_export
void QueryQuickTeam(int kind, int row); // joins that one // tolua_export
void QueryQuickTeam(int kind); // joins any // tolua_export

void DealMsgTeamInfo(qov_Stream& body); // tolua_export
void DealMsgUpdateTeam(qov_Stream& body); // tolua_export
} // tolua_export
