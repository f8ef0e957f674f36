/*
 * Drives Lua scripts against the C++ types and functions declared in Scripted.h and checks what
 * crosses the border in both directions. The fixture registers the bindings, starts each case on a
 * fresh script state and shuts it down afterwards. Cases mostly go through two helpers: Run
 * executes statements and tells whether they succeeded, Value evaluates an expression and gives
 * its results or its error as one text. The static lists and the adopted pet in Requests outlive a
 * state, so cases that change them have to be cleaned up after. Lifetime cases note Pet::alive
 * first, then collect garbage and compare.
 */
#include "engine/script/Script.h"
#include "engine/Label.h"
#include "engine/Menu.h"
#include "engine/platform/Files.h"
#include "tests/engine/Scripted.h"
#include "tests/support/GameTest.h"
#include "tests/support/TempFolder.h"

using engine::RefPtr;
using engine::ScriptEngine;

void openScripted(lua_State* L); // generated from Scripted.h

int Pet::alive = 0;
TabbedWindow* TabbedWindow::create() { return engine::Create<TabbedWindow>(); }
PetWindow* PetWindow::create() { return engine::Create<PetWindow>(); }

namespace Requests {
// Only its address matters: GetShelf() hands it out as a Shelf, a type that is merely declared,
// and nothing reads through that pointer.
static int s_shelf;
// Uses at both as the start of the search and as the place of the hit. From 2 in "a|b|c" the next
// '|' is at 3, so at becomes 3 and rest "c". Without a hit it returns 0 and leaves at and rest as
// they came.
int Find(const std::string& text, char separator, int& at, std::string& rest) {
	const size_t found = text.find(separator, size_t(at));
	if (found == std::string::npos) return 0;
	at = int(found);
	rest = text.substr(found + 1);
	return 1;
}
// Returns by value, so a script gets new pets at each call, whereas Pets() hands out one lasting
// list whose elements can be changed in place.
std::vector<Pet> Copies() { return {Pet("Ox", 3), Pet("Hare", 4)}; }
std::vector<Pet>& Pets() {
	// Built at the first call. A case that counts Pet::alive therefore calls Pets() before it
	// notes the count, or this pet would look like a leak.
	static std::vector<Pet> pets{Pet("Tiger", 2)};
	return pets;
}
std::map<int, std::string> Names(const std::map<std::string, int>& ids) {
	std::map<int, std::string> names;
	// Goes through the names in alphabetical order, so of two names with the same id the later one
	// stays.
	for (const auto& [name, id] : ids) names[id] = name;
	return names;
}
int Sum(const std::vector<int>& numbers) {
	int sum = 0;
	for (int number : numbers) sum += number;
	return sum;
}
// The two overloads check that the binding chooses by the Lua type: '5' must arrive here although
// Lua could turn it into a number.
std::string Kind(const std::string& text) { return "text " + text; }
std::string Kind(int number) { return "number " + std::to_string(number); }
static std::unique_ptr<Pet> s_adopted;
// Takes the pet only when it returns true. On a refusal pet isn't moved from, so the caller still
// owns it. On success the assignment destroys the pet adopted before.
bool Adopt(std::unique_ptr<Pet>&& pet) {
	if (!pet || pet->name == "Rat") return false;
	s_adopted = std::move(pet);
	return true;
}
Shelf* GetShelf() { return reinterpret_cast<Shelf*>(&s_shelf); }
bool IsShelf(Shelf* shelf) { return shelf == GetShelf(); }
int Level(const Pet& pet) { return pet.level; }
}

namespace {
class ScriptTest : public GameTest {
public:
	ScriptTest() {
		// The comma expression makes a value for the static, so addModule() runs once per process
		// however many fixtures are built, and ahead of the first replace().
		static const bool added = (ScriptEngine::addModule(openScripted), true);
		(void)added;
		ScriptEngine::replace();
	}
	~ScriptTest() {
		// Scripts change this list in place, and it outlasts the script state; without the reset
		// the next case could meet a Lion of level 9.
		Requests::Pets() = {Pet("Tiger", 2)};
		ScriptEngine::shutDown();
	}
	bool Run(const std::string& text) { return scripts().runText(text); }
	// What an expression gives, its results joined by blanks; an error's text without its place.
	std::string Value(const std::string& expression) {
		// pcall puts its success flag in good and the results, or the error, in the rest.
		// select('#') also counts nils, which tostring turns into text because table.concat would
		// refuse them. Several expressions may be given, separated by commas; as usual in Lua only
		// the last one contributes more than one result. The gsub removes a place such as "text:1:
		// " so that expected errors don't depend on it.
		scripts().runText("result = (function(good, ...)\n"
						  "	local all = {...}\n"
						  "	for i = 1, select('#', ...) do all[i] = tostring(all[i]) end\n"
						  "	return good and table.concat(all, ' ') or 'error: ' .. all[1]:gsub('^%S+:%d+: ', '')\n"
						  "end)(pcall(function() return " +
			expression + " end))");
		return scripts().globalText("result");
	}
	// Asks for the current engine at each use, since a case may replace it midway; a reference
	// kept from before would belong to the old one.
	static ScriptEngine& scripts() { return *ScriptEngine::current(); }
};
}

TEST_CASE_FIXTURE(ScriptTest, "scripts: marked functions and fields") {
	// Rows worth knowing: 124 is the code of '|', so a char parameter also takes a number.
	// 4294967295 wraps to -1 in a 32-bit int, and -1 to 4294967295 in an unsigned one.
	// 9007199254740992 comes back in 14 digits because that is how Lua prints it. Lists count from
	// 1 in scripts, so skills[3] is the last of three.
	const struct {
		const char *expression, *value;
	} kCases[] = {
		{"Requests:Ask(7)", "7"},
		{"Requests:Find('a|b|c', '|', 2)", "1 3 c"}, // what it changed comes back behind the result
		{"Requests:Find('a|b|c', 124, 0, 'old')", "1 1 b|c"},
		{"Requests:Sum()", "0"},
		{"Requests:Sum({1, 2, 3})", "6"},
		{"Requests:Names({Ox = 3, Hare = 12})[12]", "Hare"},
		{"Requests:Kind(5)", "number 5"},
		{"Requests:Kind('five')", "text five"},
		{"Requests:Kind('5')", "text 5"},
		{"Requests:Ask('5')", "5"}, // where no other takes a text
		{"Requests:Pair(1, '2')", "number text"},
		{"Requests:Pair(1, 2)", "number text"},
		{"Requests:Pair('1', '2')", "text text"},
		{"Requests:Pair('1', 2)", "text text"},
		{"Requests:Sum(nil)", "0"},
		{"Stable():Name(true), Stable():Name(false)", "First nil"},
		{"Stable():Ignore(3), Stable():Ignore(4, 'x', {})", "3 4"},
		{"#Stable():others2()", "1"},
		{"tolua.cast(Stable.Animal('Ox'), 'Stable::Animal').name", "Ox"},
		{"Requests:Unsigned(-1)", "4294967295"},
		{"Requests:Ask(4294967295)", "-1"},
		{"Requests:Ask(0/0)", "0"},
		{"Requests:Long(9007199254740992)", "9.007199254741e+15"},
		{"Requests:IsShelf(Requests:GetShelf())", "true"},
		{"Pet('Ox', 3):Power()", "30"},
		{"Pet('Ox').name .. #Pet().skills .. Pet().skills[3]", "Ox33"},
		{"Pet.kMost, BattlePet.Wild, Weather.Rain, kGreeting", "6 5 1 hello"},
		{"#Requests:Copies(), Requests:Copies()[2].name", "2 Hare"},
		{"Requests:Pets()[1] == Requests:Pets()[1]", "true"},
		{"TabbedWindow:create():Page(), PetWindow:create():Page()", "0 100"},
		{"tolua.type(PetWindow:create())", "PetWindow"},
	};
	for (const auto& one : kCases) {
		CAPTURE(one.expression);
		CHECK(Value(one.expression) == one.value);
	}
}

TEST_CASE_FIXTURE(ScriptTest, "scripts: mistakes give an error that names them") {
	// Arguments are numbered without self, so a call with a dot instead of a colon puts 7 where
	// the class belongs and the error speaks of self. A cast to an unknown class is an error, but
	// a cast to a known class that the object doesn't have gives nil. The text of a C++ exception
	// becomes the script's error, as Fail() shows.
	const struct {
		const char *expression, *value;
	} kCases[] = {
		{"Requests:Ask()", "error: Ask: a number expected as argument 1, got nothing"},
		{"Requests:Ask('x')", "error: Ask: a number expected as argument 1, got string"},
		{"Requests.Ask(7)", "error: Ask: the class, as in Class:function() expected as self, got number"},
		{"Requests:Ask(1, 2)", "error: Ask: no further argument expected as argument 2, got number"},
		{"Requests:Sum({1, 'x'})", "error: Sum: a list of the right values expected as argument 1, got table"},
		{"Requests:Level(PetWindow:create())", "error: Level: Pet expected as argument 1, got PetWindow"},
		{"Requests:Level(io.stdout)", "error: Level: Pet expected as argument 1, got [undefined]"},
		{"TabbedWindow.Page(Pet())", "error: Page: TabbedWindow expected as self, got Pet"},
		{"Requests:Fail()", "error: the shelf is empty"},
		{"tolua.cast(Requests:GetShelf(), 'Cupboard')", "error: bad argument #2 to '?' (no class that scripts know)"},
		{"tolua.cast(TabbedWindow:create(), 'PetWindow')", "nil"},
		{"Requests:Pets()[1]:delete()", "error: bad argument #1 to '?' (only what a script made can be deleted)"},
	};
	for (const auto& one : kCases) {
		CAPTURE(one.expression);
		CHECK(Value(one.expression) == one.value);
	}
}

TEST_CASE_FIXTURE(ScriptTest, "scripts: records are changed in place, and made ones belong to the script") {
	// A reference into the C++ list: the checks below read what the script wrote, not a copy.
	// Calling Pets() here also builds the list before the count is noted.
	const Pet& pet = Requests::Pets()[0];
	const int before = Pet::alive;
	// The script's [1] is the [0] above. One pet is deleted by hand, a hundred are simply dropped,
	// and the full collection at the end must have destroyed them all before the count is
	// compared.
	CHECK(Run("local pet = Requests:Pets()[1]\n"
			  "pet.name, pet.level, pet.skills, pet.gems = 'Lion', 9, {7, 8, 9}, {4}\n"
			  "local own = Pet:new('Mouse')\n"
			  "own:delete()\n"
			  "for i = 1, 100 do Pet('Rat', i) end\n"
			  "collectgarbage()"));
	CHECK(pet.name == "Lion");
	CHECK(pet.level == 9);
	CHECK(pet.skills[2] == 9);
	CHECK(pet.gems == std::vector<int>{4});
	CHECK(Pet::alive == before);
	CHECK(Value("(function() Requests:Pets()[1].level = 'high' end)()") == "error: level: a number expected as argument 1, got string");
}

TEST_CASE_FIXTURE(ScriptTest, "scripts: a part keeps its owner alive, and no longer") {
	Requests::Pets();
	const int before = Pet::alive;
	// Four ways to reach a pet inside a Stable: a field, a returned pointer, an element of its
	// list and a cast. Each is tried with the owner forgotten and with the owner deleted. The part
	// must still work, 7 * 10 = 70, and the Stable's two pets must go once the part is dropped
	// too.
	for (const char* part : {"owner.first", "owner:Find()", "owner:Others()[1]", "tolua.cast(owner.first, 'Pet')"})
		for (const char* end : {"owner = nil", "owner:delete()"}) {
			CAPTURE(part);
			CHECK(Run(std::string("owner = Stable:new() part = ") + part + " part.level = 7 " + end + " collectgarbage()"));
			CHECK(Value("part:Power()") == "70");
			CHECK(Run("part = nil collectgarbage()"));
			CHECK(Pet::alive == before);
		}

	// A window is a counted node and not a script's own record, so a part of it doesn't keep it
	// alive. The same handle reads "First" now and must give an error once the window is gone.
	CHECK(Run("part = TabbedWindow:create():GetStable():Find()"));
	CHECK(Value("part.name") == "First");
	Step(); // nobody holds the window
	CHECK(Value("part.name") == "error: name: an object that still lives expected as self, got Pet");
}

TEST_CASE_FIXTURE(ScriptTest, "scripts: an element that they keep gives a clean error once its list has left it") {
	using Stables = std::vector<Stable>;
	// An element's handle has to die when the element is removed or moves. reserve(100) moves the
	// stables to new memory, pop_back() destroys the one the script holds, and clear() touches
	// only its inner list. The favourite lies in Pets() and the copy belongs to the script, so
	// both survive every row.
	const struct {
		void (*change)(Stables& stables);
		const char* alive; // the stable, a part of it, an element of its list, what it points to, a copy
	} kCases[] = {
		{[](Stables& stables) { stables.emplace_back(); }, "true true true true true"}, // there is room
		{[](Stables& stables) { stables.reserve(100); }, "false false false true true"},
		{[](Stables& stables) { stables.pop_back(); }, "false false false true true"},
		{[](Stables& stables) { stables[1].others.clear(); }, "true true false true true"},
		{[](Stables& stables) { stables = Stables(); }, "false false false true true"},
	};
	Stables& stables = Requests::Stables();
	for (const auto& row : kCases) {
		// Room for three with two in use lets the first row's emplace_back() add one without
		// moving the others. It is asked for in each round because the list is replaced at the end
		// of the last one.
		stables.reserve(3);
		stables.resize(2);
		stables[1].favourite = &Requests::Pets()[0];
		// The script's [2] is stables[1]. In lives() the lookup of pet.Power stands outside the
		// pcall, so it must work even on a dead pet; only the call may fail. The extra brackets
		// keep just the success flag.
		CHECK(Run("stable = Requests:Stables()[2]\n"
				  "part, other, favourite, copy = tolua.cast(stable.first, 'Pet'), stable:Others()[1], stable.favourite, stable:Last()\n"
				  "function lives(pet) return (pcall(pet.Power, pet)) end"));
		row.change(stables);
		CHECK(Value("(pcall(stable.Find, stable)), lives(part), lives(other), lives(favourite), lives(copy)") == row.alive);
		stables = Stables();
	}
}

TEST_CASE_FIXTURE(ScriptTest, "scripts: what the game takes over is no longer theirs") {
	Requests::Pets();
	// Noted after Pets() is built, so that before + 1 below means exactly the one adopted pet.
	const int before = Pet::alive;
	CHECK(Value("Requests:Adopt(Pet('Rat')), Requests:Adopt(nil)") == "false false");
	// After the handover the script can still change the pet, but neither its delete() nor the
	// collection may destroy it: the game must find level 8 and one more pet alive.
	CHECK(Run("local pet = Pet:new('Ox') Requests:Adopt(pet) pet.level = 8 pet:delete() pet = nil collectgarbage()"));
	CHECK(Requests::s_adopted->level == 8);
	CHECK(Pet::alive == before + 1);

	// A list element and a part of a Stable aren't the script's to give. Each copy replaces the
	// pet adopted before it, so the count stays at one more.
	for (const char* notTheirs : {"Requests:Pets()[1]", "Stable().first"}) { // the game gets a copy
		CHECK(Run(std::string("Requests:Adopt(") + notTheirs + ") collectgarbage()"));
		CHECK(Pet::alive == before + 1);
	}
	CHECK(Requests::s_adopted->name == "First");
	// The static pointer would otherwise keep its pet beyond this case.
	Requests::s_adopted = nullptr;
}

TEST_CASE_FIXTURE(ScriptTest, "scripts: arguments arrive in order, and nothing stays on the stack") {
	// Writes down each argument in the order of arrival: tables as {a,b}, objects by their class,
	// and the rest through tostring.
	CHECK(Run("function take(...) got = '' for i = 1, select('#', ...) do local one = select(i, ...) got = got .. (type(one) == 'table' and '{' .. table.concat(one, ',') .. '}' or type(one) == 'userdata' and tolua.type(one) or tostring(one)) .. ' ' end end"));
	auto window = RefPtr<PetWindow>(PetWindow::create());
	Pet pet("Ox", 3);
	scripts().push(5);
	scripts().push(1.5);
	scripts().push(true);
	scripts().push("text");
	scripts().push(std::vector<int>{1, 2});
	scripts().push(std::vector<std::string>{"a", "b"});
	scripts().pushNode(window);
	scripts().pushObject(&pet, "Pet");
	scripts().pushPointer(&pet);
	// The count has to match the nine values pushed above.
	CHECK(scripts().callGlobal("take", 9));
	CHECK(scripts().globalText("got") == "5 1.5 true text {1,2} {a,b} PetWindow Pet userdata ");

	// A call that finds no function still has to use up its argument, and clean() has to drop a
	// value that no call took. The cast below would show a leftover by receiving the wrong value.
	scripts().push(1);
	CHECK_FALSE(scripts().callGlobal("absent", 1));
	CHECK(scripts().lastError() == "no function absent");
	scripts().push("left over");
	scripts().clean();

	// A bare pointer arrives without a class, so the script must name one before it can read a
	// field.
	CHECK(Run("function cast(pointer) level = tolua.cast(pointer, 'Pet').level end"));
	scripts().pushPointer(&pet);
	CHECK(scripts().callGlobal("cast", 1));
	CHECK(scripts().globalInt("level") == 3);

	ExpectError("attempt to index");
	CHECK(Run("function fail() return absent.field end"));
	CHECK_FALSE(scripts().callGlobal("fail", 0));
	CHECK(scripts().lastError() == "text:1: attempt to index global 'absent' (a nil value)");
}

TEST_CASE_FIXTURE(ScriptTest, "scripts: globals") {
	// Values of the wrong kind are converted, not refused: 12.5 read as an int is 12, 'abc' is 0,
	// and a number read as a bool is false. In a list 'x' becomes 0 and keeps its place, so later
	// elements don't shift.
	CHECK(Run("text, number, yes, list, words = 'abc', 12.5, true, {3, 'x', 5}, {'a', 2, 'c'} pairs1 = {one = 1}"));
	CHECK(scripts().globalText("text") == "abc");
	CHECK(scripts().globalText("number") == "12.5");
	CHECK(scripts().globalText("absent", "default") == "default");
	CHECK(scripts().globalInt("number") == 12);
	CHECK(scripts().globalInt("text") == 0);
	CHECK(scripts().isGlobalNumber("number"));
	CHECK_FALSE(scripts().isGlobalNumber("text"));
	CHECK(scripts().globalBool("yes"));
	CHECK_FALSE(scripts().globalBool("number"));
	CHECK(scripts().globalInts("list") == std::vector<int>{3, 0, 5});
	CHECK(scripts().globalTexts("words") == std::vector<std::string>{"a", "2", "c"});
	CHECK(scripts().globalPairs("pairs1") == std::vector<std::pair<std::string, std::string>>{{"one", "1"}});
	CHECK(scripts().globalInts("absent").empty());
	scripts().setGlobalNil("text");
	CHECK(scripts().globalText("text").empty());
}

TEST_CASE_FIXTURE(ScriptTest, "scripts: a dead object gives a clean error") {
	auto window = RefPtr<PetWindow>(PetWindow::create());
	scripts().pushNode(window);
	CHECK(Run("function keep(node) kept = node node.mine = 5 end"));
	CHECK(scripts().callGlobal("keep", 1));
	CHECK(Value("kept:Page(), kept.mine, kept == kept") == "100 5 true");
	// The pool may still hold the window from create(), so it is drained after the last reference
	// is dropped. The script's kept doesn't count as an owner, but it still knows the class for
	// the error text.
	window = nullptr;
	engine::drainReleasePool();
	CHECK(Value("kept:Page()") == "error: Page: an object that still lives expected as self, got PetWindow");
	CHECK(Value("TabbedWindow:create():addChild(kept)") == "error: addChild: an object that still lives expected as argument 1, got PetWindow");
}

TEST_CASE_FIXTURE(ScriptTest, "scripts: handlers") {
	auto window = RefPtr<TabbedWindow>(TabbedWindow::create());
	CHECK(Run("taps = '' function open(window) window:SetTap(function(sender, tag) taps = taps .. sender:Page() .. ':' .. tag .. ' ' end) end"));
	scripts().pushNode(window);
	CHECK(scripts().callGlobal("open", 1));
	window->SetPage(3);
	// The handler is declared with a plain Node, yet the script can call Page() on the sender, so
	// it must arrive as the class it really is.
	window->m_tap(window, 7);
	CHECK(scripts().globalText("taps") == "3:7 ");

	SUBCASE("a replaced state's function is never called, nor one of the new state in its place") {
		// The window outlives the state in which its handler was made. Defining a new function
		// afterwards gives a stale reference something to hit by mistake; taps staying 0 shows
		// that it doesn't.
		ScriptEngine::replace();
		CHECK(Run("taps = 0 function tap() taps = taps + 1 end"));
		const engine::ScriptHandler old = window->m_tap.script;
		CHECK_FALSE(old);
		CHECK_FALSE(window->m_tap);
		window->m_tap(window, 7);
		CHECK(scripts().globalInt("taps") == 0);
	}
	SUBCASE("a handler may be replaced from inside its own call") {
		// SetTap(nil) drops the handler's hold on the function that is running, and the collection
		// would free it if nothing else held it. Reaching the last assignment proves that the call
		// keeps it alive.
		CHECK(Run("function again(window) window:SetTap(function(sender) sender:SetTap(nil) collectgarbage() taps = 'gone' end) end"));
		scripts().pushNode(window);
		CHECK(scripts().callGlobal("again", 1));
		window->m_tap(window, 7);
		CHECK(scripts().globalText("taps") == "gone");
		CHECK_FALSE(window->m_tap);
	}
}

TEST_CASE_FIXTURE(ScriptTest, "scripts: a window of their own") {
	auto scene = RefPtr<engine::Node>(engine::Node::create());
	// The callback climbs from the item over its menu to the window, changes the label there and
	// then removes that whole window from the scene while the item is still being activated.
	CHECK(Run("function open(scene)\n"
			  "	local layout = '{\"children\": [{\"label\": \"Pets\", \"tag\": 1}, {\"menu\": [{\"button\": [], \"tag\": 7}], \"tag\": 2}]}'\n"
			  "	local window = LayoutReader:create():read(layout, nil, {width = 960, height = 640})\n"
			  "	scene:addChild(window, 3, 55)\n"
			  "	window:setPosition(10, 20)\n"
			  "	window:childByTag(2):item(7):setScriptCallback(function(item)\n"
			  "		local label = item:parent():parent():childByTag(1)\n"
			  "		label:setText(label:text() .. ' ' .. item:tag())\n"
			  "		scene:removeChildByTag(55)\n"
			  "	end)\n"
			  "end"));
	scripts().pushNode(scene);
	CHECK(scripts().callGlobal("open", 1));
	// Holds the window so that its label can be read after the callback has taken it out of the
	// scene.
	auto window = RefPtr<engine::Node>(scene->childByTag(55));
	REQUIRE(window);
	CHECK(window->position() == engine::Point{10, 20});
	window->childByTag<engine::Menu>(2)->item(7)->activate();
	CHECK(window->childByTag<engine::Label>(1)->text() == "Pets 7");
	CHECK(scene->childCount() == 0);
}

TEST_CASE_FIXTURE(ScriptTest, "scripts: require finds files over the search paths") {
	TempFolder folder;
	// A module receives its own name as its argument, so name shows what require passed; the dot
	// in 'ui.bag' stands for the folder.
	folder.write("ui/bag.lua", "return {name = ...}");
	folder.write("broken.lua", "return {");
	engine::files::setPackage(folder.path());
	CHECK(Value("require('ui.bag').name") == "ui.bag");
	CHECK(Value("require('broken')").find("unexpected symbol near '<eof>'") != std::string::npos);
	CHECK(Value("require('absent')").find("no file 'absent.lua' in the game's search paths") != std::string::npos);
	CHECK(scripts().runFile(engine::files::fullPath("ui/bag.lua")));
	ExpectError("no file ui/absent.lua");
	CHECK_FALSE(scripts().runFile(engine::files::fullPath("ui/absent.lua")));
}

TEST_CASE_FIXTURE(ScriptTest, "scripts: one may replace its own state, or call back from a coroutine") {
	// The tap goes from the coroutine into C++ and back into Lua before Tap() returns, so after
	// already sees the 4.
	CHECK(Run("coroutine.wrap(function() local window = TabbedWindow:create() window:SetTap(function(sender, tag) inner = tag end) window:Tap(4) after = inner end)()"));
	CHECK(scripts().globalInt("after") == 4);
	// The running chunk finishes in the state it began in. The global is then asked of the new
	// state, which never had it and so gives 0.
	CHECK(Run("before = 1 Requests:Restart() done = before"));
	CHECK(scripts().globalInt("before") == 0);
	CHECK(Run("before = 2"));
}
