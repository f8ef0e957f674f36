/*
 * Checks the text helpers with literal input and exact results, mostly at the awkward ends:
 * missing arguments, cut UTF-8 sequences, empty tokens and numbers out of range. Multi-byte
 * characters run through the cases because several helpers count or cut bytes while a character
 * has to stay whole. The readers and converters report how far they came, and a reader that finds
 * no separator leaves its target untouched.
 */
#include "shell/Format.h"
#include "shell/helpers/StringHelper.h"
#include "tests/support/GameTest.h"
#include <climits>

using namespace StringHelper;
using namespace std::string_literals;

TEST_CASE_FIXTURE(GameTest, "format: texts from outside are filled as far as they fit") {
	// Larger than 32 bits can hold, so a number narrowed on the way would show.
	const int64_t kMoney = 12345678901;
	// Width and precision of a text count bytes, but a character isn't split: %.4s of two
	// three-byte characters gives only the first. A huge width ends at 99 places, here 98 spaces
	// and the 1. Unknown conversions use up no argument.
	const struct {
		std::string got, expected;
	} kCases[] = {
		{Format("%d级 %s", 12, "剑士"), "12级 剑士"},
		{Format("%lld|%ld|%u|%02d|%3d|%-3d|%x|%02X", kMoney, 5, 7u, 4, 4, 4, 255, 10), "12345678901|5|7|04|  4|4  |ff|0A"},
		{Format("%.1f|%.2f|%3.1f|%f|%g", 1.25f, 2.0, 0.55, 1.5, 0.5), "1.2|2.00|0.6|1.500000|0.5"},
		{Format("%5s|%-5s|%.4s|%.3s", "ab", std::string("ab"), "剑士", "剑士"), "   ab|ab   |剑|剑"},
		{Format("提升%d%%, 5% damage, 100%", 5), "提升5%, 5% damage, 100%"},
		// what doesn't fit shows the argument in its own way
		{Format("%s %d %d %.1f", 7, "seven", 1.5, 9), "7 seven 1.5 9"},
		{Format("%d %u", uint64_t(ULLONG_MAX), -1), "18446744073709551615 -1"},
		// what isn't there isn't read, and what nobody knows stays as text
		{Format("%d %d %s", 1), "1 %d %s"},
		{Format("%n %p %*d %1$s %", 1, 2), "%n %p %*d %1$s %"},
		{Format("%s"), "%s"},
		{Format("no place", 1, "x"), "no place"},
		{Format("%99999999999d", 1), std::string(98, ' ') + "1"},
		{Format("%.99999999f", 1e308).substr(0, 3), "100"},
		{Format("%s", static_cast<const char*>(nullptr)), ""},
	};
	for (const auto& one : kCases) CHECK(one.got == one.expected);
}

TEST_CASE_FIXTURE(GameTest, "texts: characters are counted and cut whole") {
	// Eleven bytes for four characters, of 3, 1, 4 and 3 bytes. The emoji covers bytes 4 to 7, so
	// a cut at 7 drops it whole and a cut at 8 keeps it.
	const std::string text = "剑a😀士";
	CHECK(CalcUnicodeLen(text) == 4);
	CHECK(get_utf8_length(text) == 4);
	CHECK(get_utf8_length("ab\xE5") == 3);
	std::set<std::string> characters;
	CHECK(utf8_to_charset("剑a剑\xE5", characters) == 3);
	CHECK(characters.count("剑") == 1);

	CHECK(TruncateByUnicode(text, 0).empty());
	CHECK(TruncateByUnicode(text, 3) == "剑a😀");
	CHECK(TruncateByUnicode(text, 4) == text);
	// The two stray continuation bytes together count as one character, and the a is the second.
	// The literal is split because a and b would otherwise be read as further hex digits.
	CHECK(TruncateByUnicode("\x80\x80"
							"ab",
			  2) == "\x80\x80"
					"a");
	CHECK(CutAtCharacter(text, 7) == "剑a");
	CHECK(CutAtCharacter(text, 8) == "剑a😀");
	CHECK(CutAtCharacter(text, 99) == text);
}

TEST_CASE_FIXTURE(GameTest, "texts: separated lists are read token by token") {
	std::string token = "kept";
	// The result is the index of the separator behind the token, so the next token starts one
	// further: 5 + 1 = 6, which is already the end here.
	CHECK(ReadBeforeCharStr("12|34|", '|', 3, token) == 5);
	CHECK(token == "34");
	for (int start : {6, 99, -1}) CHECK(ReadBeforeCharStr("12|34|", '|', start, token) == -1);
	CHECK(token == "34");
	int number = 5;
	// What follows the number inside its token is ignored, but without a closing separator even a
	// good number isn't taken.
	CHECK(ReadBeforeCharInt("-7x|", '|', 0, number) == 3);
	CHECK(number == -7);
	CHECK(ReadBeforeCharInt("9 ", '|', 0, number) == -1);
	CHECK(number == -7);
	float real = 1;
	// A separator right at the start makes an empty token: that is a success at index 0, and the
	// number becomes 0 instead of keeping its 1.
	CHECK(ReadBeforeCharFloat("|1.5|", '|', 0, real) == 0);
	CHECK(real == 0);
	CHECK(ReadBeforeCharFloat("|1.5|", '|', 1, real) == 4);
	CHECK(real == 1.5f);

	// Empty pieces count at the front and in the middle, but a separator at the very end opens no
	// further piece.
	const struct {
		const char* text;
		std::vector<std::string> pieces;
	} kCases[] = {{"a||b", {"a", "", "b"}}, {"a|b|", {"a", "b"}}, {"|a", {"", "a"}}, {"", {}}, {"|", {""}}};
	for (const auto& one : kCases) {
		std::vector<std::string> pieces;
		CHECK(splitStr(pieces, one.text, '|') == int(one.pieces.size()));
		CHECK(pieces == one.pieces);
	}
	// New pieces are appended, and the result is the size of the whole list: one old and two new.
	std::vector<std::string> more{"x"};
	CHECK(splitStr(more, "a,b", ',') == 3);
}

TEST_CASE_FIXTURE(GameTest, "texts: replaced, compared and turned into numbers") {
	// Inserted text isn't searched again, or this replacement would never end.
	CHECK(ReplaceStr("aaa", "a", "aa") == "aaaaaa");
	CHECK(ReplaceStr("x[n]y[n]", "[n]", "") == "xy");
	CHECK(ReplaceStr("abc", "", "z") == "abc");
	CHECK(My_strnicmp("ABC", "abd", 2) == 0);
	CHECK(My_strnicmp("ABC", "abd", 3) < 0);
	// A limit of 0 means no limit: the whole texts are compared, and the longer one is greater.
	CHECK(My_strnicmp("ABCD", "abc", 0) > 0);
	// Bytes compare as unsigned: the character starts with 0xE5, which as a signed char would be
	// negative and come before the a.
	CHECK(My_strnicmp("剑", "a", 1) > 0);
	CHECK(IsNumAndLetterOnly("Az09"));
	CHECK_FALSE(IsNumAndLetterOnly("a b"));
	CHECK_FALSE(IsNumAndLetterOnly("剑"));
	CHECK(IsBeginWith("[a", '['));
	CHECK_FALSE(IsEndWidth("", ']'));
	CHECK(IntToStr(INT_MIN) == "-2147483648");
	CHECK(StrToInt("12ab") == 12);
	CHECK(StrToInt("") == 0);
	CHECK(StrToInt("4294967297") == INT32_MAX); // as wide as a long is there, a phone would give this and a PC 1
	CHECK(StrToInt("-99999999999") == INT32_MIN);
	CHECK(FloatToStr(1.5f) == "1.5");
	// Six significant digits, as with %g, are too few for the seven of 1000000.
	CHECK(FloatToStr(1000000) == "1e+06");
	CHECK(StrToFloat("2.5x") == 2.5f);
}

TEST_CASE_FIXTURE(GameTest, "texts: converted for the wire and to GBK") {
	char out[16];
	// Room for four bytes takes two units, 0x5251 with its low byte first and the a; the third
	// character is left out.
	CHECK(Utf8ToUnicode(out, 4, "剑a士", 7) == 4);
	CHECK(std::string(out, 4) == "\x51\x52"
								 "a\0"s);
	CHECK(Utf8ToUnicode(out, sizeof(out), "a😀", 5) == 6);
	CHECK(UnicodeToUtf8(out, sizeof(out), "a\0\x3D\xD8\0\xDE", 6) == 5);
	CHECK(std::string(out, 5) == "a😀");
	CHECK(Utf8ToUnicode(out, sizeof(out), "ab\xFFz", 4) == 4); // up to the broken sequence
	CHECK(Utf8ToUnicode(out, sizeof(out), "ab\xE5\x89", 4) == 4);
	CHECK(Utf8ToUnicode(out, sizeof(out), "a", 1) == 2); // and the next text is whole again
	CHECK(Utf8ToAnsi("剑a") == "\xBD\xA3"
							   "a");
	// GBK has no emoji, and one such character empties the whole result, the a included.
	CHECK(Utf8ToAnsi("a😀").empty());
	// Text that is UTF-8 already comes back as it is.
	CHECK(AnsiToUtf8("剑") == "剑");
}
