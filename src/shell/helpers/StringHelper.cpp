/*
 * Converts, counts, cuts, splits and compares texts, for scripts as well as for the wire. The
 * conversions to and from UTF-16 end in Utf16, and the string versions only prepare the room for
 * the buffer versions. Characters are counted in two ways: by the length that a lead byte
 * announces, or by the bytes that aren't continuations. The token readers all go through
 * ReadBeforeCharStr and differ in what they make of the token.
 */
#include "shell/helpers/StringHelper.h"
#include "shell/link/Utf16.h"
#include <algorithm>
#include <climits>
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <iconv.h>

namespace {

bool IsContinuation(char byte) { return (byte & 0xC0) == 0x80; }
// Only ASCII letters change, whatever the locale, so the bytes of longer UTF-8 characters stay
// intact.
char ToLower(char c) { return c >= 'A' && c <= 'Z' ? char(c - 'A' + 'a') : c; }

}

namespace StringHelper {

std::string Utf8ToAnsi(const std::string& text) {
	const iconv_t converter = iconv_open("GBK", "UTF-8");
	if (converter == iconv_t(-1)) return "";
	// GBK takes at most two bytes for a character, so this room suffices. A character that iconv
	// refuses makes the whole result empty.
	std::string out(text.size() * 2 + 2, '\0');
	char *from = const_cast<char*>(text.data()), *to = out.data();
	size_t left = text.size(), room = out.size();
	bool done = iconv(converter, &from, &left, &to, &room) != size_t(-1);
	iconv_close(converter);
	return done ? out.substr(0, out.size() - room) : "";
}

std::string AnsiToUtf8(const std::string& text) { return text; }

int Utf8ToUnicode(char* out, int outSize, const char* text, int length) { return Utf16::FromUtf8(out, outSize, text, length); }
int UnicodeToUtf8(char* out, int outSize, const char* text, int length) { return Utf16::ToUtf8(out, outSize, text, length); }

static int ConvertInto(std::string& out, int outSize, std::string_view text, int length, int (*convert)(char*, int, const char*, int)) {
	text = text.substr(0, size_t(std::max(length, 0)));
	// Three ASCII bytes become 6 in UTF-16, and a UTF-16 unit of 2 bytes becomes at most 3 in
	// UTF-8. The second resize cuts off what wasn't written.
	out.resize(std::min(size_t(std::max(outSize, 0)), 2 * text.size())); // neither way does a text grow more
	out.resize(size_t(convert(out.data(), int(out.size()), text.data(), int(text.size()))));
	return int(out.size());
}

// The type of ConvertInto's last parameter picks the buffer version here, so this doesn't call
// itself.
int Utf8ToUnicode(std::string& out, int outSize, std::string_view text, int length) { return ConvertInto(out, outSize, text, length, Utf8ToUnicode); }
int UnicodeToUtf8(std::string& out, int outSize, std::string_view text, int length) { return ConvertInto(out, outSize, text, length, UnicodeToUtf8); }

int Calc_utf8_len(char lead) {
	int length = 1;
	// Each bound reached adds a byte: 0xE4 reaches 0xC0 and 0xE0 and gives 3. The result is at
	// least 1, even for a stray continuation byte, so the loops below always move on.
	for (int longer : {0xC0, 0xE0, 0xF0, 0xF8, 0xFC}) length += static_cast<unsigned char>(lead) >= longer;
	return length;
}

int get_utf8_length(const std::string& text) {
	int count = 0;
	for (size_t at = 0; at < text.size(); at += size_t(Calc_utf8_len(text[at]))) ++count;
	return count;
}

int utf8_to_charset(const std::string& text, std::set<std::string>& characters) {
	for (size_t at = 0; at < text.size(); at += size_t(Calc_utf8_len(text[at])))
		characters.insert(text.substr(at, size_t(Calc_utf8_len(text[at]))));
	// Counts also what was in the set before the call.
	return int(characters.size());
}

int CalcUnicodeLen(const std::string& text) {
	return int(text.size() - size_t(std::count_if(text.begin(), text.end(), IsContinuation)));
}

std::string TruncateByUnicode(const std::string& text, int count) {
	// In "aéb" characters begin at bytes 0, 1 and 3, so a count of 2 stops at 3 and keeps "aé". A
	// negative count is never met and keeps everything.
	int characters = 0;
	for (size_t at = 0; at < text.size(); ++at)
		if ((at == 0 || !IsContinuation(text[at])) && characters++ == count) return text.substr(0, at);
	return text;
}

std::string_view CutAtCharacter(std::string_view text, size_t maxBytes) {
	// Past this line text[maxBytes] exists. For "aé" and 2 bytes it is the second half of é, so
	// the cut moves back to 1 and leaves "a".
	if (text.size() <= maxBytes) return text;
	while (maxBytes > 0 && IsContinuation(text[maxBytes])) --maxBytes;
	return text.substr(0, maxBytes);
}

std::string ReplaceStr(const std::string& text, const std::string& from, const std::string& to) {
	// An empty text is found everywhere without moving on, and the loop would not end.
	if (from.empty()) return text;
	std::string out;
	size_t done = 0;
	// The search goes on behind the piece just replaced, so what was put in is never replaced
	// again: "aaa" with "aa" to "b" gives "ba".
	for (size_t at; (at = text.find(from, done)) != std::string::npos; done = at + from.size()) out.append(text, done, at - done).append(to);
	return out.append(text, done);
}

int ReadBeforeCharStr(const std::string& text, char separator, int start, std::string& out) {
	// For the next token start one behind the answer. In "12,7" a start of 0 gives "12" and
	// answers 2, but 3 answers -1, as no separator follows the 7.
	size_t at = start < 0 ? std::string::npos : text.find(separator, size_t(start));
	if (at == std::string::npos) return -1;
	out.assign(text, size_t(start), at - size_t(start));
	return int(at);
}

int ReadBeforeCharInt(const std::string& text, char separator, int start, int& out) {
	std::string token;
	int at = ReadBeforeCharStr(text, separator, start, token);
	if (at >= 0) out = StrToInt(token);
	return at;
}

int ReadBeforeCharFloat(const std::string& text, char separator, int start, float& out) {
	std::string token;
	int at = ReadBeforeCharStr(text, separator, start, token);
	if (at >= 0) out = StrToFloat(token);
	return at;
}

int splitStr(std::vector<std::string>& out, const std::string& text, char separator) {
	size_t done = 0;
	for (size_t at; (at = text.find(separator, done)) != std::string::npos; done = at + 1) out.emplace_back(text, done, at - done);
	if (done < text.size()) out.emplace_back(text, done);
	return int(out.size());
}

int My_strnicmp(const char* a, const char* b, int count) {
	for (int i = 0;; ++i) {
		int difference = static_cast<unsigned char>(ToLower(a[i])) - static_cast<unsigned char>(ToLower(b[i]));
		// A count of 0 or less is never reached, and the comparison then runs to the end of the
		// texts.
		if (difference || !a[i] || i + 1 == count) return difference;
	}
}

bool IsSameStr(const std::string& a, const std::string& b) { return std::strcmp(a.c_str(), b.c_str()) == 0; }

bool IsNumAndLetterOnly(const std::string& text) {
	return std::all_of(text.begin(), text.end(), [](char c) { return (c >= '0' && c <= '9') || (ToLower(c) >= 'a' && ToLower(c) <= 'z'); });
}

bool IsBeginWith(const std::string& text, char first) { return !text.empty() && text.front() == first; }
bool IsEndWidth(const std::string& text, char last) { return !text.empty() && text.back() == last; }

std::string IntToStr(int value) { return std::to_string(value); }

std::string FloatToStr(float value) {
	char text[32];
	// Six significant digits are kept: 1234567 becomes "1.23457e+06".
	std::snprintf(text, sizeof(text), "%g", double(value));
	return text;
}

int StrToInt(const std::string& text) { return int(std::clamp<long long>(std::strtoll(text.c_str(), nullptr, 10), INT_MIN, INT_MAX)); }
float StrToFloat(const std::string& text) { return std::strtof(text.c_str(), nullptr); }

}
