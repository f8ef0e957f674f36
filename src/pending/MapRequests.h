#pragma once

// Requests that the map sends, until their features bring them.
namespace MsgDealMgr {
void QueryCangBaotuInfo(int op);
void QueryConvoyFight(int playerId);
void QueryConvoyGoldFight(int playerId);
void QueryFactionBattle(int targetId, int op);
void QueryFactionZonePK(int playerId);
void QueryMyTeamInfo();
void QueryNianshouInfo(int op);
void QueryYuRenJie(int op);
}
