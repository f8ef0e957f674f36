/*
 * Checks the small helpers that the rest of the shell builds on: numbers, dates and deadlines,
 * bytes as hexadecimal text, and the functions that make or restyle sprites and labels. The first
 * cases need no scene and replace the engine's clocks with their own, which they must put back.
 * The later ones build a small tree of nodes, call a helper on it and read the result from the
 * nodes' children, colours and positions.
 */
#include "data/Rules.h"
#include "data/Texts.h"
#include "engine/Label.h"
#include "engine/Menu.h"
#include "engine/Sprite.h"
#include "engine/platform/Clock.h"
#include "shell/Format.h"
#include "shell/helpers/Deadline.h"
#include "shell/helpers/ObjectHelper.h"
#include "shell/helpers/SystemHelper.h"
#include "tests/support/Stage.h"
#include "tests/support/TempFolder.h"
#include <cmath>

using engine::Color;
using engine::Label;
using engine::Point;
using engine::Sprite;

// The text colour that grey and white labels are changed to, and that a label reset to the
// defaults gets.
static const Color kText{116, 59, 21};

TEST_CASE_FIXTURE(GameTest, "helpers: numbers") {
	// The wall clock counts microseconds and GetCurTick milliseconds, with the fraction kept:
	// 1700000000123500 becomes 1700000000123.5.
	engine::setWallClock([] { return 1700000000123500; });
	CHECK(SystemHelper::GetCurTick() == 1700000000123.5);
	engine::setWallClock({});

	// The last number is the weekday, counted from Sunday as 0, so the Thursday of 1970-1-1 is 4.
	// 2147483648 is one second more than 32 signed bits hold and must simply go on. The lowest
	// 64-bit value falls back to 1970 and doesn't overflow.
	const struct {
		int64_t seconds;
		const char* text;
	} kDates[] = {{0, "1970-1-1 0:0:0, 4"}, {2147483647, "2038-1-19 3:14:7, 2"}, {2147483648, "2038-1-19 3:14:8, 2"}, {4000000000, "2096-10-2 7:6:40, 2"}, {INT64_MIN, "1970-1-1 0:0:0, 4"}};
	for (const auto& one : kDates) {
		const engine::CalendarTime at = engine::utcTime(one.seconds);
		CHECK(Format("%d-%d-%d %d:%d:%d, %d", at.year, at.month, at.day, at.hour, at.minute, at.second, at.weekday) == one.text);
	}
	// Truncate cuts towards zero, stops at the largest int and turns a value that is no number
	// into 0.
	for (const auto& [value, number] : {std::pair{-2.9, -2}, {1e300, INT32_MAX}, {std::nan(""), 0}}) CHECK(Truncate(value) == number);

	bool seen[3] = {};
	for (int i = 0; i < 200; ++i) {
		// The bounds may come in either order, and both can be drawn. With 200 draws from three
		// values it is practically impossible to miss one by chance.
		int value = SystemHelper::RandomRange(5, 3);
		REQUIRE((value >= 3 && value <= 5));
		seen[value - 3] = true;
		// This range has 2^32 values, more than an int can count, and the call must cope with it.
		CHECK(SystemHelper::RandomRange(INT32_MIN, INT32_MAX) >= INT32_MIN);
	}
	CHECK((seen[0] && seen[1] && seen[2]));
	CHECK(SystemHelper::RandomRange(7, 7) == 7);

	// Two decimal digits for each of the last two parts: 10203 is 1, 02 and 03.
	CHECK(SystemHelper::GetVersionStr(10203) == "1.2.3");
	CHECK(SystemHelper::GetVersionStr(5) == "0.0.5");
	const Point a{0, 0}, b{640, 0}, c{320, 480};
	// Corners and edges belong to the triangle. Of the points outside, {640, 480} lies within its
	// bounding box, so a test of the box alone wouldn't do.
	for (Point inside : {a, Point{320, 0}, Point{320, 479}, Point{333.3f, 217.7f}}) CHECK(SystemHelper::IsInTriangle(inside, a, b, c));
	for (Point outside : {Point{-1, 0}, Point{320, 481}, Point{640, 480}}) CHECK_FALSE(SystemHelper::IsInTriangle(outside, a, b, c));
}

TEST_CASE("helpers: a deadline keeps to its time, whatever the phone's clock is set to") {
	constexpr int64_t kSecond = 1000000, kYear = 365 * 86400 * kSecond;
	int64_t wall = 50 * kYear, steady = 3 * kSecond;
	// The clocks read the two local variables by reference, so changing a variable moves the time.
	engine::setWallClock([&] { return wall; }, [&] { return steady; });
	const Deadline end = Deadline::In(100);
	for (int64_t change : {kYear, -2 * kYear}) {
		// The wall clock jumps a year ahead, then two years back, while the steady clock stands
		// still. The 100 seconds must not change.
		wall += change;
		CHECK(end.SecondsLeft() == 100);
	}
	steady += 100 * kSecond;
	CHECK(end.IsOver());
	// A deadline that was never set counts as over.
	CHECK(Deadline().IsOver());
	// The faked clocks refer to local variables and must be gone before these go out of scope.
	engine::setWallClock({});
	CHECK(Deadline::In(1).SecondsLeft() == 1);
}

TEST_CASE_FIXTURE(GameTest, "helpers: bytes as hexadecimal text and back") {
	// The length is given because the last byte is zero and would otherwise end the text.
	const std::string bytes("\x0A\xFF\0", 3);
	CHECK(SystemHelper::GetHexString(bytes, 3, false) == "0aff00");
	// The spaced form puts three spaces after each byte, also after the last one.
	CHECK(SystemHelper::GetHexString(bytes, 2, true) == "0a   ff   ");
	// A length beyond the end is cut to the bytes there are.
	CHECK(SystemHelper::GetHexString(bytes, 99, false) == "0aff00");
	char out[3] = {1, 1, 1};
	// An odd number of digits is refused. So are four bytes for a buffer of three, and the buffer
	// is then left as it was.
	CHECK(SystemHelper::GetBufFromHexString("0AfF0", out, 3) == 0);
	CHECK(SystemHelper::GetBufFromHexString("0aff0000", out, 3) == 0);
	CHECK(out[0] == 1);
	// Upper and lower case both count, and a character that is no digit reads as 0: "x0" gives the
	// byte 00.
	CHECK(SystemHelper::GetBufFromHexString("0AfFx0", out, 3) == 3);
	CHECK(std::string(out, 3) == bytes);
}

TEST_CASE_FIXTURE(Stage, "helpers: a layout's texts and buttons get the game's looks") {
	auto* root = engine::Node::create();
	auto* sprite = Sprite::create("picture");
	root->addChild(sprite);
	// Sizes 18 and 22 grow by two, while 20 stays. Colours are matched by kind, not by exact
	// value: {250, 10, 10} still becomes the full red. The grey {119, 118, 118} is kept, while
	// {100, 100, 100} becomes the text colour.
	const struct {
		float size, newSize;
		Color color, newColor;
	} kCases[] = {
		{18, 20, {250, 10, 10}, {255, 0, 0}},
		{22, 24, {100, 100, 100}, kText},
		{20, 20, {119, 118, 118}, {119, 118, 118}},
		{20, 20, {0, 255, 0}, {10, 146, 0}},
		{20, 20, {0, 0, 255}, {0, 97, 171}},
		{20, 20, {255, 255, 0}, {220, 171, 0}},
		{20, 20, {255, 255, 255}, kText},
	};
	std::vector<Label*> labels;
	for (const auto& one : kCases) {
		labels.push_back(Label::create("x", "", one.size));
		labels.back()->setColor(one.color);
		sprite->addChild(labels.back());
	}
	// The labels sit below the sprite, so they are reached only if the whole tree is walked.
	SystemHelper::RecursiveSetLabel(root, "Game");
	for (size_t i = 0; i < labels.size(); ++i) {
		CHECK(labels[i]->font() == "Game");
		CHECK(labels[i]->fontSize() == kCases[i].newSize);
		CHECK(labels[i]->color() == kCases[i].newColor);
	}

	auto* item = engine::MenuItem::create("picture");
	root->addChild(item);
	SystemHelper::RecursiveSetMenuClickAnimate(root);
	CHECK(item->hasPressAnimation());
	SystemHelper::RecursiveSetColor(root, {1, 2, 3});
	CHECK(sprite->color() == Color{1, 2, 3});
	CHECK(labels[0]->color() == Color{1, 2, 3});
	// Colouring the tree leaves the menu item alone.
	CHECK(item->color() == Color{});
	SystemHelper::RecursiveSetFontName(nullptr, "Game");
}

TEST_CASE_FIXTURE(Stage, "helpers: a delayed call runs once, on the node's time") {
	struct Page : engine::Node {
		// Counts a call only if it brings the node it was asked for.
		void OnDelayed(Node* node) { calls += node == this; }
		int calls = 0;
	};
	auto page = engine::RefPtr<Page>::adopt(new Page);
	scene->addChild(page);
	// The call without delay runs in the first step and is not repeated. The one with a delay of 1
	// is still waiting after 32 and has run after 62.
	SystemHelper::DelayRunAction(page, 0, {page.get(), &Page::OnDelayed});
	SystemHelper::DelayRunAction(page, 1, {page.get(), &Page::OnDelayed});
	Step(2);
	CHECK(page->calls == 1);
	Step(30);
	CHECK(page->calls == 1);
	Step(30);
	CHECK(page->calls == 2);
}

TEST_CASE_FIXTURE(Stage, "helpers: sprites and labels are made, placed and added in one call") {
	// After the picture come the anchor, the position, the parent, the tag, the z order and
	// whether it is visible.
	Sprite* sprite = ObjectHelper::CreateSprite("picture", {0, 1}, {3, 4}, scene, 7, 2, false);
	CHECK(scene->childByTag(7) == sprite);
	CHECK((sprite->z() == 2 && !sprite->isVisible() && sprite->position() == Point{3, 4}));
	CHECK_FALSE(ObjectHelper::CreateSprite("", {}, {}, scene, 8, 0, true)->hasPicture());
	// If the picture can't be found nothing is made, so callers must expect null.
	CHECK(ObjectHelper::CreateSprite("missing", {}, {}, scene, 9, 0, true) == nullptr);

	ObjectHelper::addHSLMode(sprite, 0.1f, 0, 0);
	CHECK(sprite->shader() == nullptr); // without the shader's file nothing changes
	TempFolder package;
	package.write("Shaders/colorHSL.fsh", "void main() { gl_FragColor = vec4(1.0); }");
	engine::files::setPackage(package.path());
	ObjectHelper::addHSLMode(sprite, 0.1f, 0, 0);
	CHECK(sprite->shader() != nullptr);

	CHECK(SystemHelper::SpriteCreateRepeat("missing", 3, "", false) == nullptr);
	// The third argument names a picture to use when the first one is missing.
	CHECK(SystemHelper::SpriteCreateRepeat("missing", 3, "picture", false)->hasPicture());
	// Zero repeats still give a sprite, but one that shows nothing.
	CHECK_FALSE(SystemHelper::SpriteCreateRepeat("picture", 0, "", true)->hasPicture());

	Label* label = ObjectHelper::CreateLabelTTF({0, 0}, {1, 2}, "Font", 30, {9, 9, 9}, scene, 10, true, 5);
	CHECK(scene->childByTag(10) == label);
	label->setText("old");
	ObjectHelper::ResetUILabelTTF(label, "", {1, 1, 1}, 24);
	CHECK((label->text() == "old" && label->font() == GetGlobalFontName() && label->fontSize() == 24));
	ObjectHelper::DefaultUILabelTTF(label);
	CHECK((label->fontSize() == 20 && label->color() == kText));
	// A missing label is passed through as null, so callers needn't check it first.
	CHECK(ObjectHelper::ResetUILabelTTF(nullptr, "x", {}, 20) == nullptr);
}

TEST_CASE_FIXTURE(Stage, "helpers: numbers as pictures in a label") {
	Label* label = Label::create("Lv 12", "", 20);
	label->setAnchor({0, 0.5f});
	const auto digits = [&] { return label->childByTag(1); }; // cells of 10 x 40
	const auto icon = [&] { return label->childByTag<Sprite>(2); }; // 100 x 40

	// The second number replaces the first: one child remains, one cell wide for the 7. The
	// label's own text is blanked so that it doesn't show behind the digits.
	for (int number : {120, 7}) ObjectHelper::setImgNumInLabelTTF(label, number, -1);
	CHECK(label->text() == " ");
	CHECK(label->childCount() == 1);
	CHECK((digits()->size() == engine::Size{10, 40} && digits()->position() == Point{3, 23} && digits()->anchor() == label->anchor()));
	// A negative number takes the digits away and puts none in their place.
	ObjectHelper::setImgNumInLabelTTF(label, -1, -1);
	CHECK(label->childCount() == 0);

	// The offset {1, 2} moves the plain position {3, 23} to {4, 25}. Next to an icon 100 wide the
	// digits begin at 104, or at 89 for kind 1. The icon of kind 3 stands 6 lower. Without an icon
	// the digits move back to 4.
	const struct {
		int kind;
		bool showsIcon;
		Point icon, digits;
	} kCases[] = {
		{-1, true, {4, 25}, {104, 25}},
		{1, true, {4, 25}, {89, 25}}, // 15 closer
		{2, true, {4, 25}, {104, 25}},
		{3, true, {4, 19}, {104, 25}},
		{9, true, {}, {4, 25}}, // no such icon
		{1, false, {}, {4, 25}},
	};
	for (const auto& one : kCases) {
		CAPTURE(one.kind);
		ObjectHelper::setLvImgNumInLabelTTF(label, 5, one.showsIcon, -1, one.kind, {1, 2});
		CHECK((icon() ? icon()->position() : Point{}) == one.icon);
		CHECK(digits()->position() == one.digits);
	}
	label->setAnchor({1, 0.5f});
	label->setArea({80, 30});
	ObjectHelper::setLvImgNumInLabelTTF(label, 125, false, 24, 1, {});
	// Three digits of 10 in an area 80 wide: 80 - 30 + 3 = 53.
	CHECK(digits()->position() == Point{53, 23}); // at the label's right end
}

TEST_CASE_FIXTURE(Stage, "helpers: shadows and outlines are copies of the text") {
	Label* label = ObjectHelper::CreateUILabelTTF("text", {119, 118, 118}, 20);
	label->setAnchor({0, 0.5f});
	const engine::Size size = label->size();
	ObjectHelper::textAddShadow(label, label->text(), 1.5f, 200, true);
	// The label's text becomes blanks but its size stays, so a layout that relies on the size
	// doesn't shift.
	CHECK((label->text() == "  " && label->size() == size));
	// The copies are nested: the dark one is the label's child and the light one is the child of
	// the dark one.
	auto* back = dynamic_cast<Label*>(label->childAt(0));
	auto* front = dynamic_cast<Label*>(back->childAt(0));
	CHECK((back->text() == "text" && back->color() == Color{0, 0, 0} && back->opacity() == 200));
	CHECK((front->text() == "text" && front->color() == Color{176, 176, 176}));
	// The dark copy moves 1.5 to the right and 1.5 down from the label's middle. The light copy
	// makes up for that shift, which is checked next.
	CHECK(back->position() == Point{1.5f, size.height / 2 - 1.5f});
	CHECK(front->toWindow(Point{}) == label->toWindow(Point{})); // in front stands what the label itself would show

	ObjectHelper::textAddShadow(label, "", 1, 200, true);
	CHECK(label->childCount() == 0);
	// The outline consists of four copies, placed behind the label by a negative z order.
	ObjectHelper::textAddStroke(label, {}, 1);
	CHECK(label->childCount() == 4);
	CHECK(label->childAt(0)->z() == -1);
	ObjectHelper::transToShadowColor(label);
	// Done twice on purpose: a colour that has already been changed must not be changed further.
	ObjectHelper::transToShadowColor(label);
	CHECK(label->color() == Color{176, 176, 176});
}
