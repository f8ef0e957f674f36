#pragma once

class qov_Stream;

// Msg::kXiuXian
namespace XiuXianOp {
enum {
	kChapters = 1,
	kFight = 2,
	kRanking = 3,
	kStageResult = 4,
	kOpen = 5,
};
}

// What a stage of cultivation shows.
namespace XiuXianHead {
enum {
	kMonster = 1,
	kPlayer = 2,
};
}

// Cultivation: chapters of stages to fight.
namespace MsgDealMgr { // tolua_export
void QueryXiuXianInfo(int op); // tolua_export
void QueryXiuXianFight(int op, int stage); // tolua_export

void DealmsgXiuXianInfo(qov_Stream& body); // tolua_export
} // tolua_export
