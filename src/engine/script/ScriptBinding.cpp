#include "engine/script/ScriptBinding.h"
#include <typeindex>
#include <unordered_map>
extern "C" {
#include <tolua++.h>
}

namespace engine {

// What a script holds of a native object.
struct ScriptObject {
	void* object; // null once it has gone. A counted object's Ref
	const ScriptClass* kind;
	void (*destroy)(void* object); // null when it belongs to the game
	const void* mark;
};
static const char kObjects = 0; // marks our objects, and is their list's key in the registry

static std::unordered_map<std::string, const ScriptClass*>& classes() {
	static auto* all = new std::unordered_map<std::string, const ScriptClass*>;
	return *all;
}
static std::unordered_map<std::type_index, const ScriptClass*>& kinds() { // what scripts see in a counted object of some type
	static auto* all = new std::unordered_map<std::type_index, const ScriptClass*>;
	return *all;
}

const ScriptClass* findScriptClass(const std::string& name) {
	const auto found = classes().find(name);
	return found == classes().end() ? nullptr : found->second;
}

// The object's own class, or the nearest of its bases that is marked.
static const ScriptClass& kindOf(Ref* object) {
	const ScriptClass*& kind = kinds()[typeid(*object)];
	if (!kind) {
		int deepest = -1;
		for (const auto& [name, candidate] : classes()) {
			if (!candidate->fromRef || !candidate->fromRef(object)) continue;
			int depth = 0;
			for (const ScriptClass* base = candidate->base; base; base = base->base) ++depth;
			if (depth > deepest) {
				deepest = depth;
				kind = candidate;
			}
		}
	}
	return *kind;
}

static bool derives(const ScriptClass* kind, const ScriptClass& from) {
	while (kind && kind != &from) kind = kind->base;
	return kind;
}

static ScriptObject* objectAt(lua_State* L, int at) {
	if (lua_type(L, at) != LUA_TUSERDATA || lua_objlen(L, at) != sizeof(ScriptObject)) return nullptr;
	auto* found = static_cast<ScriptObject*>(lua_touserdata(L, at));
	return found->mark == &kObjects ? found : nullptr;
}

// Counted objects that scripts hold, by address.
static void pushObjects(lua_State* L) {
	lua_pushlightuserdata(L, const_cast<char*>(&kObjects));
	lua_rawget(L, LUA_REGISTRYINDEX);
}

static void newObject(lua_State* L, const ScriptObject& object) {
	*static_cast<ScriptObject*>(lua_newuserdata(L, sizeof(ScriptObject))) = object;
	luaL_getmetatable(L, object.kind->name);
	lua_setmetatable(L, -2);
	lua_pushvalue(L, TOLUA_NOPEER); // no fields of the script's own yet
	lua_setfenv(L, -2);
}

void pushObject(lua_State* L, const void* object, const ScriptClass& kind) {
	void* plain = const_cast<void*>(object);
	if (!plain) return lua_pushnil(L);
	if (!kind.name) return lua_pushlightuserdata(L, plain);
	if (!kind.toRef) return newObject(L, {plain, &kind, nullptr, &kObjects});

	Ref* counted = kind.toRef(plain);
	pushObjects(L);
	lua_pushlightuserdata(L, counted);
	lua_rawget(L, -2);
	if (lua_isnil(L, -1)) {
		lua_pop(L, 1);
		newObject(L, {counted, &kindOf(counted), nullptr, &kObjects});
		lua_pushlightuserdata(L, counted);
		lua_pushvalue(L, -2);
		lua_rawset(L, -4);
		counted->setKnownToScripts();
	}
	lua_remove(L, -2);
}

void pushNewObject(lua_State* L, void* object, const ScriptClass& kind, void (*destroy)(void*)) {
	if (kind.name) return newObject(L, {object, &kind, destroy, &kObjects});
	destroy(object);
	lua_pushnil(L);
}

void* toObject(lua_State* L, int at, const ScriptClass& kind) {
	if (!kind.name) return lua_islightuserdata(L, at) ? lua_touserdata(L, at) : nullptr;
	const ScriptObject* found = objectAt(L, at);
	if (!found || !found->object) return nullptr;
	if (kind.fromRef) return found->kind->fromRef ? kind.fromRef(static_cast<Ref*>(found->object)) : nullptr;
	return derives(found->kind, kind) ? found->object : nullptr;
}

const char* whyNoObject(lua_State* L, int at, const ScriptClass& kind) {
	const ScriptObject* found = objectAt(L, at);
	if (found && !found->object) return "an object that still lives";
	return kind.name ? kind.name : "a pointer";
}

static void destroy(ScriptObject* made) {
	if (void* object = std::exchange(made->object, nullptr)) made->destroy(object);
}

static int collect(lua_State* L) {
	ScriptObject* dropped = objectAt(L, 1);
	if (dropped && dropped->destroy) destroy(dropped);
	return 0;
}

// Records are handed over anew each time.
static int isSame(lua_State* L) {
	const ScriptObject *a = objectAt(L, 1), *b = objectAt(L, 2);
	lua_pushboolean(L, a && b && a->object == b->object);
	return 1;
}

int deleteObject(lua_State* L) {
	ScriptObject* found = objectAt(L, 1);
	luaL_argcheck(L, found && found->destroy, 1, "only what a script made can be deleted");
	destroy(found);
	return 0;
}

void forgetObject(lua_State* L, Ref* object) {
	pushObjects(L);
	lua_pushlightuserdata(L, object);
	lua_rawget(L, -2);
	if (ScriptObject* found = objectAt(L, -1)) {
		found->object = nullptr;
		lua_pushlightuserdata(L, object);
		lua_pushnil(L);
		lua_rawset(L, -4);
	}
	lua_pop(L, 2);
}

// tolua.cast(pointer or object, "Class"): nil when it is of another class.
static int cast(lua_State* L) {
	const ScriptClass* kind = findScriptClass(luaL_checkstring(L, 2));
	luaL_argcheck(L, kind, 2, "no class that scripts know");
	void* object = nullptr;
	if (lua_islightuserdata(L, 1)) {
		object = lua_touserdata(L, 1);
		if (object && kind->toRef) object = kind->fromRef(kind->toRef(object));
	} else if (const ScriptObject* found = objectAt(L, 1)) {
		object = toObject(L, 1, *kind);
		if (!object && !kind->toRef && derives(kind, *found->kind)) object = found->object; // a record known by its base
	}
	pushObject(L, object, *kind);
	return 1;
}

void openScriptObjects(lua_State* L) {
	tolua_open(L);
	lua_getglobal(L, "tolua");
	lua_pushcfunction(L, cast); // the library's own crashes on unknown names
	lua_setfield(L, -2, "cast");
	lua_pushlightuserdata(L, const_cast<char*>(&kObjects));
	lua_newtable(L);
	lua_newtable(L);
	lua_pushliteral(L, "v"); // keeps no script object alive
	lua_setfield(L, -2, "__mode");
	lua_setmetatable(L, -2);
	lua_rawset(L, LUA_REGISTRYINDEX);
}

// ---- Calls. A native function's closure holds the function, the class it is called on, what was declared before under its
// name, and the name.

static const ScriptClass kNobody; // called on nothing: a global function

ScriptCallee::ScriptCallee(lua_State* L, ScriptMistake& mistake) : function(lua_touserdata(L, lua_upvalueindex(1))) {
	const auto* kind = static_cast<const ScriptClass*>(lua_touserdata(L, lua_upvalueindex(2)));
	if (kind == &kNobody) {
		first = 1;
	} else if (kind) {
		self = toObject(L, 1, *kind);
		if (!self) mistake.add(1, whyNoObject(L, 1, *kind));
	} else if (!lua_istable(L, 1) && !lua_isuserdata(L, 1)) {
		mistake.add(1, "the class, as in Class:function()");
	}
}

int refuseCall(lua_State* L, const ScriptMistake& mistake) {
	const int before = lua_upvalueindex(3);
	if (lua_isnil(L, before)) {
		const int number = lua_touserdata(L, lua_upvalueindex(2)) == &kNobody ? mistake.at : mistake.at - 1;
		const char* got = lua_isnone(L, mistake.at) ? "nothing" : tolua_typename(L, mistake.at);
		const char* place = number > 0 ? lua_pushfstring(L, "argument %d", number) : "self";
		return luaL_error(L, "%s: %s expected as %s, got %s", lua_tostring(L, lua_upvalueindex(4)), mistake.expected, place, got);
	}
	lua_pushvalue(L, before);
	lua_insert(L, 1);
	lua_call(L, lua_gettop(L) - 1, LUA_MULTRET);
	return lua_gettop(L);
}

// ---- Declarations

ScriptTable::ScriptTable(lua_State* L, const char* name) : m_state(L), m_top(lua_gettop(L)) {
	if (!name) m_kind = &kNobody;
	begin(name, "");
}

ScriptTable::ScriptTable(lua_State* L, const ScriptClass& kind) : m_state(L), m_top(lua_gettop(L)), m_kind(&kind) {
	classes()[kind.name] = &kind;
	kinds().clear();
	begin(kind.name, kind.base ? kind.base->name : "");
	lua_pushcfunction(L, collect);
	lua_setfield(L, -2, "__gc");
	lua_pushcfunction(L, isSame);
	lua_setfield(L, -2, "__eq");
}

void ScriptTable::begin(const char* name, const char* base) {
	lua_State* L = m_state;
	tolua_beginmodule(L, nullptr);
	if (!name) return;
	lua_pushstring(L, name);
	lua_rawget(L, -2);
	if (lua_isnil(L, -1)) {
		lua_pop(L, 1);
		tolua_usertype(L, name);
		tolua_cclass(L, name, name, base, nullptr);
		tolua_beginmodule(L, name);
	}
}

void ScriptTable::add(const char* name, lua_CFunction call, void* function, const ScriptClass* self) {
	lua_State* L = m_state;
	lua_pushstring(L, name);
	lua_pushlightuserdata(L, function);
	lua_pushlightuserdata(L, const_cast<ScriptClass*>(m_kind == &kNobody ? m_kind : self));
	lua_pushstring(L, name);
	lua_rawget(L, -5); // of several functions with one name the last is tried first
	lua_pushstring(L, name);
	lua_pushcclosure(L, call, 4);
	lua_rawset(L, -3);
}

void ScriptTable::addAccess(const char* table, const char* name, lua_CFunction call, void* find) {
	lua_State* L = m_state;
	lua_pushstring(L, table);
	lua_rawget(L, -2);
	if (lua_isnil(L, -1)) {
		lua_pop(L, 1);
		lua_newtable(L);
		lua_pushstring(L, table);
		lua_pushvalue(L, -2);
		lua_rawset(L, -4);
	}
	lua_pushlightuserdata(L, find);
	lua_pushlightuserdata(L, const_cast<ScriptClass*>(m_kind));
	lua_pushnil(L);
	lua_pushstring(L, name);
	lua_pushcclosure(L, call, 4);
	lua_setfield(L, -2, name);
	lua_pop(L, 1);
}

}
