#pragma once
#include <functional>
#include <string>
#include <string_view>
#include <vector>

struct lua_State;

namespace engine {

class Target;

// One script state with the game's bindings. Main thread only.
// Arguments are pushed in order, then a call names how many there are; results are ignored. A missing global or a script
// error is logged, kept as the last error and otherwise harmless.
class ScriptEngine {
public:
	static ScriptEngine* current(); // made on first use
	static void replace(); // a fresh state; every handle of the old one is dead
	static void shutDown();
	// Called for each new state, in the order added: generated bindings and modules.
	static void addModule(void (*open)(lua_State*));

	bool runFile(const std::string& fullPath);
	bool runText(std::string_view text, const char* name = "text");
	const std::string& lastError() const { return m_lastError; }
	void clearError() { m_lastError.clear(); }

	void push(int value);
	void push(double value);
	void push(bool value);
	void push(const std::string& value);
	void push(const char* value) { push(std::string(value)); }
	void push(const std::vector<int>& values);
	void push(const std::vector<std::string>& values);
	void pushPointer(void* pointer); // scripts cast it to the class they expect
	void pushObject(void* object, const char* type); // with its bound class
	bool callGlobal(const char* name, int arguments);
	bool callHandler(int handler, int arguments); // handles are ints, 0 is none
	void clean(); // empties the stack

	void releaseHandler(int handler);
	int generation() const { return m_generation; } // a handle is dead once this has changed

	std::string globalText(const char* name, const char* byDefault = ""); // numbers too
	int globalInt(const char* name); // 0 if absent or no number
	bool globalBool(const char* name);
	bool isGlobalNumber(const char* name);
	void setGlobalNil(const char* name);
	std::vector<int> globalInts(const char* name); // in traversal order
	std::vector<std::string> globalTexts(const char* name);
	std::vector<std::pair<std::string, std::string>> globalPairs(const char* name); // key and value, in traversal order

	lua_State* state() const { return m_state; }

private:
	ScriptEngine();
	~ScriptEngine();
	bool call(int arguments, const char* what);
	bool report(const char* what);

	lua_State* m_state = nullptr;
	std::string m_lastError;
	int m_generation = 0;
};

// A native object has died: what scripts still hold of it gives a clean error from now on.
void forgetInScripts(void* object);

}
