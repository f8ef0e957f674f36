/*
 * Checks the border between the game and its Lua scripts: which classes scripts may use, how
 * messages, values and bytes cross over, and how globals are read back. The fixture gives each
 * case a fresh Lua state and an empty package folder, into which a case writes the scripts it
 * needs. Run executes a piece of script, and Value brings an expression's result back as text.
 * Several calls do nothing until SetReady has marked the main script as run, so the cases call
 * them before and after it.
 */
#include "tests/support/Script.h"
#include "engine/platform/Files.h"
#include "engine/platform/Settings.h"
#include "shell/LuaMgr.h"
#include "shell/helpers/SystemHelper.h"
#include "shell/link/NetMsgMgr.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/TempFolder.h"

using namespace std::string_literals;

namespace {
struct ScriptTest : GameTest {
	ScriptTest() {
		engine::files::setPackage(package.path());
		// Drops the manager that an earlier case may have left, so that none of its globals or its
		// readiness remain.
		LuaMgr::FreeInstance();
		Scripts().reloadEnv();
	}
	~ScriptTest() {
		// The manager goes first, while the engine it uses still exists. The package folder is a
		// member and goes after both.
		LuaMgr::FreeInstance();
		engine::ScriptEngine::shutDown();
	}
	LuaMgr& Scripts() { return *LuaMgr::GetInstance(); }
	void Run(const std::string& text) { REQUIRE(engine::ScriptEngine::current()->runText(text)); }
	// The result passes through a global and tostring, so numbers and booleans arrive as text and
	// a missing value as "nil".
	std::string Value(const std::string& expression) {
		Run("value = tostring(" + expression + ")");
		return Scripts().executeReadString("value");
	}
	TempFolder package;
};
}

TEST_CASE_FIXTURE(ScriptTest, "scripts: hear a message and answer with a request") {
	Run(R"(function recvmsg(id, pointer)
		local body = tolua.cast(pointer, "qov_Stream")
		kept = body
		got = id .. " " .. body:ReadByte(0) .. " " .. body:ReadShort(0) .. " " .. body:ReadString("") .. " " .. body:ReadUInt(5)
		local request = qov_Stream:new()
		MsgDealMgr:QueryInitWithCMD(128, request, 26)
		request:WriteByte(3)
		request:WriteString("好人", 3)
		MsgDealMgr:QueryPackAndSend(request)
	end)");
	const Body message = Body().Byte(7).Word(-2).Text("剑士");
	const qov_Stream body = message.Stream();
	Scripts().recvmsg(31, body); // not before the main script has run
	CHECK(Value("got") == "nil");
	Scripts().SetReady();
	Scripts().recvmsg(31, body);
	// The message is used up after the text, so the last read gives the script's own default of 5.
	CHECK(Value("got") == "31 7 -2 剑士 5");
	// What the script reads doesn't move the position in the caller's stream.
	CHECK(body.Position() == 0);
	// The text may take 3 bytes. The first character takes 2 in UTF-16 and the second would need
	// 4, so only 7D 59 follows the length.
	CHECK(NetMsgMgr::extractSendMsg()->bytes == "\x05\0\x1A\0\x03\x02\0\x7D\x59"s);
	CHECK(Value("kept:ReadByte(9)") == "9"); // the message has gone
}

TEST_CASE_FIXTURE(ScriptTest, "scripts: what is marked in the shell, and nothing else") {
	engine::settings::open("");
	// Covers a second result, a zero byte within a text, tables passed as rectangles and colours,
	// and lengths without a closing zero. The centre's y is 2 + 8 / 2 = 6. The last two rows name
	// things that scripts must not see.
	const struct {
		const char *expression, *value;
	} kCases[] = {
		{"select(2, StringHelper:ReadBeforeCharStr('12|34|', '|', 3, ''))", "34"},
		{"StringHelper:TruncateByUnicode('剑士', 1)", "剑"},
		{"#StringHelper:IntToStr(-12)", "3"},
		{"SystemHelper:Max(1.5, 2.5)", "2.5"},
		{"SystemHelper:GetHexString('\\0a', 2, false)", "0061"},
		{"SystemHelper:CalcRectCenterPoint({x = 1, y = 2, width = 4, height = 8}).y", "6"},
		{"UserConfig:GetInstance():GetLastSelServerId()", "0"},
		{"UserConfig:new():GetMusicVolume()", "1"},
		{"ObjectHelper:CreateUILabelTTF('x', {r = 1, g = 2, b = 3}, 20) ~= nil", "true"},
		{"ClientSocket", "nil"},
		{"StringHelper.Calc_utf8_len", "nil"},
	};
	for (const auto& one : kCases) {
		CAPTURE(one.expression);
		CHECK(Value(one.expression) == one.value);
	}
}

TEST_CASE_FIXTURE(ScriptTest, "scripts: global functions get what the game has for them") {
	Run("function Show(...) shown = table.concat({...}, ' ') end "
		"function ShowList(ids, texts, flag) shown = ids[2] .. texts[1] .. tostring(flag) end "
		"function Bare() shown = 'bare' end");
	Scripts().executeGlobalFunction("Bare");
	CHECK(Value("shown") == "bare");
	Scripts().executeGlobalFunction("Show", 1);
	// Without arguments a function runs at once, but a call with arguments is dropped until the
	// scripts are ready.
	CHECK(Value("shown") == "bare");
	Scripts().SetReady();
	Scripts().executeGlobalFunction("Show", 1, "two", 3.5);
	CHECK(Value("shown") == "1 two 3.5");
	Scripts().executeGlobalFunction("ShowList", std::vector<int>{4, 5}, std::vector<std::string>{"x"}, true);
	CHECK(Value("shown") == "5xtrue");
	// A function that doesn't exist is passed over without an error.
	Scripts().executeGlobalFunction("Missing", 1);
	ExpectError("attempt to concatenate");
	// With empty lists ids[2] is nil, so joining the texts fails. The error is logged and can also
	// be asked for afterwards.
	Scripts().executeGlobalFunction("ShowList", std::vector<int>{}, std::vector<std::string>{}, true);
	CHECK(Scripts().reportError().find("attempt to concatenate") != std::string::npos);
}

TEST_CASE_FIXTURE(ScriptTest, "scripts: files are found over the search paths, and their globals read") {
	package.write("lua/str/Texts.lua", "require('str.more') enumT = {'A', 'B=10', 'C', 'D= 7x'} enumStr = {A = 'x', C = 'z', D = 4}");
	package.write("lua/str/more.lua", "require('new') number = 12 flag = true list = {3, 'four', 5}");
	TempFolder update; // brings one file
	// The packaged more.lua requires a module that exists only in the update's folder, so loading
	// works only if both places are searched.
	update.write("lua/new.lua", "isUpdated = true");
	engine::files::addSearchPath(update.path());
	Scripts().setDefaultSearchPath();
	const size_t places = engine::files::searchPaths().size();
	Scripts().resetDefaultSearchPath(); // as with each login
	// Setting the paths again must not add them a second time, or the list would grow with each
	// login.
	CHECK(engine::files::searchPaths().size() == places);
	Scripts().executeScriptFile("lua/str/Texts.lua");
	std::unordered_map<int, std::string> texts{{0, "old"}, {1, "stays"}};
	Scripts().executeReadLuaTable("enumStr", "enumT", texts);
	// The names are numbered as in a C enum: A is 0, B is set to 10, C follows with 11, and D
	// reads the 7 of "7x". A name without a text gets an empty one, the number 4 becomes "4", and
	// entries that the enum doesn't name stay.
	CHECK(texts == std::unordered_map<int, std::string>{{0, "x"}, {1, "stays"}, {7, "4"}, {10, ""}, {11, "z"}});

	CHECK(Scripts().executeReadBoolean("isUpdated"));
	CHECK(Scripts().executeReadString("number") == "12");
	CHECK(Scripts().executeReadInt("number") == 12);
	// Types aren't mixed: a boolean read as a number is 0, and a number read as a boolean is
	// false, although Lua itself would count it as true.
	CHECK(Scripts().executeReadInt("flag") == 0);
	CHECK(Scripts().executeReadBoolean("flag"));
	CHECK_FALSE(Scripts().executeReadBoolean("number"));
	std::vector<int> numbers{1};
	Scripts().executeReadLuaTable("list", numbers);
	// The list is added behind what is already there, and an entry that is no number becomes 0, so
	// the places stay aligned.
	CHECK(numbers == std::vector<int>{1, 3, 0, 5});
	std::vector<std::string> none;
	Scripts().executeReadLuaTable("missing", none);
	CHECK(none.empty());
}

TEST_CASE_FIXTURE(ScriptTest, "forbidden words: masked by the scripts, or by the lists") {
	package.write("lua/str/ForbiddenWord.lua", "LIMITED_MSG = {'', '**', 'ab', '坏'} REG_LIMITED_MSG = {'king'}");
	// The mask has one star for each byte, so a Chinese character becomes three. The words for
	// names apply only when a name is checked. Text that is already stars doesn't count as found.
	const struct {
		const char *text, *filtered;
		bool isName, found;
	} kCases[] = {
		{"abcab", "**c**", false, true},
		{"很坏", "很***", false, true},
		{"a king **", "a king **", false, false},
		{"a king", "a ****", true, true},
	};
	for (const auto& one : kCases) {
		std::string text = one.text;
		CHECK(SystemHelper::FilterLimitedMsg(text, one.isName) == one.found);
		CHECK(text == one.filtered);
	}
	for (const std::string& line : LogLines()) CHECK(line != "ab"); // it may come from a private line

	// 2046 letters and a character of 3 bytes are too long together. The character is dropped
	// whole, since half of it would be broken UTF-8.
	std::string text = std::string(2046, 'x') + "很";
	CHECK_FALSE(SystemHelper::FilterLimitedMsg(text, false));
	CHECK(text == std::string(2046, 'x'));

	// The script answers through two globals, the changed text and whether something was found.
	Run("function ChangeString(text) if text == 'ab bad' then GAR_str = 'ab good' isFound = true end end");
	Scripts().SetReady();
	text = "ab bad";
	CHECK(SystemHelper::FilterLimitedMsg(text, false));
	CHECK(text == "ab good"); // the lists aren't asked
	// The script sets nothing for this text, so the answer from the call before must have been
	// cleared.
	text = "fine";
	CHECK_FALSE(SystemHelper::FilterLimitedMsg(text, false));
	CHECK(text == "fine"); // nothing of the text before comes back
}

TEST_CASE_FIXTURE(ScriptTest, "scripts: bytes travel as texts") {
	package.write("bytes", "\x07\x01\x02"); // no zero at its end
	// 263 is 0x0107, the file's first two bytes. Sizes that are larger than the text are cut to
	// it, and a read that finds too little gives nil or the default without moving on. Writing to
	// a stream made from a text leaves the script's text as it was, and the room beyond it reads
	// as zeros. Texts are compared only up to a zero byte.
	const struct {
		const char *lines, *told;
	} kCases[] = {
		{"return #s:CreateReadStreamFromSelf('bytes'), s:ReadWord()", "3 263"},
		{"return #s:CreateReadStreamFromZip('bytes')", "3"},
		{"return s:CreateReadStreamFromSelf('none'), s:CreateReadStreamFromUserDisk('none')", "nil nil"},
		{"s:CreateReadStreamFromBuf('\\1\\0' .. 'ab', 400, true) collectgarbage() return s:ReadWord(), s:ReadBuffer(3), s:ReadBuffer(2, '')", "1 nil ab"},
		{"s:CreateReadStreamFromBuf('abcd', 1, false) return s:ReadWord(9), s:ReadByte()", "9 97"},
		{"local text = 'abcd' s:CreateWriteStream(text, 6, false) s:WriteWord(0) return text, s:ReadBuffer(2), s:ReadWord(9), s:ReadByte(9)", "abcd cd 0 9"},
		{"local n, wide = StringHelper:Utf8ToUnicode('', 99, 'abc', 99) return n, wide == 'a\\0b\\0c\\0'", "6 true"},
		{"return (StringHelper:Utf8ToUnicode(nil, 4, 'abc', 3)), (StringHelper:Utf8ToUnicode('', -1, 'abc', -1))", "4 0"},
		{"return StringHelper:UnicodeToUtf8('', 2147483647, 'a\\0\\96\\79', 400)", "4 a\xE4\xBD\xA0"},
		{"return SystemHelper:GetBufFromHexString('6162', '', 2)", "2 ab"},
		{"return SystemHelper:GetBufFromHexString('6162', 'old', 1)", "0 old"},
		{"return StringHelper:IsSameStr('ab\\0c', 'ab\\0d'), StringHelper:IsSameStr('ab', 'abc')", "true false"},
	};
	for (const auto& one : kCases) {
		CAPTURE(one.lines);
		// Each row begins with a new stream, so no position or buffer carries over from the row
		// before.
		CHECK(Script(std::string("local s = qov_Stream:new() ") + one.lines) == one.told);
	}

	ExpectError("doesn't fit"); // the position is kept, and lies beyond the new buffer
	CHECK(Script("local s = qov_Stream:new() MsgDealMgr:QueryInitWithCMD(64, s, 1) s:ReadBuffer(50) s:CreateWriteStream(nil, 8) return MsgDealMgr:QueryPackAndSend(s)") == "false");
}
