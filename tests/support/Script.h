#pragma once
#include "engine/script/Script.h"
#include <string>

// Runs a script's lines and tells what they return, with blanks between; or the error that they end with.
//   CHECK(Script("local bag = BagLayer:create() return bag:GetPage(), bag:IsFull()") == "0 false");
inline std::string Script(const std::string& lines) {
	engine::ScriptEngine& scripts = *engine::ScriptEngine::current();
	const std::string tell = "told = (function(good, ...)\n"
							 "	local all = {...}\n"
							 "	for i = 1, select('#', ...) do all[i] = tostring(all[i]) end\n"
							 "	return (good and '' or 'error: ') .. table.concat(all, ' ')\n"
							 "end)";
	return scripts.runText(tell + "(pcall(function() " + lines + "\nend))") ? scripts.globalText("told") : "error: " + scripts.lastError();
}

// Makes a node known to scripts under a global name.
inline void NameInScripts(const char* name, engine::Node* node) {
	engine::ScriptEngine& scripts = *engine::ScriptEngine::current();
	scripts.runText(std::string("function nameNode(node) ") + name + " = node end");
	scripts.pushNode(node);
	scripts.callGlobal("nameNode", 1);
}
