/*
 * Holds small tools for chance, geometry, colours, delayed calls and hex, and functions that dress
 * whole node trees. The tree functions hand a visitor to ForEach or ForEachBelow, which goes down
 * from parent to children, and the visitor picks its nodes by dynamic_cast. Delayed calls become
 * actions of the node itself. The functions hold no state between calls, apart from the generator
 * behind lrand48.
 */
#include "shell/helpers/SystemHelper.h"
#include "engine/Action.h"
#include "engine/Label.h"
#include "engine/Menu.h"
#include "engine/NineSlice.h"
#include "engine/Sprite.h"
#include "engine/platform/Clock.h"
#include "engine/script/Handler.h"
#include <algorithm>
#include <cmath>
#include <cstdlib>

using engine::Color;
using engine::Node;
using engine::Point;

static const Color kBodyBrown{116, 59, 21}, kRed{255, 0, 0}, kGreen{10, 146, 0}, kYellow{220, 171, 0}, kBlue{0, 97, 171};
static const Color kPalette[] = {kBodyBrown, kRed, kGreen, kYellow, kBlue, {241, 130, 0}, {119, 118, 118}, {255, 76, 207}, {91, 0, 241}};

template <class Visit> static void ForEachBelow(Node* node, const Visit& visit) {
	if (!node) return;
	for (Node* child : node->children()) {
		visit(child);
		ForEachBelow(child, visit);
	}
}

// The node itself comes first, then all below it; ForEachBelow leaves the node out.
template <class Visit> static void ForEach(Node* node, const Visit& visit) {
	if (node) visit(node);
	ForEachBelow(node, visit);
}

// Layouts come with rough colours; the game shows its own.
static Color GameColor(Color color) {
	// The game's own colours must pass before the tests: its yellow has a green of 171, which
	// isNearYellowColor refuses, and would end as brown. This also lets a tree be dressed twice
	// with the same result.
	if (std::find(std::begin(kPalette), std::end(kPalette), color) != std::end(kPalette)) return color;
	if (SystemHelper::isNearRedColor(color)) return kRed;
	if (SystemHelper::isNearGreenColor(color)) return kGreen;
	if (SystemHelper::isNearBlueColor(color)) return kBlue;
	if (SystemHelper::isNearYellowColor(color)) return kYellow;
	return kBodyBrown;
}

static double Area(Point a, Point b, Point c) { return std::abs((double(b.x) - a.x) * (double(c.y) - a.y) - (double(c.x) - a.x) * (double(b.y) - a.y)) / 2; }

namespace SystemHelper {

double GetCurTick() { return double(engine::wallMicroseconds()) / 1000; }

int RandomRange(int a, int b) {
	// In 64 bits the width can't overflow. Both ends belong to the range and may come in either
	// order: 5 and 2 give 2, 3, 4 or 5.
	const int64_t low = std::min(a, b), high = std::max(a, b);
	return int(low + lrand48() % (high - low + 1));
}

bool FloatApproxEquals(float a, float b, float tolerance) { return std::abs(a - b) < tolerance; }
float calcDistance(Point a, Point b) { return a.distanceTo(b); }
// The three triangles between the point and the sides fill the whole one exactly when it lies
// inside or on an edge. For (0,0), (4,0), (0,4) the area is 8: (1,1) gives 2 + 2 + 4 = 8, but
// (4,4) gives 24.
bool IsInTriangle(Point p, Point a, Point b, Point c) { return std::abs(Area(a, b, c) - Area(p, a, b) - Area(p, a, c) - Area(p, b, c)) < 0.0001; }

static void RunAfter(Node* node, float delay, engine::Action* action) {
	// Without a positive delay the action goes to the node bare, with no sequence around it.
	if (node) node->runAction(delay > 0 ? engine::action::sequence({engine::action::delay(delay), action}) : action);
}

void DelayRunAction(Node* node, float delay, const engine::Callback<Node*>& callback) { RunAfter(node, delay, engine::action::call(callback)); }
void DelayRunScript(Node* node, float delay, const engine::ScriptHandler& handler) { RunAfter(node, delay, engine::action::call(std::function<void(Node*)>(handler))); }
void DelayRunScript(Node* node, float delay, Node*, const engine::ScriptHandler& handler) { DelayRunScript(node, delay, handler); }

void RecursiveSetColor(Node* node, Color color) {
	ForEach(node, [&](Node* one) {
		// Other kinds keep their colour, but what is below them is still visited.
		if (dynamic_cast<engine::NineSlice*>(one) || dynamic_cast<engine::Sprite*>(one) || dynamic_cast<engine::Label*>(one)) one->setColor(color);
	});
}

void RecursiveSetFontName(Node* node, const std::string& font) {
	ForEach(node, [&](Node* one) {
		if (auto* label = dynamic_cast<engine::Label*>(one)) label->setFont(font);
	});
}

void RecursiveSetLabel(Node* node, const std::string& font) {
	// The topmost node, if it is a label, takes only the font; size and colour change just for
	// labels below it.
	if (auto* label = dynamic_cast<engine::Label*>(node)) label->setFont(font);
	ForEachBelow(node, [&](Node* one) {
		auto* label = dynamic_cast<engine::Label*>(one);
		if (!label) return;
		label->setFont(font);
		// Only two sizes remain: 18 becomes 20, while 22 and 30 become 24.
		if (label->fontSize() != 20) label->setFontSize(label->fontSize() < 20 ? 20 : 24);
		label->setColor(GameColor(label->color()));
	});
}

void RecursiveSetMenuClickAnimate(Node* node) {
	ForEach(node, [](Node* one) {
		if (auto* item = dynamic_cast<engine::MenuItem*>(one)) item->setPressAnimation(1.2f, 1.0f, 0.2f);
	});
}

engine::Sprite* SpriteCreateRepeat(const std::string& picture, int tries, const std::string& fallback, bool makeEmpty) {
	// With no tries allowed the loop is skipped and the fallback comes at once.
	engine::Sprite* sprite = nullptr;
	while (!sprite && tries-- > 0) sprite = engine::Sprite::create(picture);
	if (!sprite && !fallback.empty()) sprite = engine::Sprite::create(fallback);
	return sprite || !makeEmpty ? sprite : engine::Sprite::create();
}

// Two decimal digits each for the last two parts: 10203 gives "1.2.3".
std::string GetVersionStr(int version) { return std::to_string(version / 10000) + '.' + std::to_string(version % 10000 / 100) + '.' + std::to_string(version % 100); }

std::string GetHexString(const std::string& bytes, int count, bool separate) {
	static const char kDigits[] = "0123456789abcdef";
	std::string hex;
	for (int i = 0; i < std::min(count, int(bytes.size())); ++i) {
		auto byte = static_cast<unsigned char>(bytes[size_t(i)]);
		hex.append({kDigits[byte >> 4], kDigits[byte & 15]});
		if (separate) hex += "   ";
	}
	return hex;
}

static int HexDigit(char c) {
	if (c >= '0' && c <= '9') return c - '0';
	// Sets the bit that tells small ASCII letters from capitals, so 'A' to 'F' count as well.
	c |= 0x20;
	return c >= 'a' && c <= 'f' ? c - 'a' + 10 : -1;
}

int GetBufFromHexString(const std::string& hex, char* out, int capacity) {
	int count = int(hex.size() / 2);
	// Decided before anything is written, so a refused text leaves the buffer as it was.
	if (hex.size() % 2 != 0 || count > capacity) return 0;
	for (size_t i = 0; i < size_t(count); ++i) {
		int high = HexDigit(hex[i * 2]), low = HexDigit(hex[i * 2 + 1]);
		// A pair with a foreign character becomes a zero byte and still counts; the answer doesn't
		// show it.
		out[i] = high < 0 || low < 0 ? 0 : char(high << 4 | low);
	}
	return count;
}

int GetBufFromHexString(const std::string& hex, std::string& out, int capacity) {
	std::string bytes(hex.size() / 2, '\0');
	const int count = GetBufFromHexString(hex, bytes.data(), capacity);
	// Decoding goes through a buffer of its own, so out keeps its old content when the answer is
	// 0.
	if (count > 0) out = std::move(bytes);
	return count;
}

bool isSameColor(Color a, Color b) { return a == b; }
bool isNearRedColor(Color color) { return color.r >= 220 && color.g <= 30 && color.b <= 30; }
bool isNearGreenColor(Color color) { return color.r <= 30 && color.g >= 220 && color.b <= 30; }
bool isNearBlueColor(Color color) { return color.r <= 30 && color.g <= 30 && color.b >= 220; }
bool isNearYellowColor(Color color) { return color.r >= 220 && color.g >= 220 && color.b <= 30; }

}
