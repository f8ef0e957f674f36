#pragma once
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
