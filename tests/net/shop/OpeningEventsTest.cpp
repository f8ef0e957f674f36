/*
 * Checks that reply 300 is handed to a script function, and only while the layer has a child with
 * the tag 88.
 */
#include "engine/script/Script.h"
#include "gameUI/main/layer/GameLayer.h"
#include "shell/LuaMgr.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"

TEST_CASE_FIXTURE(GameTest, "opening events: the day's first recharge is the scripts' business") {
	GameLayer* layer = Game();
	LuaMgr& scripts = *LuaMgr::GetInstance();
	scripts.SetReady();
	// Adds up the byte it reads, so 7 at the end means that one of the two replies came through.
	engine::ScriptEngine::current()->runText("calls = 0 function DealMsgDayFirstRecharge(body) calls = calls + tolua.cast(body, 'qov_Stream'):ReadByte(0) end");
	Reply(300, Body().Byte(7));
	CHECK(scripts.executeReadInt("calls") == 0); // their window is closed
	layer->addChild(engine::Create<engine::Node>(), 0, 88);
	Reply(300, Body().Byte(7));
	CHECK(scripts.executeReadInt("calls") == 7);
}
