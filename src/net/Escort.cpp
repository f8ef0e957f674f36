#include "net/Escort.h"
#include "shell/Request.h"

namespace MsgDealMgr {

void QueryConvoyFinish() { Request(229).Byte(13).Send(); }
void QueryConvoyGoldInfo() { Request(229).Byte(14).Send(); }

}
