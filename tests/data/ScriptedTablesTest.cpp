/*
 * Checks what the configuration takes from Lua scripts and from the package: texts, the server
 * address, module switches and the lookups that scripts themselves make. Each test writes small
 * files into a temporary package or turns to the sample, loads them through DataConsts or
 * ModuleControl, and reads the result. Both are single instances that keep what they loaded, so
 * the fixture frees them before and after each test. Globals of the script engine outlive a single
 * script, and some tests build on that.
 */
#include "data/ModuleControl.h"
#include "data/Texts.h"
#include "data/tables/DataConsts.h"
#include "data/tables/Tables.h"
#include "engine/platform/Files.h"
#include "engine/script/Script.h"
#include "tests/support/GameTest.h"
#include "tests/support/TempFolder.h"

// What the configuration takes from scripts.
class ScriptedTablesTest : public GameTest {
public:
	// The instances are freed before the package is switched, so the next GetInstance starts empty
	// and reads from the temporary folder.
	ScriptedTablesTest() {
		DataConsts::FreeInstance();
		ModuleControl::FreeInstance();
		engine::files::setPackage(package.path());
	}
	~ScriptedTablesTest() {
		DataConsts::FreeInstance();
		ModuleControl::FreeInstance();
	}
	TempFolder package;
};

TEST_CASE_FIXTURE(ScriptedTablesTest, "texts: names are numbered as an enumeration does") {
	package.write("first.lua", R"(enumT = {"A", "B=10", "C", "D=3", "E", "blank =20", "none=30", "word=x"}
		enumStr = {A = "a", B = "b", C = "c\nd", D = "d", E = 5, ["blank "] = "blank", word = "zero"})");
	package.write("second.lua", R"(enumT = {"B=10", "X=30"} enumStr = {B = "new"})");
	DataConsts& consts = *DataConsts::GetInstance();
	consts.LoadResourceStr("first.lua");
	// A name without a number gets the one after its predecessor: C follows B=10 as 11, and E
	// follows D=3 as 4. "word=x" has no number and becomes 0, which replaces the text of A. "none"
	// has no text and stays empty.
	const struct {
		int id;
		const char* text;
	} kTexts[] = {{0, "zero"}, {10, "b"}, {11, "c\nd"}, {3, "d"}, {4, "5"}, {20, "blank"}, {30, ""}, {1, ""}};
	for (const auto& one : kTexts) CHECK(Str(one.id) == one.text);
	consts.LoadResourceStr("second.lua");
	CHECK(Str(10) == "new");
	// The second file adds to the first: only texts with the same number are replaced.
	CHECK(Str(11) == "c\nd");
}

TEST_CASE_FIXTURE(ScriptedTablesTest, "texts: loading again restores what the server replaced") {
	engine::files::setPackage(SamplePackage());
	DataConsts& consts = *DataConsts::GetInstance();
	consts.LoadFromFile();
	CHECK(Str(kTextLevel, 7) == "Lv.7");
	CHECK(consts.GetMedalNote(1, 0) == Str(28001));
	CHECK(consts.GetItemList().size() > 50);
	size_t items = consts.GetItemList().size();
	consts.UpdateResourceStr(kTextLevel, "Level %d");
	consts.LoadFromFile();
	CHECK(Str(kTextLevel, 7) == "Lv.7");
	// Loading again must rebuild the item list, not append to it, or the size would double.
	CHECK(consts.GetItemList().size() == items);
}

TEST_CASE_FIXTURE(ScriptedTablesTest, "server: the script's switches come before the channel") {
	// The argument sets is_inner_server_ip and is_drovanetest_server_ip, in this order.
	auto read = [&](const std::string& switches) {
		package.write("config_ip_version.lua", "g_version_code, g_show_version_code = 12, 34 inner_server_host, inner_server_port = 'inner.example', 1\n"
											   "drovane_test_server_host, drovane_test_server_port = '10.0.0.2', 2 is_inner_server_ip, is_drovanetest_server_ip = " +
				switches);
		DataConsts::ReadIpAndClientVersion();
		return SERVER_HOST + ":" + std::to_string(SERVER_PORT);
	};
	// With both switches on, the inner server wins.
	CHECK(read("true, true") == "inner.example:1");
	CHECK(read("false, true") == "10.0.0.2:2");
	CHECK(read("false, 1") != "10.0.0.2:2"); // only the truth value counts
	CHECK(G_VERSION_CODE == 12);
	CHECK(G_SHOW_VERSION_CODE == 34);

	const struct {
		int channel;
		const char* server;
	} kChannels[] = {{87, "pemo_android"}, {88, "inner"}, {98, "drovane_ios"}, {1000, "drovane_ios"}, {-1, "drovane_ios"}, {0, "inner"}, {2, "drovane_android"}, {7, "inner"}, {211, "wuld_apple"},
		{308, "wuld_version"}, {343, "drovane_ios"}, {344, "inner"}, {700, "tw"}, {701, "inner"}, {706, "kr"}, {709, "vietnam"}, {712, "drovane_ios"}, {799, "inner"}};
	// Known numbers stand beside their neighbours here: 343 has a server of its own, while 344,
	// like other numbers without one, gets "inner".
	for (const auto& one : kChannels) CHECK(ServerOfChannel(one.channel) == one.server);
}

TEST_CASE_FIXTURE(ScriptedTablesTest, "modules: an edition hides them through globals of the scripts") {
	package.write("ConfigData/module_control.dat", "a=true\rb=false\r\rc=true\rd\n e=true");
	// A switch is numbered by its line, and the name before '=' plays no part. The empty line
	// takes number 2 but makes no entry, and "d" without a value counts as false.
	CHECK(ModuleControl::getInstance()->Switches() == std::map<int, bool>{{0, true}, {1, false}, {3, true}, {4, false}});
	CHECK(ModuleControl::getInstance()->isOpenModule(1));

	auto run = [&](const char* script) {
		package.write("globals.lua", script);
		DataConsts::GetInstance()->LoadResourceStr("globals.lua");
	};
	run("BT_IS_BT, BT_IS_SHIELD_ZHUJI = 0, 1");
	CHECK(ModuleControl::getInstance()->GetIsBtModuleOpen(7));
	CHECK(ModuleControl::getInstance()->GetIsBtModuleOpen(9));
	// Only BT_IS_BT changes; BT_IS_SHIELD_ZHUJI is still 1 from the script before.
	run("BT_IS_BT = 1");
	CHECK_FALSE(ModuleControl::getInstance()->GetIsBtModuleOpen(7));
	CHECK(ModuleControl::getInstance()->GetIsBtModuleOpen(6));
	CHECK_FALSE(ModuleControl::getInstance()->GetIsBtModuleOpen(9));
	// The fixture frees its two instances but doesn't clear script globals, so this one is unset
	// by hand.
	run("BT_IS_BT = nil");
}

TEST_CASE_FIXTURE(ScriptedTablesTest, "scripts look the configuration up") {
	engine::files::setPackage(SamplePackage());
	DataConsts::GetInstance()->LoadFromFile();
	engine::ScriptEngine& script = *engine::ScriptEngine::current();
	// IsLimitedLevel returns two values to Lua, the lock and its message. The lock goes through
	// tostring because table.concat accepts only strings and numbers.
	CHECK(script.runText(R"(
		local consts = DataConsts:GetInstance()
		local locked, message = DataConsts:IsLimitedLevel("30|too low", 5)
		local color = consts:GetPetQualityColor(8)
		local wolf = consts:GetPetDataList()[1]
		result = table.concat({consts:GetMapNameById(1), tostring(locked), message, color.b, wolf:Getname(), #consts:GetItemList(),
			consts:GetPetAdvExp(0), consts:GetPetAdvExp(8, 0, 0), consts:GetItemAttrMaxValue(8, 0)}, ", "))"));
	const std::string items = std::to_string(DataConsts::GetInstance()->GetItemList().size());
	// Level 5 is below 30, hence "true, too low". Lists reach the script as Lua tables, so [1] is
	// the first pet and # gives the size that C++ sees.
	CHECK(script.globalText("result") == "Willow village, true, too low, 255, Grey wolf, " + items + ", 100, 350, 13050");
}
