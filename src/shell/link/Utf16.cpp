/*
 * Converts one character at a time and checks the room before each is written, so the output ends
 * on a whole character. What came before a broken sequence is kept.
 */
#include "shell/link/Utf16.h"
#include "engine/Utf8.h"
#include <algorithm>
#include <cstring>

namespace utf8 = engine::utf8;

// True for 0xD800 to 0xDFFF, first and second halves alike.
static bool IsHalfOfPair(char32_t unit) { return (unit & ~0x7FFu) == 0xD800; }

int Utf16::FromUtf8(char* out, int outSize, const char* text, int length) {
	const std::string_view from(text, size_t(std::max(length, 0)));
	int written = 0;
	for (size_t at = 0; at < from.size();) {
		const size_t start = at;
		const char32_t character = utf8::next(from, at);
		const bool isBroken = character == utf8::kUnknown && at - start == 1;
		if (isBroken || IsHalfOfPair(character) || character > 0x10FFFF) break;
		char16_t units[] = {char16_t(character), 0};
		int size = 2;
		if (character > 0xFFFF) {
			// 0xD7C0 is 0xD800 less 0x40, which takes off the 0x10000: U+1F600 gives 0xD83D and
			// 0xDE00.
			units[0] = char16_t(0xD7C0 + (character >> 10));
			units[1] = char16_t(0xDC00 | (character & 0x3FF));
			size = 4;
		}
		if (written + size > outSize) break;
		std::memcpy(out + written, units, size_t(size));
		written += size;
	}
	return written;
}

int Utf16::ToUtf8(char* out, int outSize, const char* text, int length) {
	int written = 0;
	// An odd byte at the end is left out.
	for (int at = 0; at + 2 <= length; at += 2) {
		char16_t unit;
		std::memcpy(&unit, text + at, sizeof(unit));
		char32_t character = unit;
		if (IsHalfOfPair(unit)) {
			if (at + 4 > length) break;
			at += 2;
			std::memcpy(&unit, text + at, sizeof(unit));
			// A pair has to begin with a first half and go on with a second one; anything else
			// ends the text.
			if (character >= 0xDC00 || (unit & 0xFC00) != 0xDC00) break;
			character = 0x10000 + ((character & 0x3FF) << 10 | (unit & 0x3FF));
		}
		if (written + utf8::size(character) > outSize) break;
		written += utf8::encode(character, out + written);
	}
	return written;
}
