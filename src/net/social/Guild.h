#pragma once
#include <string>
#include <vector>

class qov_Stream;
struct ApplayInfo;

// Msg::kGuild
namespace GuildOp {
enum {
	kCreateCost = 0,
	kCreate = 1,
	kList = 2,
	kJoin = 3,
	kInvite = 6,
	kAnswerInvitation = 7,
	kApplications = 8,
	kAnswerApplication = 9,
	kMembers = 10,
	kExpel = 11,
	kLeave = 12,
	kChangeNotice = 16,
	kMakeLeader = 19,
	kChangePost = 20,
	kAnswerAllApplications = 23,
	kDrawWages = 24,
	kContribute = 25,
	kInvitation = 26, // from the server
	kEnterManor = 27,
	kManorInfo = 28,
	kTakeAward = 29,
	kHasApplications = 30,
	kNewApplication = 31, // from the server
	kShowName = 32,
};
}

// Msg::kMyGuild
namespace MyGuildOp {
enum {
	kAll = 1,
	kContribution = 2,
};
}

// FactionInfo::selfRank, FactionMemberInfo::roleWeiJie
namespace GuildPost {
enum {
	kLeader = 1,
	kDeputy = 2,
	kElder = 3,
	kMember = 4,
};
inline bool Exists(int post) { return post >= kLeader && post <= kMember; }
inline bool IsOfficer(int post) { return post == kLeader || post == kDeputy; }
}

// The player's guild, and the others that there are.
namespace MsgDealMgr { // tolua_export
void QueryFactionInfo(); // the player's own // tolua_export
void QueryFactionList(); // tolua_export
void QueryFactionMemberList(); // tolua_export

void QueryBangPaiCreateCost(); // tolua_export
void QueryBangPaiCreateByMoney(const std::string& name, const std::string& notice); // tolua_export
void QueryFactionCreateByToken(const std::string& name, const std::string& notice); // tolua_export
void QueryFactionCreateByMoney(const std::string& name, const std::string& notice); // through an NPC // tolua_export

void QueryBangPaiJoin(int guildId); // asks to join // tolua_export
void QueryFactionApplyList(); // who wants to join // tolua_export
void QueryIsExitApply(); // whether anybody does // tolua_export
void QueryFactionDealApply(int answer, int playerId); // tolua_export
void QueryFactionDealAllApply(int answer); // tolua_export
void QueryFactionInvite(int playerId); // tolua_export
void QueryFactionInvite(const std::vector<ApplayInfo>& players);
void QueryFactionDealInvite(int answer, int guildId); // tolua_export

void QueryFactionFireMember(int playerId); // tolua_export
void QueryFactionExit(); // tolua_export
void QueryNominateFactionBoss(int playerId); // he leads from now on // tolua_export
void QueryFactionChangePostIndex(int playerId, int post); // tolua_export
void QueryFactionChangeAnnoucement(const std::string& notice); // tolua_export
void QueryIsShowBPName(int isShown); // over the hero's head // tolua_export

void QueryFactionDrawWages(); // tolua_export
void QueryFactionContribution(int amount); // tolua_export
void QueryTakeFactionAward(); // tolua_export

void QueryBangPaiEnterZone(int guildId); // its manor // tolua_export
void QueryFactionZoneInfo(); // tolua_export

void DealMsgBangPai(qov_Stream& body); // tolua_export
void DealMsgBangPaiOption(qov_Stream& body); // tolua_export
} // tolua_export

void SetMyGuild(int id); // whichever message tells that the player is in another guild, or in none: 0
