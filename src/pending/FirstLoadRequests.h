/*
 * Builds small requests inline: a message number, then its fields in sending order, then Send.
 * Bytes and words differ in width, so swapping Byte for Word changes the message. Unnamed
 * parameters keep the callers' signature but are not sent.
 */
#pragma once
#include "pending/MapRequests.h"
#include "shell/MsgDealMgr.h"
#include "shell/Request.h"

// Requests that a loading map sends and whose features aren't built yet. Whoever builds one takes its line out.
namespace MsgDealMgr {
inline void QueryConvoyInitState() { Request(229).Byte(18).Send(); }
// Only the operation goes out: (2, 7, 9) and (2, 0, 0) send the same message.
inline void QueryDailyBossInfo(int op, int, int) { Request(225).Byte(op).Send(); }
inline void QueryFactionInfo() { Request(80).Byte(1).Send(); }
inline void QueryFactionList() { Request(54).Byte(2).Send(); }
inline void QueryFactionPlantInfo() { Request(110).Byte(1).Send(); }
// Same message as QueryKaifuHuodong(112, 4, 0), since both write the event byte and then the
// operation byte.
inline void QueryFirstFanpai() { Request(222).Byte(112).Byte(4).Send(); }
inline void QueryFirstLoginKuaFuDuoBao() { Request(222).Byte(90).Byte(4).Send(); }
inline void QueryFirstRenShenGuo() { Request(222).Byte(94).Byte(9).Send(); }
inline void QueryFirstShuQiHuoDong() { Request(222).Byte(121).Byte(1).Send(); }
inline void QueryFirstTangBaoCiFu() { Request(222).Byte(96).Byte(6).Send(); }
inline void QueryFirstXinFuKaiFu() { Request(222).Byte(120).Byte(1).Send(); }
inline void QueryFirstYaoShiDuoBao() { Request(222).Byte(111).Byte(3).Send(); }
inline void QueryFriendList() { QueryMsgHeader(42); }
inline void QueryGotTaskList() { QueryMsgHeader(37); }
inline void QueryHuoDongInfo() { Request(199).Word(1).Send(); }
inline void QueryJiaYuan(int op) { Request(335).Byte(op).Send(); }
// The leading 27 is fixed and the page follows it; QueryJiaYuan(27) would send the same start
// without a page.
inline void QueryJiaYuanCangKu(int page) { Request(335).Byte(27).Byte(page).Send(); }
inline void QueryJiaYuanZx(int page) { Request(335).Byte(44).Byte(page).Send(); }
inline void QueryKaifuHuodong(int event, int op, int) { Request(222).Byte(event).Byte(op).Send(); }
// With op 1 this sends exactly what QueryHuoDongInfo sends.
inline void QueryLingQiButton(int op) { Request(199).Word(op).Send(); }
// The flag follows the operation directly; the middle argument leaves no gap.
inline void QueryMailSend(int op, int, int flag) { Request(128).Byte(op).Byte(flag).Send(); }
inline void QueryRushGateInfo(int op, int) { Request(213).Byte(op).Send(); }
inline void QueryShituList() { Request(109).Byte(4).Send(); }
inline void QueryShowChengZhanJiHua() { Request(321).Byte(4).Send(); }
inline void QueryStageGoalsInfo() { Request(223).Byte(1).Send(); }
inline void QueryVipInfo(int op) { Request(220).Byte(op).Send(); }
}
