#include "engine/Script.h"
#include "engine/Pending.h"

namespace engine {
PENDING ScriptEngine::ScriptEngine() {}
PENDING ScriptEngine::~ScriptEngine() {}
PENDING ScriptEngine* ScriptEngine::current() {
	static ScriptEngine none;
	return &none;
}
PENDING void ScriptEngine::push(int) {}
PENDING bool ScriptEngine::callGlobal(const char*, int) { return false; }
PENDING int ScriptEngine::globalInt(const char*) { return 0; }
PENDING std::vector<int> ScriptEngine::globalInts(const char*) { return {}; }
PENDING void forgetInScripts(void*) {}
}
