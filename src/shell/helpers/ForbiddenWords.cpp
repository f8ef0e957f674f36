#include "engine/script/Script.h"
#include "net/ScriptCalls.h"
#include "shell/LuaMgr.h"
#include "shell/helpers/StringHelper.h"
#include "shell/helpers/SystemHelper.h"

static const size_t kLongestText = 2047;

namespace {
struct ForbiddenWords {
	ForbiddenWords() {
		LuaMgr::GetInstance()->executeScriptFile("lua/str/ForbiddenWord.lua");
		LuaMgr::GetInstance()->executeReadLuaTable("LIMITED_MSG", everywhere);
		LuaMgr::GetInstance()->executeReadLuaTable("REG_LIMITED_MSG", inNames);
	}
	std::vector<std::string> everywhere, inNames;
};
}

// One occurrence after the other, so that what is left may be found again.
static bool MaskOne(std::string& text, const std::string& word) {
	const size_t at = text.find(word);
	if (at == std::string::npos || word.find_first_not_of('*') == std::string::npos) return false; // stars would never go away
	text.replace(at, word.size(), word.size(), '*');
	return true;
}

bool SystemHelper::FilterLimitedMsg(std::string& text, bool isName) {
	static const ForbiddenWords words;
	std::string masked(StringHelper::CutAtCharacter(text, kLongestText));

	// The scripts have a filter of their own, which answers in two globals.
	CallScript("ChangeString", masked);
	bool found = LuaMgr::GetInstance()->executeReadBoolean("isFound");
	if (!found) {
		for (const std::string& word : words.everywhere)
			while (MaskOne(masked, word)) found = true;
		for (const std::string& word : words.inNames)
			while (isName && MaskOne(masked, word)) found = true;
	}
	engine::ScriptEngine& scripts = *engine::ScriptEngine::current();
	text = scripts.globalText("GAR_str", masked.c_str());
	for (const char* answer : {"GAR_str", "isFound"}) scripts.setGlobalNil(answer); // the next text gets its own
	return found;
}
