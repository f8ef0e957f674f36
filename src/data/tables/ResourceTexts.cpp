/*
 * Keeps the texts of the program by number and derives rules and descriptions from them. A script
 * fills the table through LoadResourceStr, UpdateResourceStr replaces single entries, and Str is
 * the short way to GetText for the other code. Text ids for levels and kinds are worked out from a
 * first id plus an offset.
 */
#include "boot/update/qov_Download.h"
#include "data/Texts.h"
#include "data/tables/DataConsts.h"
#include "data/tables/Tables.h"
#include "engine/Log.h"
#include "shell/LuaMgr.h"
#include "shell/helpers/StringHelper.h"

const std::string& Str(int id) { return DataConsts::GetInstance()->GetText(id); }

// Returns a reference into the table, so a later UpdateResourceStr of that id shows through it;
// copy the text if it has to stay.
const std::string& DataConsts::GetText(int id) const {
	const auto text = m_tables->texts.find(id);
	if (text != m_tables->texts.end()) return text->second;
	if (id != 0) LogDebug("no text %d", id); // 0 stands for none
	return m_tables->texts[id]; // so that it is reported once
}

std::string DataConsts::GetResourceStr(int id) const { return GetText(id); }
void DataConsts::UpdateResourceStr(int id, const std::string& text) { m_tables->texts[id] = text; }

void DataConsts::LoadResourceStr(const char* path) {
	LuaMgr::GetInstance()->executeScriptFile(path);
	LuaMgr::GetInstance()->executeReadLuaTable("enumStr", "enumT", m_tables->texts);
}

// For the rule "30|Too low", level 29 is limited and level 30 isn't. The message is set in both
// cases, so go by the result. A rule without a bar limits nobody and leaves the message alone.
bool DataConsts::IsLimitedLevel(const std::string& rule, int level, std::string& message) {
	size_t bar = rule.find('|');
	if (bar == std::string::npos) return false;
	message = rule.substr(bar + 1);
	return level < GetLimitLevel(rule);
}

int DataConsts::GetLimitLevel(const std::string& rule) {
	return rule.find('|') == std::string::npos ? 0 : StringHelper::StrToInt(rule); // stops at the bar
}

std::string DataConsts::GetLimitedMsg_Lua(const std::string& rule, int level) {
	std::string message;
	return IsLimitedLevel(rule, level, message) ? message : "";
}

void DataConsts::GetVipRightByLevel(int vipLevel, std::vector<std::string>& rights) const {
	static const int kFirstText = 23301;
	// Level 2 covers offsets 6 to 12, which are texts 23307 to 23313. Sixteen levels need
	// seventeen entries, because each level ends where the next begins.
	static const int kStarts[] = {0, 6, 13, 19, 26, 32, 39, 46, 53, 60, 66, 73, 79, 85, 91, 97, 101}; // of the levels from 1; the last is the end
	rights.clear();
	if (vipLevel < 1 || vipLevel > 16) return;
	// Empty texts are left out, so a right can be dropped by emptying its text.
	for (int i = kStarts[vipLevel - 1]; i < kStarts[vipLevel]; ++i)
		if (const std::string& text = GetText(kFirstText + i); !text.empty()) rights.push_back(text);
}

std::string DataConsts::GetPetCopyDescById(int index) const {
	if (index < 0 || index > 7) return GetText(22417);
	// Eight texts in either block: 22408 to 22415 or 22422 to 22429.
	return GetText((qov_Download::IsDrovaneSDK() ? 22408 : 22422) + index);
}

std::string DataConsts::GetMineDescById(int kind) const {
	switch (kind) {
	case 2: return GetText(22402);
	case 4: return GetText(22403);
	case 101: return GetText(22404);
	case 5: return GetText(22405);
	case 102: return GetText(22406);
	default: return GetText(22401);
	}
}
