/*
 * Sends the battle request and the option chosen with an NPC.
 */
#include "net/World.h"
#include "shell/Request.h"

namespace MsgDealMgr {

void QueryCanBattle(int reason) { Request(204).Byte(reason).Send(); }
void QueryNpcChatOption(int option) { Request(13).Byte(2).Byte(1).Byte(0).UInt(option).Send(); }

}
