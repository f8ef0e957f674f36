#pragma once
#include <string>
#include <vector>

class qov_Stream;
struct ApplayInfo;

// The guild, and guild battles.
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
void QueryTakeFactionTaskAward(int taskId); // tolua_export
inline void QueryFactionTaskInfo() {} // the server tells by itself // tolua_export

void QueryBangPaiEnterZone(int guildId); // its manor // tolua_export
void QueryFactionZoneInfo(); // tolua_export
void QueryFactionZonePK(int playerId); // a fight in there // tolua_export

// 1, 11 and 17 list who takes part, 4 and 14 the score; the second and third are of battles between servers.
void QueryFactionBattleInfo(int op); // tolua_export
void QueryFactionBattle(int playerId, int op); // 5, between servers 15 // tolua_export

void QueryShowChengZhanJiHua(); // the city war's plan // tolua_export
void QueryChanlengeLingmo(); // tolua_export
void QueryXianHuaRankList(int op); // who got the most flowers // tolua_export

void DealMsgBangPai(qov_Stream& body); // tolua_export
void DealMsgBangPaiBattle(qov_Stream& body); // tolua_export
} // tolua_export
