/*
 * Steps through the text by moving m_at, which only MoveBehind changes: a separator found at 2
 * puts the next field at 3, a negative position leaves m_at where it was.
 */
#include "data/Fields.h"
#include "shell/helpers/StringHelper.h"

static bool MoveBehind(int separator, int& at) {
	if (separator < 0) return false;
	at = separator + 1;
	return true;
}

bool Fields::ReadUpTo(char end, std::string& value) { return MoveBehind(StringHelper::ReadBeforeCharStr(m_text, end, m_at, value), m_at); }
bool Fields::Read(std::string& value) { return ReadUpTo(m_separator, value); }
bool Fields::Read(int& value) { return MoveBehind(StringHelper::ReadBeforeCharInt(m_text, m_separator, m_at, value), m_at); }
bool Fields::Read(float& value) { return MoveBehind(StringHelper::ReadBeforeCharFloat(m_text, m_separator, m_at, value), m_at); }
