#pragma once
#include "shell/MsgDealMgr.h"
#include "shell/Request.h"

// Requests that a loading map sends and whose features aren't built yet. Whoever builds one takes its line out.
namespace MsgDealMgr {
inline void QueryFactionInfo() { Request(80).Byte(1).Send(); }
inline void QueryFactionList() { Request(54).Byte(2).Send(); }
inline void QueryFactionPlantInfo() { Request(110).Byte(1).Send(); }
inline void QueryFriendList() { QueryMsgHeader(42); }
inline void QueryJiaYuan(int op) { Request(335).Byte(op).Send(); }
inline void QueryJiaYuanCangKu(int page) { Request(335).Byte(27).Byte(page).Send(); }
inline void QueryJiaYuanZx(int page) { Request(335).Byte(44).Byte(page).Send(); }
inline void QueryMailSend(int op, int, int flag) { Request(128).Byte(op).Byte(flag).Send(); }
inline void QueryShituList() { Request(109).Byte(4).Send(); }
inline void QueryShowChengZhanJiHua() { Request(321).Byte(4).Send(); }
}
