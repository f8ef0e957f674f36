#include "engine/script/ScriptBinding.h"
#include "engine/Log.h"
#include <algorithm>
#include <bitset>
#include <functional>
#include <new>
#include <typeindex>
#include <unordered_map>
extern "C" {
#include <tolua++.h>
}

namespace engine {

// A record that belongs to scripts. Its handle and the handles of its parts share it.
struct ScriptProperty : Ref {
	ScriptProperty(void* object, void (*destroy)(void*)) : object(object), destroy(destroy) {}
	~ScriptProperty() override {
		if (object) destroy(object);
	}
	void* object; // null once the game has taken it
	void (*const destroy)(void* object);
};

// A list of records as it was when a script got them.
struct ScriptList {
	const void* list;
	ScriptSpan (*spanOf)(const void* list);
	const void* begin;
	std::shared_ptr<ScriptList> outer; // the list in one of whose elements this one lies

	bool stillHolds(const void* address) const {
		if (outer && !outer->stillHolds(list)) return false;
		const ScriptSpan now = spanOf(list);
		return now.begin == begin && std::less_equal<>()(begin, address) && std::less<>()(address, now.end);
	}
};

// What a script holds of a native object.
struct ScriptObject {
	void* object; // null once it has gone. A counted object's Ref
	const ScriptClass* kind;
	const void* mark;
	RefPtr<ScriptProperty> property; // the script's record that it is, or is a part of
	std::optional<WeakPtr<Ref>> whole; // the counted object that it is a part of
	bool isMade = false; // this is the handle that the script got for its record
	std::shared_ptr<ScriptList> list{}; // that it lies in

	void* get() const {
		if (whole && !*whole) return nullptr;
		return !list || list->stillHolds(object) ? object : nullptr;
	}
	bool isOwned() const { return isMade && property && property->object; }
	void drop() { *this = {nullptr, kind, mark, {}, {}}; }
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
	const auto found = classes().find(name.substr(name.rfind(':') + 1)); // no two have one name, wherever they are nested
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

static ScriptObject* newObject(lua_State* L, void* object, const ScriptClass& kind) {
	auto* made = new (lua_newuserdata(L, sizeof(ScriptObject))) ScriptObject{object, &kind, &kObjects, {}, {}};
	luaL_getmetatable(L, kind.name);
	lua_setmetatable(L, -2);
	lua_pushvalue(L, TOLUA_NOPEER); // no fields of the script's own yet
	lua_setfenv(L, -2);
	return made;
}

void pushObject(lua_State* L, const void* object, const ScriptClass& kind) {
	void* plain = const_cast<void*>(object);
	if (!plain) return lua_pushnil(L);
	if (!kind.name) return lua_pushlightuserdata(L, plain);
	if (!kind.toRef) return void(newObject(L, plain, kind));

	Ref* counted = kind.toRef(plain);
	pushObjects(L);
	lua_pushlightuserdata(L, counted);
	lua_rawget(L, -2);
	if (lua_isnil(L, -1)) {
		lua_pop(L, 1);
		newObject(L, counted, kindOf(counted));
		lua_pushlightuserdata(L, counted);
		lua_pushvalue(L, -2);
		lua_rawset(L, -4);
		counted->setKnownToScripts();
	}
	lua_remove(L, -2);
}

void pushNewObject(lua_State* L, void* object, const ScriptClass& kind, void (*destroy)(void*)) {
	const auto property = RefPtr<ScriptProperty>::adopt(new ScriptProperty(object, destroy));
	if (!kind.name) return lua_pushnil(L);
	ScriptObject* made = newObject(L, object, kind);
	made->property = property;
	made->isMade = true;
}

// The record on top, or all in the list on top; not those that are the script's own.
template <class Visit> static void forEachPart(lua_State* L, const Visit& visit) {
	if (lua_istable(L, -1)) {
		for (lua_pushnil(L); lua_next(L, -2); lua_pop(L, 1)) forEachPart(L, visit);
		return;
	}
	ScriptObject* part = objectAt(L, -1);
	if (part && !part->isMade && !part->kind->toRef) visit(*part);
}

static void tie(ScriptObject& part, const ScriptObject& owner) {
	part.property = owner.property;
	part.whole = owner.whole;
	if (owner.kind->toRef) part.whole = WeakPtr<Ref>(static_cast<Ref*>(owner.object));
}

// Only what lies in the element moves with it: not what it merely points to.
static void tieToElement(ScriptObject& part, const ScriptObject& element) {
	if (!part.list) {
		if (element.list->stillHolds(part.object)) part.list = element.list;
	} else if (element.list->stillHolds(part.list->list)) {
		part.list->outer = element.list;
	}
}

void tieToOwner(lua_State* L, int arguments) {
	if (const ScriptObject* self = arguments > 0 ? objectAt(L, 1) : nullptr; self && self->list && self->get())
		forEachPart(L, [&](ScriptObject& part) { tieToElement(part, *self); });
	for (int at = 1; at <= arguments; ++at) {
		const ScriptObject* owner = objectAt(L, at);
		if (owner && (owner->property || owner->whole || (at == 1 && owner->kind->toRef)))
			return forEachPart(L, [&](ScriptObject& part) { tie(part, *owner); });
	}
}

void tieToList(lua_State* L, const void* list, ScriptSpan (*spanOf)(const void* list)) {
	const auto seen = std::make_shared<ScriptList>(ScriptList{list, spanOf, spanOf(list).begin, nullptr});
	forEachPart(L, [&](ScriptObject& element) { element.list = seen; });
}

bool isScriptsOwn(lua_State* L, int at, const ScriptClass& kind) {
	const ScriptObject* found = objectAt(L, at);
	return found && found->kind == &kind && found->isOwned();
}

void takeFromScript(lua_State* L, int at) {
	if (const ScriptObject* found = objectAt(L, at); found && found->property) found->property->object = nullptr;
}

void* toObject(lua_State* L, int at, const ScriptClass& kind) {
	if (!kind.name) return lua_islightuserdata(L, at) ? lua_touserdata(L, at) : nullptr;
	const ScriptObject* found = objectAt(L, at);
	if (!found || !found->get()) return nullptr;
	if (kind.fromRef) return found->kind->fromRef ? kind.fromRef(static_cast<Ref*>(found->object)) : nullptr;
	return derives(found->kind, kind) ? found->object : nullptr;
}

const char* whyNoObject(lua_State* L, int at, const ScriptClass& kind) {
	const ScriptObject* found = objectAt(L, at);
	if (found && !found->get()) return "an object that still lives";
	return kind.name ? kind.name : "a pointer";
}

static int collect(lua_State* L) {
	ScriptObject* dropped = objectAt(L, 1);
	if (dropped && !dropped->kind->toRef) dropped->drop();
	return 0;
}

// Records are handed over anew each time.
static int isSame(lua_State* L) {
	const ScriptObject *a = objectAt(L, 1), *b = objectAt(L, 2);
	lua_pushboolean(L, a && b && a->object == b->object);
	return 1;
}

// What the game has taken over stays.
static int deleteObject(lua_State* L) {
	ScriptObject* found = objectAt(L, 1);
	luaL_argcheck(L, found && (found->isMade || !found->object), 1, "only what a script made can be deleted");
	found->drop();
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
		if (!object && !kind->toRef && derives(kind, *found->kind)) object = found->get(); // a record known by its base
	}
	pushObject(L, object, *kind);
	tieToOwner(L, 1);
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

// ---- Calls

static const ScriptClass kNobody; // called on nothing: a global function

// One native function. Its closure holds it, and the closure of what was declared before under its name.
struct ScriptFunction {
	ScriptSignature signature;
	void* function;
	const ScriptClass* self; // null: called on its class, MsgDealMgr:QueryMailSend(1)
	const char* name;
	const ScriptFunction* before;

	int first() const { return self == &kNobody ? 1 : 2; }
};

static int attempt(lua_State* L, const ScriptFunction& function, ScriptMistake& mistake) {
	ScriptCallee callee{function.function, nullptr, function.first()};
	if (!function.self) {
		if (!lua_istable(L, 1) && !lua_isuserdata(L, 1)) mistake.add(1, "the class, as in Class:function()");
	} else if (function.self != &kNobody) {
		callee.self = toObject(L, 1, *function.self);
		if (!callee.self) mistake.add(1, whyNoObject(L, 1, *function.self));
	}
	return function.signature.run(L, callee, mistake);
}

static uint32_t argumentsOfType(lua_State* L, int first, int type) {
	uint32_t bits = 0;
	for (int i = 0; i < 32 && first + i <= lua_gettop(L); ++i) bits |= uint32_t(lua_type(L, first + i) == type) << i;
	return bits;
}

// Numbers pass as texts and texts as numbers, yet of several functions with one name those that need less of it are tried first.
// A text that has to pass as a number weighs more than any numbers that pass as texts.
static size_t misfitOf(const ScriptSignature& signature, uint32_t numbers, uint32_t texts) {
	return std::bitset<32>(signature.numbers & texts).count() * 32 + std::bitset<32>(signature.texts & numbers).count();
}

static int callFromScript(lua_State* L) {
	const auto* last = static_cast<const ScriptFunction*>(lua_touserdata(L, lua_upvalueindex(1)));
	const uint32_t numbers = last->before ? argumentsOfType(L, last->first(), LUA_TNUMBER) : 0;
	const uint32_t texts = last->before ? argumentsOfType(L, last->first(), LUA_TSTRING) : 0;
	ScriptMistake told; // that of the first declared
	for (size_t wanted = 0; wanted != SIZE_MAX;) {
		size_t next = SIZE_MAX;
		for (const ScriptFunction* one = last; one; one = one->before) {
			const size_t misfit = last->before ? misfitOf(one->signature, numbers, texts) : 0;
			if (misfit > wanted) next = std::min(next, misfit);
			if (misfit != wanted) continue;
			ScriptMistake mistake;
			const int results = attempt(L, *one, mistake);
			if (!mistake.expected) return results;
			if (!one->before) told = mistake;
		}
		wanted = next;
	}
	const int number = told.at - last->first() + 1;
	const char* got = lua_isnone(L, told.at) ? "nothing" : tolua_typename(L, told.at);
	const char* place = number > 0 ? lua_pushfstring(L, "argument %d", number) : "self";
	return luaL_error(L, "%s: %s expected as %s, got %s", last->name, told.expected, place, got);
}

// Takes the place of what is on top: what had that name so far.
static void pushFunction(lua_State* L, ScriptFunction function) {
	if (lua_tocfunction(L, -1) == callFromScript) {
		lua_getupvalue(L, -1, 1);
		function.before = static_cast<const ScriptFunction*>(lua_touserdata(L, -1));
		lua_pop(L, 1);
	}
	new (lua_newuserdata(L, sizeof(ScriptFunction))) ScriptFunction(function);
	lua_insert(L, -2);
	lua_pushcclosure(L, callFromScript, 2);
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

void ScriptTable::add(const char* name, ScriptSignature signature, void* function, const ScriptClass* self) {
	lua_State* L = m_state;
	lua_pushstring(L, name);
	lua_pushvalue(L, -1);
	lua_rawget(L, -3);
	pushFunction(L, {signature, function, m_kind == &kNobody ? m_kind : self, name, nullptr});
	lua_rawset(L, -3);
}

void ScriptTable::addDelete() {
	lua_pushliteral(m_state, "delete");
	lua_pushcfunction(m_state, deleteObject);
	lua_rawset(m_state, -3);
}

void ScriptTable::nested(const char* name, const ScriptClass& kind) {
	if (!Check(kind.name)) return;
	classes()[name] = &kind;
	lua_pushstring(m_state, name);
	lua_getglobal(m_state, kind.name);
	lua_rawset(m_state, -3);
}

void ScriptTable::addAccess(const char* table, const char* name, ScriptSignature signature, void* find) {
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
	lua_pushnil(L);
	pushFunction(L, {signature, find, m_kind, name, nullptr});
	lua_setfield(L, -2, name);
	lua_pop(L, 1);
}

}
