/*
 * Masks forbidden words in a text and tells whether there were any. The scripts' own filter is
 * asked first; only when it finds nothing do the word lists from the script tables get their turn.
 * The lists are read once, at the first call, so the scripts must be able to run by then.
 */
#include "engine/Log.h"
#include "engine/Script.h"
#include "shell/LuaMgr.h"
#include "shell/StringHelper.h"
#include "shell/SystemHelper.h"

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

static bool Mask(std::string& text, const std::string& word) {
	// An empty word ends here too; find would meet it at every position.
	if (word.find_first_not_of('*') == std::string::npos) return false; // would never go away
	bool found = false;
	// Each byte becomes one star, so the length stays the same: a word of 6 bytes leaves 6 stars.
	// Every turn removes at least one byte that isn't a star, so the loop ends.
	for (size_t at; (at = text.find(word)) != std::string::npos; found = true) text.replace(at, word.size(), word.size(), '*');
	return found;
}

bool SystemHelper::FilterLimitedMsg(std::string& text, bool isName) {
	static const ForbiddenWords words;
	std::string masked(StringHelper::CutAtCharacter(text, kLongestText));

	// The scripts have a filter of their own, which answers in two globals.
	LuaMgr::GetInstance()->executeGlobalFunction("ChangeString", masked);
	bool found = LuaMgr::GetInstance()->executeReadBoolean("isFound");
	if (!found) {
		for (const std::string& word : words.everywhere)
			if (Mask(masked, word)) {
				LogInfo("%s", word.c_str());
				found = true;
			}
		// The names' list comes on top of the general one, and |= goes through all of it, even
		// after a hit.
		if (isName)
			for (const std::string& word : words.inNames) found |= Mask(masked, word);
	}
	engine::ScriptEngine& scripts = *engine::ScriptEngine::current();
	text = scripts.globalText("GAR_str", masked.c_str());
	for (const char* answer : {"GAR_str", "isFound"}) scripts.setGlobalNil(answer); // the next text gets its own
	return found;
}
