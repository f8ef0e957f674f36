#pragma once
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

struct lua_State;

namespace engine {

class Node;
class Ref;

// The script state with the game's bindings. Main thread only.
// Arguments are pushed in order, then a call names how many there are; results are ignored. A missing global or a script
// error is logged, kept as the last error and otherwise harmless.
// What scripts may use of the game is marked where it is declared: see cmake/bindings.lua.
class ScriptEngine {
public:
	static ScriptEngine* current(); // its state is made on first use
	static void replace(); // a fresh state; every handle of the old one is dead. Scripts may ask for it themselves
	static void shutDown();
	// Called for each new state, after the generated bindings and in the order added.
	static void addModule(void (*open)(lua_State*));

	bool runFile(const std::string& fullPath);
	bool runText(std::string_view text, const char* name = "text");
	const std::string& lastError() const { return m_lastError; }

	void push(int value);
	void push(double value);
	void push(bool value);
	void push(const std::string& value);
	void push(const char* value) { push(std::string(value)); }
	void push(const std::vector<int>& values);
	void push(const std::vector<std::string>& values);
	void pushPointer(const void* pointer); // scripts cast it to the class they expect
	void pushObject(void* object, const char* type); // with its bound class
	void pushNode(Node* node);
	// Each as its type suggests: nodes as objects, other objects as pointers.
	template <class T> void pushAny(const T& value);
	bool callGlobal(const char* name, int arguments);
	bool callHandler(int handler, int arguments); // handles are ints, 0 is none
	void clean(); // drops what was pushed for a call that never came

	// Handles of a replaced state are dead: calling or releasing one does nothing.
	static bool isHandlerAlive(int handler);
	static int keepHandler(lua_State* state, int at); // of a function on the stack; 0 when it can't be kept
	static void releaseHandler(int handler);

	std::string globalText(const char* name, const char* byDefault = ""); // numbers too
	int globalInt(const char* name); // 0 if absent or no number
	bool globalBool(const char* name);
	bool isGlobalNumber(const char* name);
	void setGlobalNil(const char* name);
	std::vector<int> globalInts(const char* name); // in traversal order; 0 for what is no number
	std::vector<std::string> globalTexts(const char* name); // "" for what is no text
	std::vector<std::pair<std::string, std::string>> globalPairs(const char* name); // key and value, in traversal order

	lua_State* state(); // of the running script or coroutine, if any

private:
	ScriptEngine() = default;
	void open();
	void closeOldStates();
	bool run(std::string_view text, const std::string& chunk);
	bool call(int arguments, const char* what);
	bool fail(const char* what, const std::string& message);
	lua_State* beginPush();
	void drop(int arguments);
	lua_State* pushGlobal(const char* name);
	template <class Visit> void eachGlobal(const char* name, Visit visit);

	lua_State* m_state = nullptr;
	std::string m_lastError;
	int m_generation = 0;
	int m_pushed = 0; // arguments that wait for their call
};

// A native object dies: what scripts still hold of it gives a clean error from now on.
void forgetInScripts(Ref* object);

template <class T> void ScriptEngine::pushAny(const T& value) {
	if constexpr (std::is_same_v<T, bool> || std::is_same_v<T, double>)
		push(value);
	else if constexpr (std::is_enum_v<T> || (std::is_integral_v<T> && sizeof(T) <= sizeof(int) && !std::is_same_v<T, unsigned>))
		push(int(value));
	else if constexpr (std::is_arithmetic_v<T>)
		push(double(value));
	else if constexpr (std::is_convertible_v<T, Node*>)
		pushNode(value);
	else if constexpr (std::is_convertible_v<T, const char*> || std::is_convertible_v<T, const std::string&> || std::is_convertible_v<T, const std::vector<int>&> || std::is_convertible_v<T, const std::vector<std::string>&>)
		push(value);
	else if constexpr (std::is_pointer_v<T>)
		pushPointer(value);
	else
		pushPointer(&value);
}

}
