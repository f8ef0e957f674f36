#include "net/Relations.h"
#include "shell/Request.h"

namespace MsgDealMgr {

void SaveMarriagePathData(int x, int y, int step) { Request(302).Byte(30).UInt(x).UInt(y).UInt(step).Send(); }
void SaveHYMarriagePathData(int x, int y, int step) { Request(325).Byte(8).UInt(x).UInt(y).UInt(step).Send(); }

}
