/*
 * Checks the pictures that the sample draws itself. One test asks for pictures by name, another
 * reads looks.txt and pictures.txt to see that each named look is defined, and the last draws
 * looks from a text of its own and examines single pixels.
 */
#include "engine/Sprite.h"
#include "engine/platform/Files.h"
#include "sample/pictures/Looks.h"
#include "tests/support/GameTest.h"
#include <doctest/doctest.h>
#include <set>
#include <sstream>

using namespace engine;

TEST_CASE_FIXTURE(GameTest, "a picture that the sample lacks looks as its name tells") {
	Start();
	const struct {
		const char* name;
		Size size; // 0: there is none
	} kCases[] = {
		{"cm_competeBtn.qelp", {140, 50}}, // by its own name, though "btn" fits too
		{"someNewWindow_BTN_nor.qelp", {126, 44}},
		{"whoKnows.qelp", {64, 64}},
		{"map/map_image/map999_0.qelj", {}},
	};
	for (const auto& one : kCases) {
		INFO(std::string(one.name));
		const Sprite* sprite = Sprite::create(one.name);
		// A picture that can be drawn must also count as an existing file, and one that can't must
		// not.
		CHECK(files::exists(one.name) == (sprite != nullptr));
		CHECK((sprite ? sprite->size() : Size{}) == one.size);
	}
	CHECK(findPicture("whoKnows.qelp") == findPicture("whoKnows.qelp")); // drawn once
}

// A misspelt look would leave its pictures empty.
TEST_CASE_FIXTURE(GameTest, "every look that a picture names exists") {
	std::string text, line, word;
	REQUIRE(files::readText("looks.txt", text));
	std::set<std::string> looks;
	for (std::istringstream lines(text); std::getline(lines, line);) {
		std::istringstream words(line);
		// The second read moves on from the keyword to the name, which insert refuses if it is
		// there already.
		if (words >> word && (word == "look" || word == "glyph") && words >> word) CHECK_MESSAGE(looks.insert(word).second, word, " stands there twice");
	}
	REQUIRE(files::readText("pictures.txt", text));
	for (std::istringstream lines(text); std::getline(lines, line);) {
		std::istringstream words(line);
		if (line.empty() || line[0] == '#' || !(words >> word)) continue;
		while (words >> word) {
			// Without a '=' find gives npos, and npos + 1 is 0, so a bare word has an empty trait.
			const std::string trait = word.substr(0, word.find('=') + 1);
			// Bare words that begin with a digit or $ aren't looks, and of the traits just these
			// three name any.
			if (trait.empty() ? std::isdigit(word[0]) || word[0] == '$' : trait != "glyph=" && trait != "frames=" && trait != "usual=") continue;
			std::istringstream names(word.substr(trait.size()));
			// Frames are parted by commas, the others by bars. What follows an @ is cut off:
			// wheel@90 is checked as wheel.
			for (std::string name; std::getline(names, name, trait == "frames=" ? ',' : '|');) CHECK_MESSAGE(looks.count(name.substr(0, name.find('@'))), line);
		}
	}
}

TEST_CASE("looks are drawn as they are written") {
	const Looks looks("color warm ff8000\n"
					  "look frame\n\tbox 0 0 warm\n\tbox 2 0 $tone>0000ff\n"
					  "look wheel\n\tdisc 50 80 10 warm\n"
					  "look endless\n\tbox 0 0 warm\n\tuse endless\n"
					  "look odd\n\tbox\n\tblob 1 2 warm\n\tpoly 3 warm\n\tdisc warm\n\ttext warm\n");
	const auto pixel = [](const Bitmap& picture, int x, int y) {
		// Rows follow each other from the top, four bytes to a pixel; unsigned, so that 255
		// doesn't read as -1.
		const auto* bytes = reinterpret_cast<const unsigned char*>(&picture.pixels[size_t(y * picture.width + x) * 4]);
		return std::vector<int>(bytes, bytes + 4);
	};
	const Bitmap frame = looks.Draw(20, 20, {{"look", "frame"}, {"tone", "00ff00"}});
	CHECK(pixel(frame, 0, 10) == std::vector<int>{255, 128, 0, 255});
	CHECK(pixel(frame, 10, 2)[1] > 240); // from the tone at the top
	CHECK(pixel(frame, 10, 17)[2] > 240);
	// Grey has as much red as blue, while the warm colour has 255 and 0.
	CHECK(pixel(looks.Draw(20, 20, {{"look", "frame"}, {"grey", "1"}}), 0, 10)[0] == pixel(looks.Draw(20, 20, {{"look", "frame"}, {"grey", "1"}}), 0, 10)[2]);

	// Two frames of 20 pixels side by side. Heights count from the bottom, so the disc at 50 80
	// lies around (10, 4). Turned by 90 degrees it lies at the right of the second frame, around
	// (20 + 16, 10), and leaves (30, 4) empty.
	const Bitmap wheel = looks.Draw(40, 20, {{"frames", "wheel,wheel@90"}}); // clockwise
	CHECK(pixel(wheel, 10, 4)[3] == 255);
	CHECK(pixel(wheel, 36, 10)[3] == 255);
	CHECK(pixel(wheel, 30, 4)[3] == 0);

	// A look that uses itself must still come to an end, with its box drawn.
	CHECK(pixel(looks.Draw(8, 8, {{"look", "endless"}}), 4, 4)[0] == 255);
	// Lines with missing or unknown parts and a look that isn't defined must still give a picture
	// of the size asked for.
	for (const char* name : {"odd", "unheard of"}) CHECK(looks.Draw(8, 8, {{"look", name}}).width == 8);
}
