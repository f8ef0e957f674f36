#pragma once
#include "engine/Callback.h"
#include "engine/script/Script.h"

namespace engine {

// A function that a script handed to the game. Copies share it, and the last one gives it back to the script state.
// Once that state has been replaced, the handler counts as unset and calling it does nothing.
class ScriptHandler {
public:
	ScriptHandler() = default;
	explicit ScriptHandler(int handle); // takes over a handle of the current script state
	int id() const; // the handle, 0 when unset
	explicit operator bool() const { return id() != 0; }

	// Numbers, texts, truth values and lists go as such, nodes as themselves, records as pointers that hold during the call.
	template <class... Arguments> void operator()(const Arguments&... arguments) const {
		ScriptHandler self(*this); // this handler may be gone when the function returns
		const int handle = self.id();
		if (!handle) return;
		(ScriptEngine::current()->pushAny(arguments), ...);
		ScriptEngine::current()->callHandler(handle, int(sizeof...(arguments)));
	}

private:
	struct Function;
	RefPtr<Ref> m_function;
};

// What a widget reports to: a member function of its owner, a script's function, or both.
// Setting one leaves the other alone; an empty one takes it away.
template <class... Arguments> class Handler {
public:
	Handler() = default;
	Handler(const Callback<Arguments...>& callback) : callback(callback) {}
	Handler(const ScriptHandler& script) : script(script) {}
	Handler& operator=(const Callback<Arguments...>& other) {
		callback = other;
		return *this;
	}
	Handler& operator=(const ScriptHandler& other) {
		script = other;
		return *this;
	}

	explicit operator bool() const { return callback || script; }
	void operator()(Arguments... arguments) const { // the owner first
		Handler self(*this);
		self.callback(arguments...);
		self.script(arguments...);
	}

	Callback<Arguments...> callback;
	ScriptHandler script;
};

}
