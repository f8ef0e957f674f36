#include "data/Fields.h"
#include "shell/StringHelper.h"

bool Fields::Read(std::string& value) {
	int end = StringHelper::ReadBeforeCharStr(m_text, m_separator, m_at, value);
	if (end < 0) return false;
	m_at = end + 1;
	return true;
}

bool Fields::Read(int& value) {
	std::string field;
	if (!Read(field)) return false;
	value = StringHelper::StrToInt(field);
	return true;
}

bool Fields::Read(float& value) {
	std::string field;
	if (!Read(field)) return false;
	value = StringHelper::StrToFloat(field);
	return true;
}
