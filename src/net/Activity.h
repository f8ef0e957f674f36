#pragma once

class qov_Stream;

// The day's activities.
namespace MsgDealMgr { // tolua_export
// The timed events share message 199, whose operation has two bytes.
void QueryHuoDongInfo(); // which of them run // tolua_export
void QueryEnterBaihua(); // Hundred Flowers // tolua_export
void QueryLingQiButton(int op); // 6 the donations of spirit // tolua_export
void QueryAnimaInfo(int op, int amount); // 6 the same, 7 gives some // tolua_export
void QueryDailySignMsg(); // the sign-in page // tolua_export
void SendDailySignMsg(); // signs in // tolua_export
void GetDailySignAward(int day); // tolua_export
void QueryDailySignBigAward(); // tolua_export
void QueryXunChaShiInfo(); // tolua_export
void QueryExCangeInfo(); // what can be exchanged for gifts // tolua_export
void QueryExChangeById(int id); // tolua_export
void QueryTakeChangeGift(int value); // tolua_export

void QueryQuestion(int op); // the quiz // tolua_export
void QueryDailyActivityList(int op, int value); // 1 the list, 4 does an activity at once // tolua_export
void QueryRushGateInfo(int op, int value); // the dice board; the value goes with 6, 11 and 12 // tolua_export
void QueryCangBaotuInfo(int op); // the treasure map: 1 its state, 2 searches, 3 digs // tolua_export
void QueryOfflineExp(int op, int kind); // 1 the page, 2 takes it: 0 free, 1 paid, 2 VIP // tolua_export
// 2 enter a room, 3 watch a player, 4 a basket, 5 the controls, 7 another player's basket, 10 stop.
void QueryFishingInfo(int op, int id, int value); // tolua_export
void QueryShakeMoneyTree(int event, int op); // 17: 1 opens, 2 shakes // tolua_export

void DealMsgCangBaotuInfo(qov_Stream& body); // tolua_export
void DealMsgYaoQianShu(qov_Stream& body, int op); // the money tree // tolua_export
} // tolua_export
