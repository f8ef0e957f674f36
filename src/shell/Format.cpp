/*
 * Fills a printf-like format from a list of typed arguments. FormatWith copies the text up to each
 * percent sign, ReadPlaceholder takes the placeholder apart, and PrintArgument chooses a look that
 * suits the argument before Print or PrintText appends it. The format is never handed to snprintf
 * itself; Print builds a small one of its own, so the kind it names matches the value passed.
 */
#include "shell/Format.h"
#include "shell/helpers/StringHelper.h"
#include <algorithm>
#include <cstdio>
#include <cstring>

namespace {

// One "%-5.1f" of a format.
struct Placeholder {
	// Four flags and the terminator. A fifth flag isn't read, which makes the placeholder
	// unreadable, and it stays as text.
	char flags[5] = "";
	int width = 0;
	// Negative means none was given, which snprintf takes the same way when it comes through the
	// star.
	int precision = -1;
	char kind = 0;
	size_t length = 0; // of its text; 0 when there is none here
};

// A number of the format, kept small: nobody fills a screen with blanks.
int ReadNumber(std::string_view text, size_t& at) {
	int number = 0;
	// Digits beyond the limit are still consumed: "250" goes 2, 25, 99 and leaves the position
	// behind the 0.
	for (; at < text.size() && text[at] >= '0' && text[at] <= '9'; ++at) number = std::min(number * 10 + text[at] - '0', 99);
	return number;
}

Placeholder ReadPlaceholder(std::string_view text) {
	Placeholder one;
	// Position 0 is the percent sign. "%-5.1f" gives flags "-", width 5, precision 1, kind f and
	// length 6.
	size_t at = 1;
	for (size_t count = 0; at < text.size() && count < sizeof(one.flags) - 1 && std::strchr("-+0#", text[at]); ++at) one.flags[count++] = text[at];
	one.width = ReadNumber(text, at);
	// A point without digits means precision 0, as with printf.
	if (at < text.size() && text[at] == '.') one.precision = ReadNumber(text, ++at);
	while (at < text.size() && std::strchr("hljzt", text[at])) ++at;
	// The empty result has length 0. "100% sure" ends here because of the blank, so it uses up no
	// argument.
	if (at == text.size() || !std::strchr("diuxXfFeEgGs", text[at])) return {};
	one.kind = text[at];
	one.length = at + 1;
	return one;
}

template <class T> void Print(std::string& out, const Placeholder& one, const char* size, char kind, T value) {
	char format[16], text[512]; // a double has 309 digits at most
	// Flag "-" with size "ll" and kind d becomes "%-*.*lld". With four flags this takes 12
	// characters, terminator included.
	std::snprintf(format, sizeof(format), "%%%s*.*%s%c", one.flags, size, kind);
	// The cap of 99 keeps this within the buffer: 309 digits, a sign, a point and 99 decimals make
	// 410 characters.
	out += std::string_view(text, size_t(std::snprintf(text, sizeof(text), format, one.width, one.precision, value)));
}

void PrintText(std::string& out, const Placeholder& one, std::string_view text) {
	if (one.precision >= 0) text = StringHelper::CutAtCharacter(text, size_t(one.precision));
	// The width counts bytes: "abc" in a width of 8 gets 5 blanks. The comparison comes first
	// because the subtraction is unsigned and would wrap for a longer text.
	size_t blanks = size_t(one.width) > text.size() ? size_t(one.width) - text.size() : 0;
	bool left = std::strchr(one.flags, '-');
	if (!left) out.append(blanks, ' ');
	out += text;
	if (left) out.append(blanks, ' ');
}

// The argument's own kind decides; the placeholder only says how that kind is to look.
void PrintArgument(std::string& out, const Placeholder& one, const FormatArgument& argument) {
	// No flags, no width, no precision: the look for an argument that its placeholder doesn't fit.
	const Placeholder plain;
	bool forText = one.kind == 's', forReal = std::strchr("fFeEgG", one.kind), forHex = one.kind == 'x' || one.kind == 'X';
	switch (argument.kind) {
	case FormatArgument::Kind::Text:
		PrintText(out, forText ? one : plain, argument.text);
		break;
	case FormatArgument::Kind::Real:
		// A real number for "%d" is printed with g, so 2.5 shows as 2.5.
		Print(out, forReal ? one : plain, "", forReal ? one.kind : 'g', argument.real);
		break;
	case FormatArgument::Kind::Integer:
	case FormatArgument::Kind::Unsigned:
		// Signedness comes from the argument, not the format: -1 for "%u" shows as -1.
		char decimal = argument.kind == FormatArgument::Kind::Integer ? 'd' : 'u';
		Print(out, forText || forReal ? plain : one, "ll", forHex ? one.kind : decimal, static_cast<long long>(argument.integer));
		break;
	}
}

}

std::string FormatWith(std::string_view format, const FormatArgument* arguments, int count) {
	std::string out; // grows by itself: a countdown's few characters need no memory
	int used = 0;
	while (!format.empty()) {
		size_t percent = std::min(format.find('%'), format.size());
		out += format.substr(0, percent);
		format.remove_prefix(percent);
		if (format.empty()) break;
		Placeholder one = ReadPlaceholder(format);
		// An unreadable placeholder has length 0; taking at least the percent sign moves the loop
		// on.
		size_t length = std::max<size_t>(one.length, 1);
		if (format.substr(0, 2) == "%%") {
			out += '%';
			length = 2;
		} else if (one.kind && used < count)
			PrintArgument(out, one, arguments[used++]);
		else
			out += format.substr(0, length);
		// The format shrinks on every turn, and what an argument brought in isn't searched for
		// placeholders.
		format.remove_prefix(length);
	}
	return out;
}
