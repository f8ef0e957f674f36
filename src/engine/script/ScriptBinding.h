#pragma once
#include "engine/Node.h"
#include "engine/Singleton.h"
#include "engine/script/Handler.h"
#include <lua.hpp>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

// How native functions and fields reach scripts. The generated bindings are written with this; nothing else includes it.
// Numbers, texts and truth values cross as such, lists and maps as tables, script functions as ScriptHandler, objects of
// marked classes as themselves. What a function changes through a reference (int&, std::string&, a list) comes back as
// a further result.
// What a script made or got as a copy lives until the script has dropped it and all parts of it that getters handed out.
// A part of a node gives a clean error once the node has gone, and so does an element of a list once the list has moved or
// has become too short for it. A `std::unique_ptr<T>&&` parameter takes a record from the script.
// Everything that scripts pass is checked before the native function runs, and no script error is raised while C++ objects
// are alive that would have to be destroyed.
namespace engine {

// What scripts know of a class.
struct ScriptClass {
	const char* name = nullptr; // null: the class isn't marked, and its objects cross as bare pointers
	const ScriptClass* base = nullptr;
	// Counted objects are asked for their own class, so that neither a wrong nor a dead one gets through.
	Ref* (*toRef)(void* object) = nullptr;
	void* (*fromRef)(Ref* object) = nullptr; // null when it is of another class
};
template <class T> inline ScriptClass scriptClass;
const ScriptClass* findScriptClass(const std::string& name); // null when it isn't marked

void openScriptObjects(lua_State* L); // once for each state, before any binding
void pushObject(lua_State* L, const void* object, const ScriptClass& kind);
void pushNewObject(lua_State* L, void* object, const ScriptClass& kind, void (*destroy)(void*)); // which the script owns
void* toObject(lua_State* L, int at, const ScriptClass& kind); // null when it is none of these, or gone
const char* whyNoObject(lua_State* L, int at, const ScriptClass& kind);
bool isScriptsOwn(lua_State* L, int at, const ScriptClass& kind); // a whole record of this very class
void takeFromScript(lua_State* L, int at); // such a record is the game's from now on
void tieToOwner(lua_State* L, int arguments); // the records in the value on top may be parts of what stands at 1 to `arguments`
void forgetObject(lua_State* L, Ref* object);

// Where a list's elements lie at the moment.
struct ScriptSpan {
	const void *begin, *end;
};
void tieToList(lua_State* L, const void* list, ScriptSpan (*spanOf)(const void* list)); // the table on top holds its elements

// ---- Values: read() answers whether there was one; push<true>() hands over copies, push<false>() what stays the game's.

template <class T> T fromNumber(double number) {
	if constexpr (std::is_floating_point_v<T>)
		return T(number);
	else // ids pass through int and unsigned alike; what no integer can hold is 0
		return T(number > -9e18 && number < 9e18 ? int64_t(number) : 0);
}

template <class T, class = void> struct ScriptValue { // an object
	static constexpr bool isObject = true;
	static const char* problem(lua_State* L, int at) { return whyNoObject(L, at, scriptClass<T>); }
	static bool read(lua_State* L, int at, T& out) {
		const auto* object = static_cast<const T*>(toObject(L, at, scriptClass<T>));
		if (object) out = *object;
		return object;
	}
	template <bool copy> static void push(lua_State* L, const T& value) {
		if constexpr (copy)
			ScriptValue<std::unique_ptr<T>>::template push<true>(L, std::make_unique<T>(value));
		else
			pushObject(L, &value, scriptClass<T>);
	}
};

struct PlainScriptValue {
	static constexpr bool isObject = false;
};

template <class T> struct ScriptValue<T, std::enable_if_t<std::is_arithmetic_v<T> || std::is_enum_v<T>>> : PlainScriptValue {
	static const char* problem(lua_State*, int) { return "a number"; }
	static bool read(lua_State* L, int at, T& out) {
		if constexpr (std::is_same_v<T, char>)
			if (lua_type(L, at) == LUA_TSTRING && lua_objlen(L, at) == 1) {
				out = *lua_tostring(L, at);
				return true;
			}
		if (!lua_isnumber(L, at)) return false;
		out = fromNumber<T>(lua_tonumber(L, at));
		return true;
	}
	template <bool> static void push(lua_State* L, T value) { lua_pushnumber(L, lua_Number(value)); }
};

template <> struct ScriptValue<bool> : PlainScriptValue {
	static const char* problem(lua_State*, int) { return "a truth value"; }
	static bool read(lua_State* L, int at, bool& out) {
		out = lua_toboolean(L, at);
		return lua_isboolean(L, at) || lua_isnil(L, at);
	}
	template <bool> static void push(lua_State* L, bool value) { lua_pushboolean(L, value); }
};

// Texts: nil is an empty one. A `const char*` holds during the call.
template <class T> struct ScriptValue<T, std::enable_if_t<std::is_same_v<T, std::string> || std::is_same_v<T, std::string_view> || std::is_same_v<T, const char*>>> : PlainScriptValue {
	static const char* problem(lua_State*, int) { return "a text"; }
	static bool read(lua_State* L, int at, T& out) {
		size_t size = 0;
		const char* text = lua_tolstring(L, at, &size);
		if constexpr (std::is_pointer_v<T>)
			out = text ? text : "";
		else
			out = text ? T(text, size) : T();
		return text || lua_isnil(L, at);
	}
	template <bool> static void push(lua_State* L, const T& value) {
		if constexpr (std::is_pointer_v<T>)
			lua_pushstring(L, value);
		else
			lua_pushlstring(L, value.data(), value.size());
	}
};

template <class T> struct ScriptValue<T*, std::enable_if_t<!std::is_same_v<T, const char>>> : PlainScriptValue {
	using Object = std::remove_cv_t<T>;
	static const char* problem(lua_State* L, int at) { return whyNoObject(L, at, scriptClass<Object>); }
	static bool read(lua_State* L, int at, T*& out) {
		out = static_cast<T*>(toObject(L, at, scriptClass<Object>));
		return out || lua_isnil(L, at);
	}
	template <bool> static void push(lua_State* L, T* value) { pushObject(L, value, scriptClass<Object>); }
};

template <class T> struct ScriptValue<RefPtr<T>> : ScriptValue<T*> {
	static bool read(lua_State* L, int at, RefPtr<T>& out) {
		T* object = nullptr;
		const bool good = ScriptValue<T*>::read(L, at, object);
		out = object;
		return good;
	}
};

// An object that belongs to the script from now on.
template <class T> struct ScriptValue<std::unique_ptr<T>> : PlainScriptValue {
	template <bool> static void push(lua_State* L, std::unique_ptr<T>&& made) {
		pushNewObject(L, made.release(), scriptClass<T>, [](void* object) { delete static_cast<T*>(object); });
	}
};

// A result that may be missing: nil.
template <class T> struct ScriptValue<std::optional<T>> : PlainScriptValue {
	template <bool copy> static void push(lua_State* L, const std::optional<T>& value) {
		if (value)
			ScriptValue<T>::template push<copy>(L, *value);
		else
			lua_pushnil(L);
	}
};

template <> struct ScriptValue<ScriptHandler> : PlainScriptValue {
	static const char* problem(lua_State*, int) { return "a function"; }
	static bool read(lua_State* L, int at, ScriptHandler& out) {
		if (lua_isnil(L, at)) return true;
		if (!lua_isfunction(L, at)) return false;
		out = ScriptHandler(ScriptEngine::keepHandler(L, at));
		return true;
	}
};

// Small values are tables with named numbers: {x = 10, y = 20}.
template <class T, class Number> struct ScriptNumbers : PlainScriptValue {
	static const char* problem(lua_State*, int) { return "a table with its numbers"; }
	static bool read(lua_State* L, int at, T& out) {
		if (!lua_istable(L, at)) return false;
		for (const auto& [name, member] : ScriptValue<T>::kNumbers) {
			lua_pushstring(L, name);
			lua_rawget(L, at);
			out.*member = fromNumber<Number>(lua_tonumber(L, -1));
			lua_pop(L, 1);
		}
		return true;
	}
	template <bool> static void push(lua_State* L, const T& value) {
		lua_createtable(L, 0, int(std::size(ScriptValue<T>::kNumbers)));
		for (const auto& [name, member] : ScriptValue<T>::kNumbers) {
			lua_pushstring(L, name);
			lua_pushnumber(L, lua_Number(value.*member));
			lua_rawset(L, -3);
		}
	}
	struct Member {
		const char* name;
		Number T::*member;
	};
};
template <> struct ScriptValue<Point> : ScriptNumbers<Point, float> {
	static constexpr Member kNumbers[] = {{"x", &Point::x}, {"y", &Point::y}};
};
template <> struct ScriptValue<Size> : ScriptNumbers<Size, float> {
	static constexpr Member kNumbers[] = {{"width", &Size::width}, {"height", &Size::height}};
};
template <> struct ScriptValue<Rect> : ScriptNumbers<Rect, float> {
	static constexpr Member kNumbers[] = {{"x", &Rect::x}, {"y", &Rect::y}, {"width", &Rect::width}, {"height", &Rect::height}};
};
template <> struct ScriptValue<Color> : ScriptNumbers<Color, uint8_t> {
	static constexpr Member kNumbers[] = {{"r", &Color::r}, {"g", &Color::g}, {"b", &Color::b}};
};

// Lists are tables that count from 1; nil is an empty one.
template <bool copy, class List> void pushList(lua_State* L, const List& list) {
	lua_createtable(L, int(std::size(list)), 0);
	int at = 0;
	for (const auto& one : list) {
		ScriptValue<std::decay_t<decltype(one)>>::template push<copy>(L, one);
		lua_rawseti(L, -2, ++at);
	}
}

template <class T> struct ScriptValue<std::vector<T>> : PlainScriptValue {
	static const char* problem(lua_State*, int) { return "a list of the right values"; }
	static bool read(lua_State* L, int at, std::vector<T>& out) {
		if (!lua_istable(L, at) && !lua_isnil(L, at)) return false;
		const int count = int(lua_objlen(L, at));
		std::vector<T> list;
		list.reserve(size_t(count));
		bool good = true;
		for (int i = 1; i <= count && good; ++i) {
			lua_rawgeti(L, at, i);
			T one{};
			good = ScriptValue<T>::read(L, lua_gettop(L), one);
			list.push_back(std::move(one));
			lua_pop(L, 1);
		}
		if (good) out = std::move(list);
		return good;
	}
	template <bool copy> static void push(lua_State* L, const std::vector<T>& list) {
		pushList<copy>(L, list);
		if constexpr (!copy && ScriptValue<T>::isObject) tieToList(L, &list, spanOf);
	}
	static ScriptSpan spanOf(const void* list) {
		const auto& elements = *static_cast<const std::vector<T>*>(list);
		return {elements.data(), elements.data() + elements.size()};
	}
};

template <class T, size_t N> struct ScriptValue<T[N]> : PlainScriptValue {
	static const char* problem(lua_State*, int) { return "a list of the right values"; }
	static bool read(lua_State* L, int at, T (&out)[N]) {
		if (!lua_istable(L, at)) return false;
		bool good = true;
		for (size_t i = 0; i < N && i < lua_objlen(L, at) && good; ++i) {
			lua_rawgeti(L, at, int(i) + 1);
			good = ScriptValue<T>::read(L, lua_gettop(L), out[i]);
			lua_pop(L, 1);
		}
		return good;
	}
	template <bool copy> static void push(lua_State* L, const T (&list)[N]) { pushList<copy>(L, list); }
};

template <class Key, class T> struct ScriptValue<std::map<Key, T>> : PlainScriptValue {
	static const char* problem(lua_State*, int) { return "a table of the right keys and values"; }
	static bool read(lua_State* L, int at, std::map<Key, T>& out) {
		if (!lua_istable(L, at)) return false;
		std::map<Key, T> map;
		bool good = true;
		for (lua_pushnil(L); lua_next(L, at); lua_pop(L, 2)) {
			lua_pushvalue(L, -2); // reading may turn a number into a text, and the walk needs the key as it is
			Key key{};
			T value{};
			good = good && ScriptValue<Key>::read(L, lua_gettop(L), key) && ScriptValue<T>::read(L, lua_gettop(L) - 1, value);
			map[key] = std::move(value);
		}
		if (good) out = std::move(map);
		return good;
	}
	template <bool copy> static void push(lua_State* L, const std::map<Key, T>& map) {
		lua_newtable(L);
		for (const auto& [key, value] : map) {
			ScriptValue<Key>::template push<copy>(L, key);
			ScriptValue<T>::template push<copy>(L, value);
			lua_rawset(L, -3);
		}
	}
};

// ---- Calls

// What was wrong with a script's arguments; the first mistake counts.
struct ScriptMistake {
	int at = 0;
	const char* expected = nullptr;
	void add(int where, const char* what) {
		if (!expected || where < at) *this = {where, what};
	}
};

struct ScriptRest {}; // stands for `...`: any further arguments, which nobody reads

// One parameter while its function runs.
template <class T, bool = ScriptValue<std::remove_cv_t<std::remove_reference_t<T>>>::isObject> class ScriptArgument {
	using Value = std::remove_cv_t<std::remove_reference_t<T>>;
	static constexpr bool comesBack = std::is_lvalue_reference_v<T> && !std::is_const_v<std::remove_reference_t<T>>;

public:
	ScriptArgument(lua_State* L, int at, ScriptMistake& mistake) {
		if (comesBack && lua_isnoneornil(L, at)) return;
		if (lua_isnone(L, at) || !ScriptValue<Value>::read(L, at, m_value)) mistake.add(at, ScriptValue<Value>::problem(L, at));
	}
	T get() {
		if constexpr (std::is_reference_v<T>)
			return m_value;
		else
			return std::move(m_value);
	}
	int giveBack(lua_State* L) const {
		if constexpr (comesBack) ScriptValue<Value>::template push<true>(L, m_value);
		return comesBack;
	}

private:
	Value m_value{};
};

template <class T> class ScriptArgument<T, true> {
	using Object = std::remove_cv_t<std::remove_reference_t<T>>;

public:
	ScriptArgument(lua_State* L, int at, ScriptMistake& mistake) : m_object(static_cast<Object*>(toObject(L, at, scriptClass<Object>))) {
		if (!m_object) mistake.add(at, whyNoObject(L, at, scriptClass<Object>));
	}
	T get() { return static_cast<T>(*m_object); }
	int giveBack(lua_State*) const { return 0; }

private:
	Object* m_object;
};

template <> class ScriptArgument<ScriptRest, true> {
public:
	ScriptArgument(lua_State*, int, ScriptMistake&) {}
	ScriptRest get() { return {}; }
	int giveBack(lua_State*) const { return 0; }
};

// A record that the function may keep. The script's own changes hands; of anything else the function gets a copy.
template <class T> class ScriptArgument<std::unique_ptr<T>&&, false> {
public:
	ScriptArgument(lua_State* L, int at, ScriptMistake& mistake) : m_state(L), m_at(at), m_isLent(isScriptsOwn(L, at, scriptClass<T>)) {
		T* object = nullptr;
		if (!ScriptValue<T*>::read(L, at, object)) mistake.add(at, ScriptValue<T*>::problem(L, at));
		m_object.reset(m_isLent || !object ? object : new T(*object));
	}
	~ScriptArgument() {
		if (m_isLent && !m_object.release()) takeFromScript(m_state, m_at);
	}
	std::unique_ptr<T>&& get() { return std::move(m_object); }
	int giveBack(lua_State*) const { return 0; }

private:
	lua_State* const m_state;
	const int m_at;
	const bool m_isLent;
	std::unique_ptr<T> m_object;
};

// What a script's call hands to a native function before its parameters.
struct ScriptCallee {
	void* function;
	void* self;
	int first; // where the parameters begin
};

// How functions with one list of types are called. Made once for each list, not for each function: there are thousands of those.
struct ScriptSignature {
	int (*run)(lua_State* L, const ScriptCallee& callee, ScriptMistake& mistake); // answers how many results; nothing runs after a mistake
	uint32_t numbers = 0, texts = 0; // a bit for each parameter that is one
};

template <class T> constexpr bool isScriptNumber = (std::is_arithmetic_v<T> || std::is_enum_v<T>)&&!std::is_same_v<T, bool> && !std::is_same_v<T, char>;
template <class T> constexpr bool isScriptText = std::is_same_v<T, std::string> || std::is_same_v<T, std::string_view> || std::is_same_v<T, const char*>;

template <bool copy, class Value, class Result> void pushResult(lua_State* L, Result&& result) {
	const int arguments = lua_gettop(L);
	ScriptValue<Value>::template push<copy>(L, std::forward<Result>(result));
	if constexpr (!std::is_arithmetic_v<Value> && !isScriptText<Value>) tieToOwner(L, arguments);
}

template <class Result, class... Parameters> int runFromScript(lua_State* L, const ScriptCallee& callee, const ScriptMistake& mistake, ScriptArgument<Parameters>&&... arguments) {
	if (mistake.expected) return 0;
	const auto function = reinterpret_cast<Result (*)(void*, Parameters...)>(callee.function);
	int results = 0;
	if constexpr (std::is_void_v<Result>)
		function(callee.self, arguments.get()...);
	else {
		pushResult<!std::is_reference_v<Result>, std::remove_cv_t<std::remove_reference_t<Result>>>(L, function(callee.self, arguments.get()...));
		results = 1;
	}
	((results += arguments.giveBack(L)), ...);
	return results;
}

template <class Result, class Places, class... Parameters> struct ScriptCall;
template <class Result, size_t... I, class... Parameters> struct ScriptCall<Result, std::index_sequence<I...>, Parameters...> {
	static int run(lua_State* L, const ScriptCallee& callee, ScriptMistake& mistake) {
		const int end = callee.first + int(sizeof...(Parameters));
		if (!(std::is_same_v<Parameters, ScriptRest> || ...) && !lua_isnoneornil(L, end)) mistake.add(end, "no further argument");
		return runFromScript<Result, Parameters...>(L, callee, mistake, ScriptArgument<Parameters>(L, callee.first + int(I), mistake)...);
	}
	static constexpr ScriptSignature kSignature{run,
		(0u | ... | (uint32_t(isScriptNumber<std::decay_t<Parameters>>) << I)),
		(0u | ... | (uint32_t(isScriptText<std::decay_t<Parameters>>) << I))};
};

// Fields: the native function finds them in their object.
template <class Value> struct ScriptField {
	static Value& find(const ScriptCallee& callee) { return reinterpret_cast<Value& (*)(void*)>(callee.function)(callee.self); }
	static int get(lua_State* L, const ScriptCallee& callee, ScriptMistake& mistake) {
		if (!mistake.expected) pushResult<false, std::remove_cv_t<Value>>(L, find(callee));
		return 1;
	}
	static int set(lua_State* L, const ScriptCallee& callee, ScriptMistake& mistake) {
		if (!mistake.expected && !ScriptValue<Value>::read(L, 2, find(callee))) mistake.add(2, ScriptValue<Value>::problem(L, 2));
		return 0;
	}
};

template <class T, class... Arguments> std::unique_ptr<T> makeForScript(Arguments&&... arguments) {
	if constexpr (std::is_base_of_v<Singleton<T>, T>) T::GetInstance(); // else the script's would become the game's one, and have two owners
	return std::make_unique<T>(std::forward<Arguments>(arguments)...);
}

// For results that are marked `copied`.
template <class T> std::optional<std::remove_cv_t<T>> copyForScript(T* record) {
	if (!record) return std::nullopt;
	return *record;
}
template <class T> T copyForScript(const T& record) { return record; }

// ---- Declarations

// Tells scripts of a class. A base that isn't marked is passed over; a node's class then counts as a plain node.
template <class T, class Base = void> const ScriptClass& describeClass(const char* name) {
	ScriptClass& kind = scriptClass<T>;
	kind.name = name;
	if constexpr (!std::is_void_v<Base>) kind.base = scriptClass<Base>.name ? &scriptClass<Base> : nullptr;
	if constexpr (std::is_base_of_v<Ref, T>) {
		if constexpr (std::is_base_of_v<Node, T> && !std::is_same_v<Node, T>)
			if (!kind.base) kind.base = &scriptClass<Node>;
		kind.toRef = [](void* object) -> Ref* { return static_cast<T*>(object); };
		kind.fromRef = [](Ref* object) -> void* { return dynamic_cast<T*>(object); };
	}
	return kind;
}

// What scripts see under one name: a class, a namespace, which may be continued elsewhere, or the globals.
class ScriptTable {
public:
	ScriptTable(lua_State* L, const char* name); // null: the globals
	ScriptTable(lua_State* L, const ScriptClass& kind);
	~ScriptTable() { lua_settop(m_state, m_top); }
	ScriptTable(const ScriptTable&) = delete;

	// The first parameter is the object; a class's own function and a global one leave it alone.
	template <class Result, class... Parameters> void method(const char* name, Result (*function)(void*, Parameters...)) {
		add(name, ScriptCall<Result, std::index_sequence_for<Parameters...>, Parameters...>::kSignature, reinterpret_cast<void*>(function), m_kind);
	}
	template <class Result, class... Parameters> void function(const char* name, Result (*function)(void*, Parameters...)) {
		add(name, ScriptCall<Result, std::index_sequence_for<Parameters...>, Parameters...>::kSignature, reinterpret_cast<void*>(function), nullptr);
	}
	// Pet(), Pet:new(): lives until the script drops it or calls its delete().
	template <class T, class... Parameters> void constructor(std::unique_ptr<T> (*make)(void*, Parameters...)) {
		for (const char* name : {"new", "new_local", ".call"}) function(name, make);
		addDelete();
	}
	template <class Value> void field(const char* name, Value& (*find)(void*)) {
		addAccess(".get", name, {ScriptField<Value>::get}, reinterpret_cast<void*>(find));
		if constexpr (!std::is_const_v<Value>) addAccess(".set", name, {ScriptField<Value>::set}, reinterpret_cast<void*>(find));
	}
	template <class T> void constant(const char* name, const T& value) {
		lua_pushstring(m_state, name);
		ScriptValue<std::decay_t<T>>::template push<true>(m_state, value);
		lua_rawset(m_state, -3);
	}
	void nested(const char* name, const ScriptClass& kind); // DataMgr.CHero, and "DataMgr::CHero" in a cast

private:
	void begin(const char* name, const char* base);
	void add(const char* name, ScriptSignature signature, void* function, const ScriptClass* self);
	void addAccess(const char* table, const char* name, ScriptSignature signature, void* find);
	void addDelete();
	lua_State* const m_state;
	const int m_top;
	const ScriptClass* m_kind = nullptr;
};

}
