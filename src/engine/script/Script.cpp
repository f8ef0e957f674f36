#include "engine/script/Script.h"
#include "engine/Log.h"
#include "engine/platform/Files.h"
#include "engine/platform/WebSocket.h"
#include "engine/script/ScriptBinding.h"
#include <algorithm>
#include <exception>
#include <unordered_map>

namespace engine {

void openBindings(lua_State* L); // generated: what is marked in every room

static ScriptEngine* s_engine = nullptr;
static std::vector<void (*)(lua_State*)> s_modules;
static std::vector<lua_State*> s_states; // all that are open: also those replaced by a script that still runs in them
static lua_State* s_running = nullptr; // the script or coroutine that is calling us
static int s_calls = 0; // calls into scripts that haven't returned

// Every native function runs in here: an exception becomes a script error.
static int guard(lua_State* L, lua_CFunction function) {
	lua_State* outer = std::exchange(s_running, L);
	try {
		const int results = function(L);
		s_running = outer;
		return results;
	} catch (const std::exception& error) {
		lua_pushstring(L, error.what());
	}
	return lua_error(L);
}

// The thread on whose stack we may work: a running coroutine's, not that of the script which waits for it.
static lua_State* threadOf(lua_State* state) {
	return s_running && lua_topointer(s_running, LUA_REGISTRYINDEX) == lua_topointer(state, LUA_REGISTRYINDEX) ? s_running : state;
}

// Texts and numbers; "" for anything else. Leaves the value as it is: a number that became a text would break a walk through its table.
static std::string textAt(lua_State* L, int at) {
	lua_pushvalue(L, at);
	size_t size = 0;
	const char* text = lua_tolstring(L, -1, &size);
	std::string copy(text ? text : "", size);
	lua_pop(L, 1);
	return copy;
}

// Makes a function of a text, or leaves the error on the stack. Compiled scripts are refused: a broken one breaks the process.
static bool load(lua_State* L, std::string_view text, const std::string& chunk) {
	return luaL_loadbufferx(L, text.data(), text.size(), chunk.c_str(), "t") == 0;
}

// Lets require("ui.bag") find ui/bag.lua over the game's search paths.
static bool findScript(lua_State* L, std::string name) {
	std::replace(name.begin(), name.end(), '.', '/');
	name += ".lua";
	std::string text;
	if (files::readText(name, text)) return load(L, text, "@" + name);
	lua_pushfstring(L, "\n\tno file '%s' in the game's search paths", name.c_str());
	return true;
}

// What scripts hold lives on without a parent.
static std::unordered_multimap<Node*, RefPtr<Node>>& heldNodes() {
	static auto* all = new std::unordered_multimap<Node*, RefPtr<Node>>;
	return *all;
}

static void hold(void* self) {
	Node* node = static_cast<Node*>(self);
	heldNodes().emplace(node, node);
}

static void release(void* self) {
	Node* node = static_cast<Node*>(self);
	const auto held = heldNodes().find(node);
	if (held == heldNodes().end()) return;
	node->retain();
	releaseAtFrameEnd(node); // as what is taken out of the tree
	heldNodes().erase(held);
}

static void addHolding(lua_State* L) {
	ScriptTable type(L, describeClass<Node>("Node"));
	type.method("hold", hold);
	type.method("release", release);
}

static void addSearcher(lua_State* L) {
	lua_getglobal(L, "package");
	lua_getfield(L, -1, "loaders");
	for (int i = int(lua_objlen(L, -1)); i >= 2; --i) { // behind what was loaded by hand, before the working folder
		lua_rawgeti(L, -1, i);
		lua_rawseti(L, -2, i + 1);
	}
	lua_pushcfunction(L, [](lua_State* state) { return findScript(state, luaL_checkstring(state, 1)) ? 1 : lua_error(state); });
	lua_rawseti(L, -2, 2);
}

ScriptEngine* ScriptEngine::current() {
	if (!s_engine) s_engine = new ScriptEngine; // never deleted: static objects may still give handlers back at exit
	if (!s_engine->m_state) s_engine->open();
	return s_engine;
}

void ScriptEngine::open() {
	lua_State* L = m_state = luaL_newstate();
	s_states.push_back(L);
	luaL_openlibs(L);
	lua_pushlightuserdata(L, reinterpret_cast<void*>(guard));
	luaJIT_setmode(L, -1, LUAJIT_MODE_WRAPCFUNC | LUAJIT_MODE_ON);
	addSearcher(L);
	openScriptObjects(L);
	addHolding(L);
	openBindings(L);
	for (auto module : s_modules) module(L);
	lua_settop(L, 0);
}

void ScriptEngine::replace() {
	shutDown();
	current();
}

void ScriptEngine::shutDown() {
	if (!s_engine || !s_engine->m_state) return;
	WebSocket::closeAll();
	s_engine->m_state = nullptr;
	s_engine->m_pushed = 0;
	s_engine->m_lastError.clear();
	++s_engine->m_generation;
	s_engine->closeOldStates();
	heldNodes().clear();
}

void ScriptEngine::closeOldStates() {
	if (s_calls > 0) return; // the script that replaced its own state goes on until it returns
	if (s_states.size() == 1 && s_states[0] == m_state) return; // as after nearly every call
	std::vector<lua_State*> old = std::exchange(s_states, {});
	for (lua_State* state : old)
		if (state == m_state)
			s_states.push_back(state);
		else
			lua_close(state);
}

void ScriptEngine::addModule(void (*open)(lua_State*)) {
	s_modules.push_back(open);
	if (s_engine && s_engine->m_state) open(s_engine->m_state);
}

lua_State* ScriptEngine::state() { return threadOf(m_state); }

void forgetInScripts(Ref* object) {
	for (lua_State* state : s_states) forgetObject(threadOf(state), object);
}

// ---- Running

bool ScriptEngine::fail(const char* what, const std::string& message) {
	m_lastError = message.substr(0, message.find("\nstack traceback:"));
	LogError("script, %s: %s", what, message.c_str());
	return false;
}

bool ScriptEngine::runFile(const std::string& fullPath) {
	std::string text;
	if (!files::readText(fullPath, text)) return fail("run", "no file " + fullPath);
	return run(text, "@" + fullPath);
}

bool ScriptEngine::runText(std::string_view text, const char* name) { return run(text, std::string("=") + name); }

bool ScriptEngine::run(std::string_view text, const std::string& chunk) {
	if (load(state(), text, chunk)) return call(0, "run");
	const std::string error = lua_tostring(state(), -1);
	lua_pop(state(), 1);
	return fail("load", error);
}

// The function stands on the stack, above its arguments.
bool ScriptEngine::call(int arguments, const char* what) {
	lua_State* L = state();
	arguments = std::min(arguments, m_pushed);
	const int bottom = lua_gettop(L) - arguments;
	lua_insert(L, bottom);
	lua_pushcfunction(L, [](lua_State* failed) {
		const char* message = lua_tostring(failed, 1);
		luaL_traceback(failed, failed, message ? message : luaL_typename(failed, 1), 1);
		return 1;
	});
	lua_insert(L, bottom);

	lua_State* const outer = s_running;
	const int waiting = std::exchange(m_pushed, 0) - arguments, generation = m_generation;
	++s_calls;
	const bool good = lua_pcall(L, arguments, 0, bottom) == 0;
	--s_calls;
	s_running = outer;
	if (!good) fail(what, lua_tostring(L, -1));
	lua_settop(L, bottom - 1);
	if (generation == m_generation) m_pushed = waiting;
	closeOldStates();
	return good;
}

bool ScriptEngine::callGlobal(const char* name, int arguments) {
	pushGlobal(name);
	if (lua_isfunction(state(), -1)) return call(arguments, name);
	lua_pop(state(), 1);
	drop(arguments);
	m_lastError = std::string("no function ") + name;
	LogInfo("script: %s", m_lastError.c_str());
	return false;
}

// A handle holds the number of its script state too, so that an old one never reaches a function of a newer state.
constexpr int kHandlerBits = 20, kHandlers = 1 << kHandlerBits, kGenerations = 1 << (31 - kHandlerBits);

bool ScriptEngine::isHandlerAlive(int handler) { return handler > 0 && s_engine && s_engine->m_state && handler / kHandlers == s_engine->m_generation % kGenerations; }

int ScriptEngine::keepHandler(lua_State* L, int at) {
	if (threadOf(current()->m_state) != L) return 0; // the last script of a replaced state
	lua_pushvalue(L, at);
	const int reference = luaL_ref(L, LUA_REGISTRYINDEX);
	if (reference < kHandlers) return s_engine->m_generation % kGenerations * kHandlers + reference;
	luaL_unref(L, LUA_REGISTRYINDEX, reference);
	return 0;
}

void ScriptEngine::releaseHandler(int handler) {
	if (isHandlerAlive(handler)) luaL_unref(s_engine->m_state, LUA_REGISTRYINDEX, handler % kHandlers);
}

bool ScriptEngine::callHandler(int handler, int arguments) {
	if (!isHandlerAlive(handler)) {
		drop(arguments);
		return false;
	}
	lua_rawgeti(state(), LUA_REGISTRYINDEX, handler % kHandlers);
	return call(arguments, "handler");
}

// ---- Arguments

lua_State* ScriptEngine::beginPush() {
	lua_State* L = state();
	lua_checkstack(L, 4);
	++m_pushed;
	return L;
}

void ScriptEngine::drop(int arguments) {
	arguments = std::min(arguments, m_pushed);
	lua_pop(state(), arguments);
	m_pushed -= arguments;
}

void ScriptEngine::clean() { drop(m_pushed); }

void ScriptEngine::push(int value) { lua_pushinteger(beginPush(), value); }
void ScriptEngine::push(double value) { lua_pushnumber(beginPush(), value); }
void ScriptEngine::push(bool value) { lua_pushboolean(beginPush(), value); }
void ScriptEngine::push(const std::string& value) { lua_pushlstring(beginPush(), value.data(), value.size()); }
void ScriptEngine::push(const std::vector<int>& values) { pushList<true>(beginPush(), values); }
void ScriptEngine::push(const std::vector<std::string>& values) { pushList<true>(beginPush(), values); }
void ScriptEngine::pushPointer(const void* pointer) { lua_pushlightuserdata(beginPush(), const_cast<void*>(pointer)); }
void ScriptEngine::pushObject(void* object, const char* type) {
	static const ScriptClass kUnknown{};
	const ScriptClass* kind = findScriptClass(type);
	engine::pushObject(beginPush(), object, kind ? *kind : kUnknown); // the script's object points to its class: never a copy
}
void ScriptEngine::pushNode(Node* node) { engine::pushObject(beginPush(), node, scriptClass<Node>); }

// ---- Globals

lua_State* ScriptEngine::pushGlobal(const char* name) {
	lua_State* L = state();
	lua_checkstack(L, 8);
	lua_pushstring(L, name);
	lua_rawget(L, LUA_GLOBALSINDEX);
	return L;
}

template <class T, class Read> static T take(lua_State* L, Read read) {
	T value = read(L);
	lua_pop(L, 1);
	return value;
}

std::string ScriptEngine::globalText(const char* name, const char* byDefault) {
	return take<std::string>(pushGlobal(name), [byDefault](lua_State* L) { return lua_isstring(L, -1) ? textAt(L, -1) : byDefault; });
}
int ScriptEngine::globalInt(const char* name) {
	return take<int>(pushGlobal(name), [](lua_State* L) { return lua_type(L, -1) == LUA_TNUMBER ? fromNumber<int>(lua_tonumber(L, -1)) : 0; });
}
bool ScriptEngine::globalBool(const char* name) {
	return take<bool>(pushGlobal(name), [](lua_State* L) { return lua_isboolean(L, -1) && lua_toboolean(L, -1); });
}
bool ScriptEngine::isGlobalNumber(const char* name) {
	return take<bool>(pushGlobal(name), [](lua_State* L) { return lua_type(L, -1) == LUA_TNUMBER; });
}
void ScriptEngine::setGlobalNil(const char* name) {
	lua_State* L = state();
	lua_pushstring(L, name);
	lua_pushnil(L);
	lua_rawset(L, LUA_GLOBALSINDEX);
}

// The key stands at -2, the value at -1.
template <class Visit> void ScriptEngine::eachGlobal(const char* name, Visit visit) {
	lua_State* L = pushGlobal(name);
	if (lua_istable(L, -1))
		for (lua_pushnil(L); lua_next(L, -2); lua_pop(L, 1)) visit(L);
	lua_pop(L, 1);
}

std::vector<int> ScriptEngine::globalInts(const char* name) {
	std::vector<int> values;
	eachGlobal(name, [&](lua_State* L) { values.push_back(fromNumber<int>(lua_tonumber(L, -1))); });
	return values;
}
std::vector<std::string> ScriptEngine::globalTexts(const char* name) {
	std::vector<std::string> values;
	eachGlobal(name, [&](lua_State* L) { values.push_back(textAt(L, -1)); });
	return values;
}
std::vector<std::pair<std::string, std::string>> ScriptEngine::globalPairs(const char* name) {
	std::vector<std::pair<std::string, std::string>> values;
	eachGlobal(name, [&](lua_State* L) { values.emplace_back(textAt(L, -2), textAt(L, -1)); });
	return values;
}

}
