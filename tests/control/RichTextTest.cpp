/*
 * Lays out tagged text with fixed character widths and compares the result as one string, so that
 * each expected position can be worked out by hand. A helper runs the layout with a width of 200
 * unless told otherwise, and another turns the pieces into "kind text@x,y". The tests cover tags
 * and their broken forms, the records behind links and voice messages, text typed by players,
 * colours, and line breaks. Rects start at a negative y because lines grow downwards from 0.
 */
#include "control/text/RichText.h"
#include "control/text/PlainText.h"
#include <doctest/doctest.h>

namespace {

// Every character is as wide as the estimate takes it for: 10 for Latin, 20 for Chinese. Stickers 1 to 9 exist.
float Width(std::string_view text) {
	// Continuation bytes of UTF-8 (0x80 to 0xBF) match neither branch and add nothing, so a
	// character counts once, at its first byte. The three bytes E4 BD A0 make 20, and so does a
	// lone E4.
	float width = 0;
	for (unsigned char c : text)
		if (c < 0x80)
			width += 10;
		else if (c >= 0xC0)
			width += 20;
	return width;
}
const RichTextMeasure kMeasure{Width, [](int number) { return number < 10; }};

RichText LayOut(std::string_view text, float width = 200) {
	RichTextStyle style;
	style.width = width;
	return LayOutRichText(text, style, kMeasure);
}

// "kind text@x,y" for each piece
std::string Describe(const RichText& rich) {
	// Indexed by piece.kind, so the order here has to follow that enum.
	static const char* const kKinds[] = {"", "colored ", "link ", "emoticon ", "sticker ", "voice "};
	std::string all;
	for (const RichText::Piece& piece : rich.pieces) {
		if (!all.empty()) all += "; ";
		// Pictures and voice messages have no text and show their number instead. A link shows its
		// text, so its number has to be checked separately.
		all += kKinds[piece.kind] + (piece.text.empty() ? std::to_string(piece.number) : piece.text);
		all += "@" + std::to_string(int(piece.place.x)) + "," + std::to_string(int(piece.place.y));
	}
	return all;
}

}

TEST_CASE("rich text: tags become pieces, whatever closes them") {
	struct Case {
		const char* text;
		const char* pieces;
		engine::Rect rect;
	};
	// Text cut off by most unterminated tags takes the full width of 200, although "ab" needs only
	// 20. The [I5 and [E5 rows below keep the 20.
	const engine::Rect kStopped{0, -20, 200, 20};
	// Text is placed by its top left corner, pictures by their centre. In "a[F2]b" the sticker
	// spans x 10 to 88, so its centre is 49; the line is 78 high and the 20 high letters stand at
	// its bottom, at -58. The emoticon is 32 wide: 10 + 16 = 26, and b follows at 42. Unknown tags
	// and stickers draw nothing but still split the text around them.
	const Case cases[] = {
		{"", "", {0, -20, 20, 20}},
		{"hello", "hello@0,0", {0, -20, 50, 20}},
		{"\xE4\xBD\xA0\xE5\xA5\xBD!", "\xE4\xBD\xA0\xE5\xA5\xBD!@0,0", {0, -20, 50, 20}},
		{"a[c3]+5[/c3]b", "a@0,0; colored +5@10,0; b@30,0", {0, -20, 40, 20}},
		{"a[c3]+5[c]b", "a@0,0; colored +5@10,0; b@30,0", {0, -20, 40, 20}},
		{"[N7]Li[/N]:[I4]sword[I]", "link Li@0,0; :@20,0; link sword@30,0", {0, -20, 80, 20}},
		{"a[x99]b", "a@0,0; b@10,0", {0, -20, 20, 20}},
		{"a[]b", "a@0,0; b@10,0", {0, -20, 20, 20}},
		{"one\ntwo", "one@0,0; two@0,-20", {0, -40, 200, 40}},
		{"a[E4]b", "a@0,0; emoticon 4@26,-10; b@42,0", {0, -20, 52, 20}},
		{"a[F2]b", "a@0,-58; sticker 2@49,-39; b@88,-58", {0, -78, 98, 78}},
		{"a[F2][F3]b", "a@0,-58; sticker 2@49,-39; sticker 3@127,-39; b@166,-58", {0, -78, 176, 78}},
		{"a[F77]b", "a@0,0; b@10,0", {0, -20, 20, 20}},
		// What isn't terminated ends the text; what came before stays.
		{"ab[", "ab@0,0", kStopped},
		{"ab[c3", "ab@0,0", kStopped},
		{"ab[c3]cd[/c", "ab@0,0; colored cd@20,0", kStopped},
		{"ab[d1,2]cd[/d]", "ab@0,0", kStopped},
		{"ab[N5", "ab@0,0", kStopped},
		{"ab[I5", "ab@0,0", {0, -20, 20, 20}},
		{"ab[E5", "ab@0,0", {0, -20, 20, 20}},
		// Broken bytes and an emoji beyond the basic plane.
		{"a\xF0\x9F\x98\x80"
		 "b[c1]c[/c]",
			"a\xF0\x9F\x98\x80"
			"b@0,0; colored c@40,0",
			{0, -20, 50, 20}},
		{"a\xE4", "a\xE4@0,0", {0, -20, 30, 20}},
	};
	for (const Case& one : cases) {
		CAPTURE(one.text);
		const RichText rich = LayOut(one.text);
		CHECK(Describe(rich) == one.pieces);
		CHECK(rich.rect == one.rect);
	}
}

TEST_CASE("rich text: what can be touched is recorded") {
	const RichText rich = LayOut("[N17]Li[/N][I4]sword[/I][d3,20,-30]there[/d][V clip7,12][/V][V8][/V]", 900);
	REQUIRE(rich.records.size() == 5);
	const auto& r = rich.records;
	CHECK((r[0].specialType == AysLabelData::kName && r[0].id == 17));
	// An item takes its id from the name before it, 17, and keeps its own number in localPos. The
	// voice message below gets the same id.
	CHECK((r[1].specialType == AysLabelData::kItem && r[1].id == 17 && r[1].localPos == 4));
	CHECK((r[2].specialType == AysLabelData::kPoint && r[2].id == 3 && r[2].pos == engine::Point{20, -30}));
	CHECK((r[3].specialType == AysLabelData::kVoice && r[3].id == 17 && r[3].voiceid == " clip7" && r[3].time == 12));
	// Without a comma there is neither a clip nor a time.
	CHECK((r[4].voiceid.empty() && r[4].time == 0));
	CHECK(rich.nameId == 17);
	// For a link, the piece's number is the index of its record.
	for (int i = 0; i < 3; ++i) CHECK(rich.pieces[i].number == i);
	CHECK(rich.pieces[2].color == Style::kGreen);

	// A voice message stands above its text.
	CHECK(Describe(LayOut("[N1][/N][Vx,3][/V]\nhi")) == "voice 1@0,0; hi@0,-40");
}

TEST_CASE("rich text: what players type can't hide the rest, nor speak for others") {
	// The bracket a player typed stays text and opens no tag: "Gift?[" is six characters, so the
	// coloured part starts at 60.
	CHECK(Describe(LayOut(PlainText("Gift?[") + "[c1]wants to fight[/c]", 900)) == "Gift?[@0,0; colored wants to fight@60,0");
	// The typed closing tag doesn't end the colour, and the line break becomes a space. That makes
	// eight characters, hence the "!" at 80.
	CHECK(Describe(LayOut("[c1]" + PlainText("[/c]\n[N7") + "[/c]!", 900)) == "colored [/c] [N7@0,0; !@80,0");

	CHECK(PlainText("Gift?" + std::string(500, ' ')).size() == 30);

	// When the text opens with a name, that first name owns the item and the voice message, even
	// with a second name in between. When other words come first, as in the news below, each item
	// belongs to the name just before it.
	const RichText line = LayOut("[N9][/N][N77][/N][I3]x[I][V clip,2][/V]", 900);
	CHECK((line.records[1].id == 77 && line.records[2].id == 9 && line.records[3].id == 9));
	const RichText news = LayOut("Hear: [N9]Li[/N][I1]x[I], [N77]Bo[/N][I3]y[I]", 900);
	CHECK((news.records[1].id == 9 && news.records[3].id == 77));
}

TEST_CASE("rich text: colours") {
	const auto color = [](const char* text, int piece) { return LayOut(text).pieces.at(piece).color; };
	CHECK(color("a", 0) == Style::kText);
	CHECK(color("[c3]a[/c]", 0) == engine::Color{10, 146, 0});
	CHECK(color("[c35]a[/c]", 0) == engine::Color{234, 199, 141});
	// Colour 0 depends on what came before: white at first, the normal text colour once a colour
	// has been closed, as the next check shows.
	CHECK(color("[c0]a[/c]", 0) == Style::kWhite); // nothing has closed yet
	CHECK(color("[c1]a[/c][c0]b[/c]", 1) == Style::kText);
	CHECK(color("[c20]a[/c]", 0) == Style::kWhite);
	CHECK(color("[I1]a[/I]", 0) == engine::Color{255, 0, 255});
}

TEST_CASE("rich text: lines") {
	// The character that reaches the limit stays; the next one begins the new line.
	CHECK(Describe(LayOut("abcdefghijkl", 100)) == "abcdefghij@0,0; kl@0,-20");
	CHECK(Describe(LayOut("abcdefghij\nkl", 100)) == "abcdefghij@0,0; kl@0,-20"); // one break, not two
	// A link that wraps opens the same record with both halves.
	const RichText link = LayOut("[I9]abcdefghijkl[/I]m", 100);
	CHECK(Describe(link) == "link abcdefghij@0,0; link kl@0,-20; m@20,-20");
	CHECK(link.pieces[0].number == link.pieces[1].number);
	CHECK(link.rect == engine::Rect(0, -40, 100, 40));

	// Pictures that don't fit move on; one wider than the line stands alone.
	CHECK(Describe(LayOut("abcdefgh[E1]", 100)) == "abcdefgh@0,0; emoticon 1@16,-36");
	// The sticker needs 78 and only 60 are left after "abcd", so it starts a line at -20 and its
	// centre lies at -20 - 39 = -59. The e still fits behind it, 78 + 10 being below 100.
	CHECK(Describe(LayOut("abcd[F1]e", 100)) == "abcd@0,0; sticker 1@39,-59; e@78,-78");
	CHECK(Describe(LayOut("[F1][F2]", 50)) == "sticker 1@39,-39; sticker 2@39,-117");
	CHECK(Describe(LayOut("[E1]", 5)) == "emoticon 1@16,-10");

	RichTextStyle style;
	style.width = 100;
	style.indent = 30;
	style.lineGap = 5;
	// The indent holds for the first line only: 30 + 7 * 10 reaches 100. The next line starts at
	// 0, and lies 20 + 5 lower because of the gap.
	CHECK(Describe(LayOutRichText("abcdefghijkl", style, kMeasure)) == "abcdefg@30,0; hijkl@0,-25");
	style.lineLimit = 1;
	CHECK(Describe(LayOutRichText("abcdefghijkl", style, kMeasure)) == "abcdefg@30,0");
	// Back to the defaults, where the width sets no limit: the first line has 23 characters and
	// makes the rect 230 wide.
	style = {};
	const RichText unlimited = LayOutRichText("a long line without end\nb", style, kMeasure);
	CHECK(unlimited.pieces.size() == 2);
	CHECK(unlimited.rect == engine::Rect(0, -40, 230, 40));
	style.width = 100;
	// With a space given as the last argument, lines break after spaces. The space counts towards
	// the width: "some words " would need 110, so "words " moves down.
	CHECK(Describe(LayOutRichText("some words here", style, kMeasure, " ")) == "some @0,0; words @0,-20; here@0,-40");
}
