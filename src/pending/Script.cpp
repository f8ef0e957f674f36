/*
 * Runs no script. Pushed numbers are lost, calls report false, and lookups give 0 or an empty list
 * for any name.
 */
#include "engine/Script.h"
#include "engine/Pending.h"

namespace engine {
// Never null, so a null test on the engine doesn't tell callers that scripts can't run.
PENDING ScriptEngine* ScriptEngine::current() {
	alignas(ScriptEngine) static char none[sizeof(ScriptEngine)]; // the functions below don't look into it
	return reinterpret_cast<ScriptEngine*>(none);
}
PENDING void ScriptEngine::push(int) {}
PENDING bool ScriptEngine::callGlobal(const char*, int) { return false; }
PENDING int ScriptEngine::globalInt(const char*) { return 0; }
PENDING std::vector<int> ScriptEngine::globalInts(const char*) { return {}; }
}
