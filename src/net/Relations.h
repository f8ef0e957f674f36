#pragma once

class qov_Stream;

// Masters and apprentices, marriages, sworn brothers.
namespace MsgDealMgr { // tolua_export
void QueryShituList(); // masters and apprentices // tolua_export
void QueryBeShitu(int answer); // 1 accepts the other // tolua_export
// 5 parts from that apprentice, 6 and 7 from the master, 10 shows an apprentice; 8, 9 and 11 are about tasks.
void QueryDealShitu(int op, int id); // tolua_export
void QueryHideMasterName(int isShown); // over the hero's head // tolua_export

// Many operations have no value; theirs isn't sent.
void QueryMarriageInfo(int op, int value); // tolua_export
void RequestMarriageTimeList(int op, int day); // 9 // tolua_export
void RequestReserverMarrage(int op, int a, int b); // 10 // tolua_export
void RequestMarriageItemList(); // the booked weddings // tolua_export
void ApplyMarrageCard(int op, int cardId); // 12 // tolua_export
void RequestApplyMarriageCardList(); // who wants to come to the player's wedding // tolua_export
void AgreeApplyMarrageCard(int op, int playerId, int answer); // 14; 1 accepts, 2 refuses // tolua_export

// Parades of the second kind of wedding: 2 and 4 love, 3 and 5 candy, 7 the car, 9 the end.
void QueryHYMarriageInfo(int op, int unused); // tolua_export

// Where a parade began and how many steps it has made, -1 before the first: who comes back goes on from there.
void SaveMarriagePathData(int x, int y, int step); // tolua_export
void SaveHYMarriagePathData(int x, int y, int step); // of the second kind of wedding // tolua_export

void QueryIsShowJieYiName(int isShown); // of the sworn brothers // tolua_export

void DealMsgHYMarriageInfo(qov_Stream& body); // tolua_export
} // tolua_export
