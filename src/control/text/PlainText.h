#pragma once
#include "shell/helpers/StringHelper.h"
#include <algorithm>
#include <string>

constexpr char kPlainBracket = '\x02'; // in a rich text: is shown as a bracket, and opens no tag

// A name that another player chose, for use within a rich text (RichText.h): shown as it is, on one line, and not so long that it
// moves the rest of a question out of sight.
inline std::string PlainText(const std::string& name) {
	constexpr int kLongest = 30; // characters
	std::string text = StringHelper::TruncateByUnicode(name, kLongest);
	std::replace(text.begin(), text.end(), '[', kPlainBracket);
	std::replace(text.begin(), text.end(), '\n', ' ');
	return text;
}
