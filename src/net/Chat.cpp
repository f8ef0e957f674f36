#include "net/Chat.h"
#include "shell/Request.h"

namespace MsgDealMgr {

void QuerryBiaoqingbao() { Request(327).Byte(1).Send(); }

}
