/*
 * Holds a script handle in a counted object whose destructor releases it.
 */
#include "engine/script/Handler.h"

namespace engine {

struct ScriptHandler::Function : Ref {
	explicit Function(int handle) : handle(handle) {}
	~Function() override { ScriptEngine::releaseHandler(handle); }
	const int handle;
};

ScriptHandler::ScriptHandler(int handle) {
	if (handle) m_function = RefPtr<Function>::adopt(new Function(handle));
}

int ScriptHandler::id() const {
	const int handle = m_function ? static_cast<Function*>(m_function.get())->handle : 0;
	// Asked anew each time, since replacing the script state kills handles still held here.
	return ScriptEngine::isHandlerAlive(handle) ? handle : 0;
}

}
