#pragma once
#include <algorithm>
#include <string>

constexpr char kPlainBracket = '\x02'; // in a rich text: is shown as a bracket, and opens no tag

// What another player chose, such as his name, for use within a rich text (RichText.h): one line, shown as it is.
inline std::string PlainText(std::string text) {
	std::replace(text.begin(), text.end(), '[', kPlainBracket);
	std::replace(text.begin(), text.end(), '\n', ' ');
	return text;
}
