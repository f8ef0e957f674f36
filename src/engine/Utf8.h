#pragma once
#include <string>
#include <string_view>

// Characters of UTF-8 texts, also broken ones: a byte that starts no whole character counts as one unknown character.
namespace engine::utf8 {

constexpr char32_t kUnknown = 0xFFFD;

// The character at the position, which moves on past it.
inline char32_t next(std::string_view text, size_t& at) {
	auto byte = [&](size_t i) { return static_cast<unsigned char>(text[i]); };
	unsigned char lead = byte(at++);
	if (lead < 0x80) return lead;
	int more = lead >= 0xF0 && lead < 0xF8 ? 3 : lead >= 0xE0 && lead < 0xF0 ? 2
		: lead >= 0xC2 && lead < 0xE0                                        ? 1
																			 : 0;
	if (more == 0 || at + size_t(more) > text.size()) return kUnknown;
	char32_t character = lead & (0x3F >> more);
	for (int i = 0; i < more; ++i) {
		unsigned char follower = byte(at + size_t(i));
		if ((follower & 0xC0) != 0x80) return kUnknown;
		character = character << 6 | (follower & 0x3F);
	}
	at += size_t(more);
	return character;
}

inline int size(char32_t character) { return 1 + (character >= 0x80) + (character >= 0x800) + (character >= 0x10000); }

// Writes so many bytes.
inline int encode(char32_t character, char* out) {
	if (character > 0x10FFFF || (character & ~0x7FFu) == 0xD800) character = kUnknown; // half of a UTF-16 pair
	const auto follower = [&](int shift) { return char(0x80 | (character >> shift & 0x3F)); };
	if (character < 0x80) {
		out[0] = char(character);
		return 1;
	}
	if (character < 0x800) {
		out[0] = char(0xC0 | character >> 6), out[1] = follower(0);
		return 2;
	}
	if (character < 0x10000) {
		out[0] = char(0xE0 | character >> 12), out[1] = follower(6), out[2] = follower(0);
		return 3;
	}
	out[0] = char(0xF0 | character >> 18), out[1] = follower(12), out[2] = follower(6), out[3] = follower(0);
	return 4;
}

inline void append(std::string& text, char32_t character) {
	char bytes[4];
	text.append(bytes, size_t(encode(character, bytes)));
}

inline int count(std::string_view text) {
	int characters = 0;
	for (size_t at = 0; at < text.size(); ++characters) next(text, at);
	return characters;
}

// The text's first characters.
inline std::string_view first(std::string_view text, int characters) {
	size_t at = 0;
	while (characters-- > 0 && at < text.size()) next(text, at);
	return text.substr(0, at);
}

}
