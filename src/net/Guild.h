#pragma once

// The guild.
namespace MsgDealMgr {
void QueryIsShowBPName(int isShown); // over the hero's head
}
