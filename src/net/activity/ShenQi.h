#pragma once

class qov_Stream;

// Msg::kStageGoals
namespace GoalOp {
enum {
	kAll = 1,
	kTakeGoal = 2,
	kTakeChapter = 3,
	kGoalReached = 4,
	kChapterReached = 5,
	kFollowing = 6, // the artifact that goes with the hero
	kFollow = 7,
};
}

// Msg::kShenQi
namespace ShenQiOp {
enum {
	kCatalogue = 1,
	kUse = 2,
	kFollowing = 5,
};
}

// Artifacts, and the stage goals that lead to them.
namespace MsgDealMgr { // tolua_export
void QueryShenQiInfo(int op); // tolua_export
void QueryShenqiInfo_L(int op, int value); // the value goes with GoalOp::kFollow // tolua_export
void QueryShenQiInfoNew(int op); // a ShenQiOp // tolua_export
void QueryShenQiInfoNew(int op, int id); // tolua_export

void QueryStageGoalsInfo(); // tolua_export
void QueryStageGoalInfo_L(int op, int chapter, int goal); // takes an award // tolua_export

// Takes the goals from the store's text. The chapter counts from 1.
void DealMsgShenqiChapterInfo(int chapter); // tolua_export
// Within each chapter: what can be taken, what is open, what has been taken.
void SortGoalsByState(); // tolua_export
void DealMsgGoalsUpdate(qov_Stream& body); // tolua_export
} // tolua_export

void LetArtifactFollow(int id); // the hero, from now on; 0: none
