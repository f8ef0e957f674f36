#pragma once

class qov_Stream;

// Events that give something, for new servers and all others, VIP members and gifts. A gift's code is sent with
// QuerySendPassWord (net/NpcTalk.h).
namespace MsgDealMgr { // tolua_export
void QueryKaifuHuodong(int event, int op, int value); // a value of 0 isn't sent // tolua_export
void TakeKaifuAwad(int event, int op, int index); // tolua_export
void QueryWelFareInfo(int event, int value); // 255 all; the value goes with 15, 16 and 18 // tolua_export
void QueryNianshouInfo(int op); // the new-year beast: 2 a firecracker, 3 a torch, 4 its state // tolua_export

// Events of which a button or a mark has to be known from the start.
void QueryFirstLoginKuaFuDuoBao(); // tolua_export
void QueryFirstRenShenGuo(); // tolua_export
void QueryFirstTangBaoCiFu(); // tolua_export
void QueryFirstYaoShiDuoBao(); // tolua_export
void QueryFirstFanpai(); // tolua_export
void QueryFirstXinFuKaiFu(); // tolua_export
void QueryFirstShuQiHuoDong(); // tolua_export
void QueryFirstBangDingShouJi(); // sends nothing; scripts call it // tolua_export

void QueryVipInfo(int op); // tolua_export
void QueryYuRenJie(int op); // April fools: 1 what the NPCs say // tolua_export
void QueryKeshShareGift(int kind); // tolua_export

void DealMsgDayFirstRecharge(qov_Stream& body); // tolua_export
void DealMsgChristmasTreeInfo(qov_Stream& body); // tolua_export
void DealMsgYuRenJie(qov_Stream& body); // tolua_export
} // tolua_export
