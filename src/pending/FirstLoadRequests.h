#pragma once
#include "pending/MapRequests.h"
#include "shell/MsgDealMgr.h"
#include "shell/Request.h"

// Requests that a loading map sends and whose features aren't built yet. Whoever builds one takes its line out.
namespace MsgDealMgr {
inline void QueryConvoyInitState() { Request(229).Byte(18).Send(); }
inline void QueryDailyBossInfo(int op, int, int) { Request(225).Byte(op).Send(); }
inline void QueryFirstFanpai() { Request(222).Byte(112).Byte(4).Send(); }
inline void QueryFirstLoginKuaFuDuoBao() { Request(222).Byte(90).Byte(4).Send(); }
inline void QueryFirstRenShenGuo() { Request(222).Byte(94).Byte(9).Send(); }
inline void QueryFirstShuQiHuoDong() { Request(222).Byte(121).Byte(1).Send(); }
inline void QueryFirstTangBaoCiFu() { Request(222).Byte(96).Byte(6).Send(); }
inline void QueryFirstXinFuKaiFu() { Request(222).Byte(120).Byte(1).Send(); }
inline void QueryFirstYaoShiDuoBao() { Request(222).Byte(111).Byte(3).Send(); }
inline void QueryGotTaskList() { QueryMsgHeader(37); }
inline void QueryHuoDongInfo() { Request(199).Word(1).Send(); }
inline void QueryKaifuHuodong(int event, int op, int) { Request(222).Byte(event).Byte(op).Send(); }
inline void QueryLingQiButton(int op) { Request(199).Word(op).Send(); }
inline void QueryRushGateInfo(int op, int) { Request(213).Byte(op).Send(); }
inline void QueryStageGoalsInfo() { Request(223).Byte(1).Send(); }
inline void QueryVipInfo(int op) { Request(220).Byte(op).Send(); }
}
