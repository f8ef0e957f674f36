/*
 * Checks text from its measure to its pixels. The first tests compare sizes of labels, line breaks
 * and the decoding of UTF-8, and need no picture. The later ones draw into a GL context of their
 * own and compare whole pictures, so that letters look the same however the atlas was filled,
 * emptied or lost with its context. The atlas outlives a single label, which is why one test
 * clears it before it begins.
 */
#include "engine/Label.h"
#include "engine/Utf8.h"
#include "engine/draw/Font.h"
#include "tests/support/GameTest.h"
#include "tests/support/GlContext.h"
#include "tests/support/Pixels.h"
#include <limits>

using engine::Align;
using engine::Label;
using engine::Size;

namespace {
constexpr float kLine = 24; // of a text of size 20
// A height of 0 lets the label grow with its lines; any other height is kept as given.
Size area(const std::string& text, Size within) {
	Label* label = Label::create(text);
	label->setArea(within);
	return label->size();
}
float width(const std::string& text) { return Label::measure(text, "", 20).width; }
}

TEST_CASE_FIXTURE(GameTest, "text: a label's size is right at once") {
	CHECK(Label::create()->size() == Size{0, 0});
	CHECK(Label::create(" ")->size() == Size{width(" "), kLine});
	CHECK(Label::create("  ")->size() == Size{2 * width(" "), kLine});
	CHECK(width(" ") > 0);
	CHECK(Label::create("中文")->size() == Size{40, kLine});
	// The line break at the end opens a third, empty line.
	CHECK(Label::create("中\n中文\n")->size() == Size{40, 3 * kLine});
	// A font name that isn't known still gives characters of full width, 2 * 24 = 48.
	CHECK(Label::create("中文", "no such font", 24)->size() == Size{48, 29});
	CHECK(width("\xF0\x9F\x98\x80") == 20); // an emoji has no picture in the font and takes a box's room
	CHECK(width("\xE2\x9C\x94\xEF\xB8\x8F") == width("\xE2\x9C\x94")); // a mark that only chooses a variant
	CHECK(width("a\r") == width("a"));
	// The two bytes that begin a longer character count one by one, so with \xFF they make three.
	CHECK(width("\xFF\xE4\xB8") == 3 * width("\xFF")); // broken bytes take the room of unknown characters

	Label* label = Label::create("a");
	label->setText("中文");
	label->setFontSize(30);
	CHECK(label->size().width == 60);
	// Two characters within 400 means that a size ends at 200 or less. A width that is not a
	// number would fail the comparison too.
	for (float size : {-5.f, 0.f, 1e9f, std::numeric_limits<float>::quiet_NaN()}) {
		label->setFontSize(size);
		CHECK(label->size().width <= 400);
	}
}

TEST_CASE_FIXTURE(GameTest, "text: lines break at words in Latin and anywhere in Chinese") {
	// Four Chinese characters of 20 need 80, so with 79 the last one moves down, and with 39 each
	// stands alone. Ten times w with room for four gives 4 + 4 + 2, three lines.
	const struct {
		const char* text;
		float room;
		int lines;
	} kCases[] = {
		{"中文中文", 80, 1},
		{"中文中文", 79, 2},
		{"中文中文", 40, 2},
		{"中文中文", 39, 4},
		{"中", 5, 1}, // nothing can be narrower than one character
		{"中文\n中文中", 40, 3},
		{"中文    ", 40, 1}, // spaces hang over the end
		{"ab中文", width("ab") + 20, 2},
		{"hello world", width("hello worl"), 2},
		{"hello     world", width("world"), 2},
		{"  hello world", width("  hello"), 2},
		{"wwwwwwwwww", width("wwww"), 3}, // a word longer than the line is cut
		{" wwwwwwwwww", width("wwwwwwwwww"), 2},
	};
	for (const auto& one : kCases) {
		CAPTURE(one.text);
		CAPTURE(one.room);
		CHECK(area(one.text, {one.room, 0}) == Size{one.room, float(one.lines) * kLine});
	}
	CHECK(area("", {100, 0}) == Size{0, 0});
	// Three lines would need 72, but the given height of 50 stays.
	CHECK(area("中文中文中文", {40, 50}) == Size{40, 50});
	CHECK(area("", {40, 50}) == Size{40, 50});
}

TEST_CASE("text: characters are counted, not bytes") {
	namespace utf8 = engine::utf8;
	CHECK(utf8::count("a中\xF0\x9F\x98\x80") == 3);
	CHECK(utf8::first("a中\xF0\x9F\x98\x80z", 3) == "a中\xF0\x9F\x98\x80");
	CHECK(utf8::first("a", 3) == "a");
	// A character cut short counts once for each of its bytes.
	CHECK(utf8::count("\xF0\x9F") == 2);
	size_t at = 0;
	// The four bytes carry 0, 0x1F, 0x18 and 0 in their low bits: 0x1F << 12 | 0x18 << 6 is
	// 0x1F600.
	CHECK(utf8::next("\xF0\x9F\x98\x80", at) == 0x1F600);
}

TEST_CASE_FIXTURE(GameTest, "text: a character that no font has is drawn as a box, on whole pixels") {
	GlContext gl(12, 10);
	Label* label = Label::create("\xF0\x9F\x98\x80", "", 8);
	label->setAnchor({0, 0});
	// Lies between pixels on purpose: the box must still have sharp edges one pixel wide.
	label->setPosition(1.3f, -0.4f);
	label->setColor({255, 0, 0});
	CHECK(pixels::letters(gl.draw(label)) == "............\n"
											 "............\n"
											 "..RRRRRR....\n"
											 "..R....R....\n"
											 "..R....R....\n"
											 "..R....R....\n"
											 "..R....R....\n"
											 "..RRRRRR....\n"
											 "............\n"
											 "............\n");
}

TEST_CASE_FIXTURE(GameTest, "text: a full atlas gets a neighbour and is started anew in time") {
	GlContext gl(960, 640);
	auto draw = [&](char32_t first, int count) {
		engine::Node* all = engine::Node::create();
		for (int i = 0; i < count; ++i) {
			char32_t c = first + char32_t(i);
			// Writes the character as three bytes of UTF-8, which holds from 0x800 to 0xFFFF:
			// 0x4E00 becomes E4 B8 80.
			const char text[] = {char(0xE0 | c >> 12), char(0x80 | (c >> 6 & 0x3F)), char(0x80 | (c & 0x3F)), 0};
			Label* label = Label::create(text, "", 200);
			// There are 15 places, five across and three up; character 16 and those after it lie
			// on top of earlier ones.
			label->setPosition(100.f + float(i % 5) * 190, 100.f + float(i / 5 % 3) * 200);
			all->addChild(label);
		}
		return gl.draw(all).pixels;
	};
	std::string before = draw(0x4E00, 15);
	CHECK(engine::renderer().drawCalls() == 1);
	// A picture with a single full byte in each pixel has exactly 960 * 640 of them and would
	// fail, so the letters must add theirs.
	CHECK(std::count(before.begin(), before.end(), '\xFF') > 960 * 640 + 10000);
	draw(0x4E00, 60);
	CHECK(engine::renderer().quads() == 60);
	draw(0x5000, 300); // more than the atlas may hold
	std::string after = draw(0x4E00, 15);
	CHECK(before == after);
	gl.lose();
	gl.create();
	after = draw(0x4E00, 15);
	CHECK(before == after);
}

// The GPU has a page row by row as letters fill it, and all of it again after the phone has slept.
TEST_CASE_FIXTURE(GameTest, "text: letters that came one after the other look like those that came at once") {
	// Letters left by earlier tests would be in the atlas already, and nothing would grow.
	engine::Font::clearAtlas();
	GlContext gl(360, 240);
	engine::Node* all = engine::Node::create();
	std::string grown;
	for (float size : {20, 44, 19, 70, 21, 43}) { // some fit into rows that are there
		Label* label = Label::create("\u9f98\u7075g", "", size);
		label->setAnchor({0, 0});
		// The label isn't a child yet, so the count is its own index: two columns, and a new row
		// after every second label.
		label->setPosition(float(all->children().size() % 2) * 180, float(all->children().size() / 2) * 80);
		label->setScale(size < 40 ? 2.3f : 1);
		all->addChild(label);
		// Drawn in every round, so that each new size meets a page that was already in use. The
		// last picture has all six labels.
		grown = gl.draw(all).pixels;
	}
	CHECK(std::count(grown.begin(), grown.end(), '\xFF') > 360 * 240 + 3000);
	gl.lose();
	gl.create();
	const std::string back = gl.draw(all).pixels;
	CHECK(grown == back);
	engine::Font::clearAtlas();
	// Now all six sizes enter an empty atlas in one drawing, and the picture must be the same to
	// the byte.
	const std::string anew = gl.draw(all).pixels;
	CHECK(grown == anew);
}
