#pragma once
#include <string>
#include <utility>

// Reads a text made of fields that each end with a separator. What follows the last separator is no field.
class Fields {
public:
	Fields(std::string text, char separator) : m_text(std::move(text)), m_separator(separator) {}

	// They answer false, and leave the value alone, when there is no further field.
	bool Read(std::string& value);
	bool Read(int& value);
	bool Read(float& value);
	bool ReadUpTo(char end, std::string& value); // one that ends otherwise

	std::string Rest() const { return m_text.substr(size_t(m_at)); } // what nobody has read yet

private:
	std::string m_text;
	char m_separator;
	int m_at = 0;
};
