#pragma once

// Walking, scenes and NPCs.
namespace MsgDealMgr { // tolua_export
void QueryCanBattle(int reason); // 1 ready for the next encounter, 2 and 3 start and stop looking for monsters // tolua_export
void QueryNpcChatOption(int option); // tolua_export
} // tolua_export
