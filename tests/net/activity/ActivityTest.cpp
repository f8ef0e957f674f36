/*
 * Compares the requests of the daily activities and bosses with the bytes they must send. Each row
 * is a call and its expected frame, written as the message id and the body in hexadecimal.
 */
#include "data/stores/CActivity.h"
#include "data/stores/DataMgr.h"
#include "net/activity/DailyActivities.h"
#include "net/activity/DailyBoss.h"
#include "net/activity/DiceBoard.h"
#include "net/activity/Fishing.h"
#include "net/activity/KunLun.h"
#include "net/activity/LingQi.h"
#include "net/activity/MoneyTree.h"
#include "net/activity/ServerBoss.h"
#include "net/activity/TreasureMap.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

using namespace MsgDealMgr;

TEST_CASE_FIXTURE(GameTest, "activities: requests") {
	// The treasure map request of kind 3 takes its last byte from this stored mode, not from an
	// argument.
	DataMgr::GetInstance()->GetActivity().baoZang.digMode = 1;
	// The kind decides which arguments travel: the daily boss sends both for 4, only the last for
	// 7, only the first for 9 and none for 3. Numbers go low byte first, so 70000 is 70 11 01 00.
	CheckRequests({
		{[] { QueryAnimaInfo(6, 3); }, "199: 06 00"},
		{[] { QueryAnimaInfo(7, 3); }, "199: 07 00 03"},
		{[] { QueryDailyActivityList(1, 5); }, "209: 01"},
		{[] { QueryDailyActivityList(3, 5); }, "209: 03 05"},
		{[] { QueryDailyActivityList(4, 300); }, "209: 04 2C 00"},
		{[] { QueryRushGateInfo(6, 3); }, "213: 06 03"},
		{[] { QueryRushGateInfo(9, 3); }, "213: 09"},
		{[] { QueryCangBaotuInfo(1); }, "244: 01"},
		{[] { QueryCangBaotuInfo(3); }, "244: 03 01"},
		{[] { QueryFishingInfo(4, 70000, 3); }, "217: 04 70 11 01 00"},
		{[] { QueryFishingInfo(5, 70000, 3); }, "217: 05"},
		{[] { QueryFishingInfo(7, 70000, 3); }, "217: 07 70 11 01 00 03"},
		{[] { QueryShakeMoneyTree(17, 2); }, "222: 11 02"},
		{[] { QueryDailyBossInfo(3, 1, 2); }, "225: 03"},
		{[] { QueryDailyBossInfo(4, 1, 2); }, "225: 04 01 02"},
		{[] { QueryDailyBossInfo(5, 1, 2); }, "225: 05 01 02"},
		{[] { QueryDailyBossInfo(7, 1, 2); }, "225: 07 02"},
		{[] { QueryDailyBossInfo(9, 1, 2); }, "225: 09 01"},
		{[] { QueryMsBossChangeRoom(3); }, "256: 04 03 00 00 00"},
		{[] { QueryEnterKunlunRoom(3); }, "199: 03 00 05 03 00"},
	});
}
