/*
 * Sets the folders in which scripts are found, runs script files, hands messages to them and reads
 * their global tables. The folders must be known before a file is run by its bare name.
 */
#include "shell/LuaMgr.h"
#include "engine/Log.h"
#include "engine/platform/Files.h"
#include "shell/helpers/StringHelper.h"
#include "shell/link/qov_Stream.h"

void LuaMgr::setDefaultSearchPath() {
	if (!m_hasSearchPath) resetDefaultSearchPath();
}

// Every place has its own folder of scripts: an update brings only those that have changed.
void LuaMgr::resetDefaultSearchPath() {
	const std::string folder = "lua/";
	// A copy, so the folders added in the loop don't become places themselves. It is walked from
	// the end: "a/" and "b/" add "b/lua/" and then "a/lua/". Places that already end in "lua/" are
	// left out.
	const std::vector<std::string> places = engine::files::searchPaths();
	for (auto place = places.rbegin(); place != places.rend(); ++place)
		if (place->size() < folder.size() || place->substr(place->size() - folder.size()) != folder) engine::files::addSearchPath(*place + folder);
}

void LuaMgr::setLuaSearchPath(const std::string& first, const std::string& second) {
	// The first call sets the flag and wins; later ones change nothing, and setDefaultSearchPath
	// then adds nothing either.
	if (std::exchange(m_hasSearchPath, true)) return;
	engine::files::addSearchPath(first);
	engine::files::addSearchPath(second);
}

void LuaMgr::executeScriptFile(const std::string& name) {
	const std::string path = engine::files::fullPath(name);
	Scripts().runFile(path);
	LogInfo("executeScriptFile------------------------>%s", path.c_str());
}

void LuaMgr::recvmsg(int id, const qov_Stream& body) {
	static qov_Stream copy; // scripts may keep it; all they find in it later is nothing
	copy = body;
	executeGlobalFunction("recvmsg", id, &copy);
	copy = {};
}

template <class T> static void Append(std::vector<T>& out, const std::vector<T>& more) { out.insert(out.end(), more.begin(), more.end()); }
void LuaMgr::executeReadLuaTable(const char* name, std::vector<int>& out) const { Append(out, Scripts().globalInts(name)); }
void LuaMgr::executeReadLuaTable(const char* name, std::vector<std::string>& out) const { Append(out, Scripts().globalTexts(name)); }

void LuaMgr::executeReadLuaTable(const char* texts, const char* names, std::unordered_map<int, std::string>& out) const {
	std::unordered_map<std::string, std::string> textOf;
	// If a name occurs twice, its first text stays.
	for (auto& [name, text] : Scripts().globalPairs(texts)) textOf.emplace(std::move(name), std::move(text));
	int id = 0;
	for (const std::string& entry : Scripts().globalTexts(names)) {
		const size_t equals = entry.find('=');
		// A number sets the id, and the names after it count on from there: "A", "B=10", "C" get
		// 0, 10 and 11. A name without a text gets an empty one.
		if (equals != std::string::npos) id = StringHelper::StrToInt(entry.substr(equals + 1));
		const auto text = textOf.find(entry.substr(0, equals));
		out[id++] = text == textOf.end() ? "" : text->second;
	}
}
