#include "net/Market.h"
#include "shell/Request.h"

namespace MsgDealMgr {

void QueryZhiGouInfo(int operation) { Request(257).Byte(operation).Send(); }
void QueryAcceptTrade(int accept) { Request(53).Byte(2).Byte(accept).Send(); }

}
