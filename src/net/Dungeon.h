#pragma once
#include <string>

class qov_Stream;

// Dungeons and what lies on their maps, pet dungeons, the tower, cultivation, the trial.
namespace MsgDealMgr { // tolua_export
// 11 the list, 12 enter, 13 how often today, 19 what sweeping gives, 20 sweep, 21 stop sweeping, 23 a round is over.
void QueryCopy(int op); // tolua_export
void QueryCopyMsg(int op, int copyId); // the dungeon goes with 12 and 19 // tolua_export
void QueryCopyZhuZhen(int copyId, int flag); // enters with help // tolua_export
void QueryCopySweep(int op, int copyId, int rounds); // tolua_export
void QueryClearCopyTime(int op); // 30 and 31: sweeps on without waiting // tolua_export
void QueryCopyExit(); // tolua_export
void QueryCopyDeadRevive(bool revive); // tolua_export
void QueryCopyEndAnswer(int kind); // the settlement has been shown // tolua_export
void QueryResetCopyTime(); // tolua_export
void QueryTakeCopyDrop(int dropId, int lock); // tolua_export

void QueryPetCopyList(); // tolua_export
void QueryEnterPetCopy(int id); // tolua_export
void QueryPetCopySweep(int op, int id, int rounds); // 3 opens the window, 4 sweeps; no rounds aren't sent // tolua_export

void QueryTowerInfo(int op, int value); // the value goes with 5 // tolua_export
void QuerryShowTowerBtn(); // sends nothing; scripts call it // tolua_export
void QueryXiuXianInfo(int op); // 1 the chapters // tolua_export
void QueryXiuXianFight(int op, int stage); // tolua_export
void QueryCGInfo(int id); // a cutscene has ended // tolua_export
void QueryShiLianInfo(int op); // 1 begins the trial // tolua_export
void QueryDieReset(); // tolua_export

void DealMsgCopyAwardDrop(qov_Stream& body); // tolua_export
void DealMsgPetCopyInfo(qov_Stream& body); // tolua_export
void DealMsgCopyAccount(qov_Stream& body); // the lines of a settlement, each followed by a "|" // tolua_export

// What a round of sweeping brought, as a line for a label: "-5|1001|3|" is three items 1001.
std::string FormatSweepText(const std::string& text);
} // tolua_export
