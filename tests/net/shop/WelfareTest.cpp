#include "net/shop/Welfare.h"
#include "data/Texts.h"
#include "data/stores/CMainMenu.h"
#include "data/stores/DataMgr.h"
#include "engine/script/Script.h"
#include "gameUI/main/layer/GameLayer.h"
#include "net/main/NpcTalk.h"
#include "shell/LuaMgr.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

using namespace MsgDealMgr;

TEST_CASE_FIXTURE(GameTest, "welfare: requests") {
	CheckRequests({
		{[] { QueryKaifuHuodong(19, 2, 3); }, "222: 13 02 03"},
		{[] { QueryKaifuHuodong(19, 2, 0); }, "222: 13 02"},
		{[] { TakeKaifuAwad(15, 2, 0); }, "222: 0F 02 00"},
		{[] { QueryWelFareInfo(14, 1); }, "222: 0E"},
		{[] { QueryWelFareInfo(18, 1); }, "222: 12 01"},
	});
}

TEST_CASE_FIXTURE(GameTest, "welfare: the code of a gift") {
	Game();
	Sent();
	QuerySendPassWord(8, "abc");
	CHECK(Sent() == "222: 08 06 00 61 00 62 00 63 00");
	engine::ScriptEngine::current()->runText("MsgDealMgr:QuerySendPassWord(8, 'abc') MsgDealMgr:QuerySendPassWord('8a', 'b')");
	CHECK(Sent() == "222: 08 06 00 61 00 62 00 63 00; 13: 01 02 01 04 00 38 00 61 00 01 02 00 62 00");
	for (const char* code : {"", "a b", " "}) {
		CAPTURE(code);
		Step(3);
		QuerySendPassWord(8, code);
		CHECK(Tips() == Str(*code ? 11643 : 11642));
	}
	QuerySendPassWord(8, std::string(60, 'x'));
	CHECK(Sent().size() > 360);
	ExpectError("request 222 doesn't fit");
	QuerySendPassWord(8, std::string(61, 'x'));
	CHECK(Sent() == "");
}

TEST_CASE_FIXTURE(GameTest, "welfare: the festival's button") {
	Game();
	const CMainMenu& store = DataMgr::GetInstance()->GetMainMenu();
	const ChristmasData& tree = store.christmas;
	for (auto [kind, npc] : {std::pair(2, 223), {3, 224}, {0, 221}, {5, 221}}) {
		Reply(303, Body().Byte(1).Byte(kind).Byte(4).UInt(60).UInt(1).UInt(300).UInt(200));
		CHECK(tree.npcId == npc);
	}
	CHECK(store.christmasReplies == 4);
	CHECK(tree.count == 4);
	CHECK(tree.leftTime == 60);
	CHECK(tree.sceneId == 1);
	CHECK(tree.posY == 200);
	CHECK(tree.isShown);
	Reply(303, Body().Byte(2));
	CHECK(!tree.isShown);
	CHECK(tree.kind == 5);
}

TEST_CASE_FIXTURE(GameTest, "welfare: the day's first recharge is the scripts' business") {
	GameLayer* layer = Game();
	LuaMgr& scripts = *LuaMgr::GetInstance();
	scripts.SetReady();
	engine::ScriptEngine::current()->runText("calls = 0 function DealMsgDayFirstRecharge(body) calls = calls + tolua.cast(body, 'qov_Stream'):ReadByte(0) end");
	Reply(300, Body().Byte(7));
	CHECK(scripts.executeReadInt("calls") == 0); // their window is closed
	layer->addChild(engine::Create<engine::Node>(), 0, 88);
	Reply(300, Body().Byte(7));
	CHECK(scripts.executeReadInt("calls") == 7);
}
