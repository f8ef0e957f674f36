#pragma once

// Requests that the map sends, until their features bring them.
namespace MsgDealMgr {
void QueryFactionBattle(int targetId, int op);
void QueryFactionZonePK(int playerId);
void QueryMyTeamInfo();
}
