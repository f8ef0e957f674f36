#include "net/activity/Activity.h"
#include "data/stores/CActivity.h"
#include "data/stores/DataMgr.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

using namespace MsgDealMgr;

TEST_CASE_FIXTURE(GameTest, "activities: requests") {
	DataMgr::GetInstance()->GetActivity().baoZang.digMode = 1;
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
		{[] { QueryOfflineExp(1, 2); }, "219: 01"},
		{[] { QueryOfflineExp(2, 2); }, "219: 02 02"},
		{[] { QueryOfflineExp(3, 2); }, "219:"},
		{[] { QueryFishingInfo(4, 70000, 3); }, "217: 04 70 11 01 00"},
		{[] { QueryFishingInfo(5, 70000, 3); }, "217: 05"},
		{[] { QueryFishingInfo(7, 70000, 3); }, "217: 07 70 11 01 00 03"},
		{[] { QueryShakeMoneyTree(17, 2); }, "222: 11 02"},
	});
}

TEST_CASE_FIXTURE(GameTest, "activities: the treasure map") {
	Game();
	const CangBaotuData& map = DataMgr::GetInstance()->GetActivity().baoZang;
	Reply(244, Body().Byte(2).Byte(1).Byte(1).Byte(2).Word(300).Word(400).Word(500).Byte(6).Byte(5).Byte(3).Byte(4).Byte(7));
	const int values[] = {map.digsAllowed, map.digsUsed, map.springTotal, map.springUsed, map.digMode, map.springAvailable, map.value, map.siteScene, map.siteX, map.siteY};
	CHECK(std::vector<int>(std::begin(values), std::end(values)) == std::vector{1, 2, 3, 4, 5, 6, 7, 300, 400, 500});

	Reply(244, Body().Byte(1).Byte(0).Text("Not shown"));
	CHECK(Tips() == "");
	Reply(244, Body().Byte(2).Byte(0).Text("None left"));
	CHECK(Tips() == "None left");
	CHECK(map.siteScene == 300);
}

TEST_CASE_FIXTURE(GameTest, "activities: the money tree") {
	Game();
	const ShakeMoneyTreeData& tree = DataMgr::GetInstance()->GetActivity().moneyTree;
	auto deal = [](int op, const Body& body) {
		qov_Stream stream = body.Stream();
		DealMsgYaoQianShu(stream, op);
	};
	deal(1, Body().Byte(1).Byte(9).Byte(2).UInt(60).UInt(20).UInt(70000));
	CHECK(tree.value == 9);
	CHECK(tree.money == 70000);
	deal(2, Body().Byte(1).Byte(1).UInt(61).UInt(21).UInt(70001));
	CHECK(tree.value == 0);
	CHECK(tree.freeTimes == 1);
	CHECK(tree.coolTime == 61);
	CHECK(tree.money == 70001);
	deal(1, Body().Byte(0).Text("Wait"));
	CHECK(Tips() == "Wait");
	CHECK(tree.op == 1);
	CHECK(tree.result == 0);
	CHECK(tree.money == 70001); // stays
}
