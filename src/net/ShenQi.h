#pragma once

class qov_Stream;

// Artifacts, and the stage goals that lead to them.
namespace MsgDealMgr { // tolua_export
void QueryShenQiInfo(int op); // tolua_export
void QueryShenqiInfo_L(int op, int value); // the value goes with operation 7 // tolua_export
void QueryShenQiInfoNew(int op); // 1 the catalogue, 5 the one that follows the hero // tolua_export
void QueryShenQiInfoNew(int op, int id); // tolua_export

void QueryStageGoalsInfo(); // tolua_export
void QueryStageGoalInfo_L(int op, int chapter, int goal); // takes an award: 2 of a goal, 3 of a chapter // tolua_export

// Takes the goals from the store's text. The chapter counts from 1.
void DealMsgShenqiChapterInfo(int chapter); // tolua_export
// Within each chapter: what can be taken, what is open, what has been taken.
void SortGoalsByState(); // tolua_export
void DealMsgGoalsUpdate(qov_Stream& body); // tolua_export
void RemindOfStageAward(); // if one waits: the main menu then shows it, once
} // tolua_export
