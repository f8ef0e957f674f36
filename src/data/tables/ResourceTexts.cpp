#include "data/Texts.h"
#include "data/tables/DataConsts.h"
#include "data/tables/Tables.h"
#include <cstdlib>

const std::string& Str(int id) { return DataConsts::GetInstance()->GetText(id); }

const std::string& GetGlobalFontName() {
	static const std::string name = "Microsoft Yahei";
	return name;
}

const std::string& DataConsts::GetText(int id) const {
	static const std::string none;
	auto found = m_tables->texts.find(id);
	return found == m_tables->texts.end() ? none : found->second;
}

std::string DataConsts::GetResourceStr(int id) const { return GetText(id); }
void DataConsts::UpdateResourceStr(int id, const std::string& text) { m_tables->texts[id] = text; }
std::string DataConsts::GetGlobalFontName() const { return ::GetGlobalFontName(); }

bool DataConsts::IsLimitedLevel(const std::string& rule, int level, std::string& message) {
	size_t bar = rule.find('|');
	if (bar == std::string::npos) return false;
	message = rule.substr(bar + 1);
	return level < GetLimitLevel(rule);
}

int DataConsts::GetLimitLevel(const std::string& rule) {
	return rule.find('|') == std::string::npos ? 0 : std::atoi(rule.c_str()); // stops at the bar
}

std::string DataConsts::GetLimitedMsg_Lua(const std::string& rule, int level) {
	std::string message;
	return IsLimitedLevel(rule, level, message) ? message : "";
}
