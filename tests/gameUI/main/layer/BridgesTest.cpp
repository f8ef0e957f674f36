/*
 * Checks the places where the game and its scripts call each other. Mostly the test replaces the
 * scripts' functions by ones that write down their calls, through Listen(), then makes a call or
 * plays a server reply and compares what Heard() returns. Tables of cases cover the plain bridges
 * and the forge's replies; separate tests cover shared message streams, values returned by
 * scripts, and jumps by number. The web test uses a real local HTTP server and a folder of its
 * own, because its answers come from another thread.
 */
#include "boot/update/qov_Download.h"
#include "data/Texts.h"
#include "engine/platform/Files.h"
#include "engine/platform/Http.h"
#include "engine/platform/Java.h"
#include "net/ScriptCalls.h"
#include "tests/gameUI/main/layer/LayerTest.h"
#include "tests/support/HttpServer.h"
#include "tests/support/TempFolder.h"
#include <algorithm>
#include <chrono>

using namespace engine;

TEST_CASE_FIXTURE(LayerTest, "bridges: each reaches the scripts' function with its arguments") {
	Listen("ShowCailiaoFubenLayer ShowVipLayer ShowZhiZunLayer GameLayer_showPayView ZhiZunLayer_setPayViewZOrder ShowHorseLayer UpdateHorseInfo "
		   "HorseStatePageUpdate ShowDuanZaoLayer LoadDuanZaoLayerWithItemPosLua UpdateDuanZaoStoneAndItemNum ShowShenQiLayer HandleShenQiServerMsg "
		   "ShowStageGoalLayer HandleStageGoalError ShowChiBangLayer UpdateChiBangLayer ChiBangInfoUpdate ShowDailyTaskLayer");
	// The call is made on the layer, heard is what the scripts' function must have got, and open
	// is the tag of a window that is there meanwhile. An open window can work either way: with 70
	// there showVipLayerFunc() calls nothing, while UpdateDuanZaoStoneAndItemNum() calls nothing
	// unless 39 is there.
	const struct {
		const char *call, *heard;
		int open = 0; // a window
	} cases[] = {
		{"ShowCailiaoFubenLayer()", "ShowCailiaoFubenLayer()"},
		{"showVipLayerFunc()", "ShowVipLayer()"},
		{"showVipLayerFunc()", "", 70},
		{"ShowZhizunLayer(nil)", "ShowZhiZunLayer()"},
		{"ShowZhiZunLayerFunc()", "", 71},
		{"showPayViewFunc()", "GameLayer_showPayView()"},
		{"setPayViewZOrder(5)", ""},
		{"setPayViewZOrder(5)", "ZhiZunLayer_setPayViewZOrder(5)", 71},
		{"ShowHorseMainLayerFunc()", "ShowHorseLayer(0)"},
		{"showHorsePageByIndex(2)", "ShowHorseLayer(2)"},
		{"UpdateHorseInfo()", "UpdateHorseInfo()"},
		{"HorseStatePageUpdate()", "HorseStatePageUpdate(0)"},
		{"ShowDuanZaoLayerFunc()", "ShowDuanZaoLayer(0)"},
		{"UpdateDuanZaoStoneAndItemNum()", ""},
		{"UpdateDuanZaoStoneAndItemNum()", "UpdateDuanZaoStoneAndItemNum()", 39},
		{"LoadDuanZaoLayerWithItemPos(1, 7)", "LoadDuanZaoLayerWithItemPosLua(1, 7)", 39},
		{"ShowShengQiMainLayerFunc()", "ShowShenQiLayer(0)"},
		{"SelShenqiByIdx(3)", "ShowShenQiLayer(3)"},
		{"HandleShenQiServerMsg(6, 1, 2)", "HandleShenQiServerMsg(6, 1, 2)"},
		{"HandleShenQiServerMsg(2, 1, 2)", ""},
		{"ShowStageGoalLayerFunc()", "ShowStageGoalLayer()"},
		{"HandleStageGoalError(2, 3)", "HandleStageGoalError(2, 3)"},
		{"ShowChiBangLuaLayer()", "ShowChiBangLayer(0)"},
		{"UpdateChiBangLayer()", "UpdateChiBangLayer()"},
		{"ChiBangInfoUpdate()", "ChiBangInfoUpdate(0)"},
		{"ShowDailyTaskLayerFunc(2)", "ShowDailyTaskLayer(2)"},
	};
	for (const auto& one : cases) {
		CAPTURE(std::string(one.call));
		if (one.open) PutWindow(one.open);
		// The bridge must return nothing to the script here. Heard() empties its record as it
		// reads it, so each row sees just its own calls.
		CHECK(Script(std::string("layer:") + one.call) == "");
		CHECK(Heard() == one.heard);
		layer->removeChildByTag(one.open);
	}

	// They get back what they have opened, and a window of the game's as what it is.
	CHECK(Script("local made = Layer:create() function ShowHorseLayer() layer:addChild(made, 10, 36) end return layer:ShowHorseMainLayerFunc() == made") == "true");
	// The second call returns the board that is already open, so the scripts can compare the two
	// and find them equal.
	CHECK(Script("local board = layer:ShowLoginNotifyLayerFunc() board:SetGameAnnounceText({}, 20) return board:tag(), board:z(), board == layer:ShowLoginNotifyLayerFunc()") == "101 100 true");
	// A plain layer in place 35 is enough: the bridge returns the window that it finds there
	// instead of opening another.
	NameInScripts("own", PutWindow(35));
	CHECK(Script("return layer:ShowPetMainLayer() == own") == "true");
}

TEST_CASE_FIXTURE(LayerTest, "bridges: the forge's replies") {
	Listen("UpdateDuanZaoLayerItem UpdateDuanZaoEnforceInfo");
	// In message 192 the second byte tells how it went: 7, 1 shows text 15410 and updates item 1,
	// while 7, 2 shows the server's own text and updates nothing. In 6, 2, 9 the third byte is the
	// item, and that update reaches the scripts even when the window is closed. Message 64 is
	// handed over unread, so the 42 is still there for the script to read.
	const struct {
		int id;
		Body body;
		std::string tip;
		const char *closed, *open; // what the scripts hear
	} cases[] = {
		{63, Body().Byte(1).Text("Stronger"), "Stronger", "", "UpdateDuanZaoLayerItem(100)"},
		{64, Body().Byte(42), "", "", "UpdateDuanZaoEnforceInfo(body 42)"},
		{192, Body().Byte(1).Byte(0).Text("No"), "", "", ""},
		{192, Body().Byte(2).Byte(2), Str(15408), "", ""},
		{192, Body().Byte(5).Byte(0).Text("No"), "No", "", ""},
		{192, Body().Byte(6).Byte(2).Byte(9), Str(15409), "UpdateDuanZaoLayerItem(9)", "UpdateDuanZaoLayerItem(9)"},
		{192, Body().Byte(7).Byte(1), Str(15410), "", "UpdateDuanZaoLayerItem(1)"},
		{192, Body().Byte(7).Byte(2).Text("No"), "No", "", ""},
		{192, Body().Byte(9).Byte(1).Text("Raised"), "Raised", "", "UpdateDuanZaoLayerItem(1)"},
		{192, Body().Byte(10).Byte(0).Text("No"), "", "", ""},
	};
	// The whole table runs first without window 39 and then with it. The tips must be the same
	// both times; only the calls may differ.
	for (bool isOpen : {false, true}) {
		if (isOpen) PutWindow(39);
		for (const auto& one : cases) {
			CAPTURE(&one - cases);
			Reply(one.id, one.body);
			CHECK(Tips() == one.tip);
			CHECK(Heard() == (isOpen ? one.open : one.closed));
			Step(4);
		}
	}
}

TEST_CASE_FIXTURE(LayerTest, "bridges: what other replies tell and ask") {
	Listen("ShowZhuanShengTiShi ShowZhuanShengPar DealMsgPewerRank DealMsgActivity SetEnterJiaYuanPlayerId ShowJiaYuanLayer SetFurniturePosByGroup HandleDailyTaskLayerMsg");
	// One stream is shared by the calls below, and each listening function reads one byte of it.
	// The 7, 8 and 9 in the record therefore prove that the scripts get the stream itself, at the
	// place where the last reader left it, and not a fresh copy.
	const Body bytes = Body().Byte(7).Byte(8).Byte(9);
	qov_Stream body = bytes.Stream();
	ToScripts::RebirthItemChanged();
	ToScripts::VipChanged(); // they lack it
	for (int event : {14, 17, 21}) ToScripts::WelfarePage(event, body);
	layer->HandleDailyTaskLayerMsg(body);
	ToScripts::HomeOpened();
	CHECK(Heard() == "ShowZhuanShengTiShi() ShowZhuanShengPar() DealMsgPewerRank(body 7) DealMsgActivity(body 8, 21) HandleDailyTaskLayerMsg(body 9) "
					 "SetEnterJiaYuanPlayerId(1) ShowJiaYuanLayer()");

	// The tables are read at n, which is 2 here, so the result is the last entry of each: 8, 2 and
	// "b". It would be wrong if the tables began at 0, as in C++, or if n were not their length.
	Script("function WelfareShowUIByData(ids, counts, texts, n) shown = ids[n] .. ' ' .. counts[n] .. ' ' .. texts[n] end");
	ToScripts::WelfareAwards({7, 8}, {1, 2}, {"a", "b"});
	CHECK(Script("return shown") == "8 2 b");

	// The script answers through the global FurnPosByGroup, not by a return value. Group 3 and
	// slot 4 give {300, 4}, which becomes the point; slot 0 gives {5}, a single number, which is
	// no place.
	Script("function GetFurniturePosByGroup(asker, group, slot) FurnPosByGroup = slot > 0 and {group * 100, slot} or {5} end");
	CHECK(ToScripts::FurniturePlace(layer, 2, 3, 4) == Point{300, 4});
	CHECK(Heard() == "SetFurniturePosByGroup(2)");
	CHECK(!ToScripts::FurniturePlace(layer, 2, 3, 0));
}

TEST_CASE_FIXTURE(LayerTest, "jumps: a feature by its number") {
	Listen("ShowDuanZaoLayer ShowChiBangLayer ShowHorseLayer ShowShenQiLayer ShowDailyTaskLayer");
	CHECK(Script("for _, module in ipairs{0, 1, 3, 4, 5, 6, 9, 13} do JumpControl:getInstance():FunJumpToModule(module) end JumpControl:getInstance():delete()") == "");
	CHECK(Heard() == "ShowDuanZaoLayer(0) ShowChiBangLayer(0) ShowHorseLayer(0) ShowShenQiLayer(0) ShowDailyTaskLayer(0)");
	CHECK(Sent(161) == "161: 00 01");
	// The limit lies between the two: at level 20 nothing is sent, at 21 message 195 goes out.
	for (int level : {20, 21}) {
		MyHero().level = level;
		Script("JumpControl:getInstance():FunJumpToModule(11)");
		CHECK(Sent(195).empty() == (level == 20));
	}
}

TEST_CASE_FIXTURE(LayerTest, "web: only a plain success offers the page; the server's picture is stored when it came") {
	const TempFolder storage;
	JavaTable phone;
	// The game asks the phone where to store files; this answer sends the download into the
	// temporary folder.
	phone.set("GetStorageDirectory", "()Ljava/lang/String;", [&](const java::Arguments&) { return storage.path(); });
	java::setBackEnd(&phone);
	// Each answer but the last fails in one way: a capital letter, a list instead of an object, an
	// object as the status, brackets nested 5000 deep, and the right text under status 404. The
	// last one has to stay last, since it sets the flag that the loop expects to be unset.
	const HttpServer::Answer answers[] = {
		{"{\"status\": \"Success\"}"},
		{"[\"status\"]"},
		{"{\"status\": {}}"},
		{std::string(5000, '[')},
		{"{\"status\": \"success\"}", 404},
		{"{\"status\": \"success\"}"},
	};
	// The path is the index, so "/3" gets answers[3]. The picture has a zero byte in the middle
	// and its length is given, so a copy that stopped at the zero would not pass.
	HttpServer server([&](const HttpServer::Request& request) -> HttpServer::Answer {
		if (request.path.find("/download/taozhuang") == 0) return {std::string("P\0G", 3)};
		return answers[std::stoi(request.path.substr(1))];
	});
	// Waits for at most 20 seconds. It doesn't report running out of time; the check after it
	// fails then.
	const auto await = [&](const auto& isDone) { // the answers come from a thread
		const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(20);
		while (!isDone() && std::chrono::steady_clock::now() < end) Leap(0);
	};
	// A refused answer changes nothing that could be waited for, so the log lines that begin with
	// "requestCallBack:" are counted: answer i has been handled once there are more than i of
	// them.
	const auto answered = [&] { return std::count_if(LogLines().begin(), LogLines().end(), [](const std::string& line) { return line.find("requestCallBack:") == 0; }); };
	for (int i = 0; i < int(std::size(answers)); ++i) {
		CHECK(!layer->m_showWebLayer);
		Script("layer:requestHttpData('" + server.url('/' + std::to_string(i)) + "')");
		await([&] { return answered() > i; });
	}
	CHECK(layer->m_showWebLayer);

	Script("picture_host = '" + server.url() + "'");
	layer->requestPicHttp();
	std::string picture;
	await([&] { return files::readText(qov_Download::GetLocalPath() + "UI/download_image.qelp", picture); });
	CHECK(picture == std::string("P\0G", 3));
	// The transfers are stopped before the phone is taken away, and both while the folder, the
	// server and the phone's table still exist, as all three are locals of this test.
	http::shutDown();
	java::setBackEnd(nullptr);
}
