#pragma once
#include "engine/Singleton.h"
#include "engine/script/Script.h"
#include <string>
#include <unordered_map>
#include <vector>

class qov_Stream;

// The game's way into its scripts. They build a part of the windows, hear every message and hold texts and other settings.
class LuaMgr : public Singleton<LuaMgr> {
public:
	// All script state is gone afterwards: whoever asks runs the scripts again.
	void reloadEnv() { engine::ScriptEngine::replace(); }
	void setDefaultSearchPath(); // the packaged scripts, unless setLuaSearchPath has named others
	void resetDefaultSearchPath(); // the same in any case
	void setLuaSearchPath(const std::string& first, const std::string& second); // once
	void executeScriptFile(const std::string& name);
	std::string reportError() const { return Scripts().lastError(); } // the last one, empty when there was none

	// The main script has run. Until then the scripts hear of nothing.
	void SetReady() { m_isReady = true; }
	bool IsReady() const { return m_isReady; }
	void recvmsg(int id, const qov_Stream& body); // they read a copy, valid during the call

	// Calls a script's global function: numbers, texts and lists go as such, nodes as themselves, records as pointers
	// that hold during the call. Only a call without arguments is made before the scripts are ready.
	// Functions that a script has handed to a widget are called through engine::Handler.
	template <class... Arguments> void executeGlobalFunction(const char* name, const Arguments&... arguments) {
		if (sizeof...(arguments) > 0 && !m_isReady) return;
		(Scripts().pushAny(arguments), ...);
		Scripts().callGlobal(name, int(sizeof...(arguments)));
	}

	// Globals of the scripts; 0, false or empty when they are missing or of another kind.
	std::string executeReadString(const char* name) const { return Scripts().globalText(name); }
	int executeReadInt(const char* name) const { return Scripts().globalInt(name); }
	bool executeReadBoolean(const char* name) const { return Scripts().globalBool(name); }
	// These add the table's values to the list, in its order.
	void executeReadLuaTable(const char* name, std::vector<int>& out) const;
	void executeReadLuaTable(const char* name, std::vector<std::string>& out) const;
	// Texts by name, and the names in the order of their ids ("NAME" or "NAME=number").
	void executeReadLuaTable(const char* texts, const char* names, std::unordered_map<int, std::string>& out) const;

private:
	static engine::ScriptEngine& Scripts() { return *engine::ScriptEngine::current(); }
	bool m_isReady = false, m_hasSearchPath = false;
};
