#pragma once

// Msg::kDailyBoss
namespace DailyBossOp {
enum {
	kTask1 = 1, // the two forms of the list of tasks
	kTask2 = 2,
	kList = 3,
	kRefresh = 4,
	kForScripts = 5, // with the fields of kRefresh
	kClose = 6,
	kFight = 7,
	kAwards = 8,
	kTakeAward = 9,
	kBuyAttempts = 10,
	kStarAward = 11,
};
}

// The bosses of the day.
namespace MsgDealMgr { // tolua_export
// kRefresh sends the group and the boss, kFight the boss, kTakeAward the award.
void QueryDailyBossInfo(int op, int groupOrAward, int bossId); // tolua_export
} // tolua_export
