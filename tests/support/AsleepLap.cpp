#include "engine/Director.h"
#include "engine/Label.h"
#include "engine/Layer.h"
#include "engine/Menu.h"
#include "engine/Sprite.h"
#include "engine/platform/Clock.h"
#include "shell/Format.h"
#include "tests/support/Copy.h"
#include "tests/support/SampleLink.h"
#include "tests/support/Screen.h"
#include "tests/support/Tour.h"
#include "tests/support/Watch.h"
#include "world/UrvaAnim.h"
#include "world/map/GameMap.h"
#include "world/map/MapObject.h"
#include <algorithm>
#include <set>
#include <sstream>

using namespace engine;

namespace {

using Sight = std::multiset<std::string>; // a line for each node

// A window that has been open for ten minutes looks the same whether the phone slept or not: two copies of this process live through
// them from the same moment on, and compare what they see in the end.
constexpr float kAway = 600, kAfterwards = 20; // seconds; then what had been on its way has come, and what had begun has ended

std::string PictureOf(const Sprite& sprite) {
	const Size part = sprite.textureRect().size(), whole = sprite.texture() ? sprite.texture()->size() : Size();
	return Format("%dx%d of %dx%d", int(part.width), int(part.height), int(whole.width), int(whole.height));
}

// Servers tell whole seconds: a clock's last digit is a matter of when they were asked.
std::string WithoutLastSecond(const std::string& text) {
	const size_t colon = text.rfind(':');
	return colon != std::string::npos && colon + 3 == text.size() ? text.substr(0, colon + 2) : text;
}

std::string LookOf(const Node* node) {
	if (const auto* label = dynamic_cast<const Label*>(node)) return '"' + WithoutLastSecond(label->text()) + '"';
	if (const auto* digits = dynamic_cast<const DigitLabel*>(node)) return '"' + digits->text() + '"';
	if (const auto* button = dynamic_cast<const MenuItem*>(node)) return button->isEnabled() ? "enabled" : "disabled";
	if (const auto* sprite = dynamic_cast<const Sprite*>(node)) return PictureOf(*sprite);
	return "shown";
}

// What moves by itself isn't looked at: animations, sprites that blink or wander, and all who walk on the map.
void LookAt(const Node* node, const std::string& parents, Sight& sight) {
	if (!node->isVisible() || dynamic_cast<const UrvaAnim*>(node)) return;
	if (dynamic_cast<const Sprite*>(node) && node->actionCount() > 0) return;
	const std::string place = parents + Describe(node) + " > ";
	const bool isMap = dynamic_cast<const GameMap*>(node);
	std::string look = LookOf(node);
	std::replace(look.begin(), look.end(), '\n', '|');
	if (!isMap) sight.insert(place + look);
	for (const Node* child : node->children())
		if (!isMap || dynamic_cast<const MapObject*>(child)) LookAt(child, place, sight);
}

// Others who come, go and walk aren't looked at, and would take half of the time.
bool IsOfOthers(int id) { return id == Msg::kPlayerList || id == Msg::kPlayerInOut || id == Msg::kPlayerInfo || id == Msg::kMove; }

Sight LiveOn(GameTest& game, bool sleeps) {
	game.m_network = [](const qov_NetMsg& message) { return !IsOfOthers(IdOf(message)); };
	const int64_t end = steadyMilliseconds() + int64_t(kAway + kAfterwards) * 1000;
	const auto left = [&] { return float(end - steadyMilliseconds()) / 1000; };
	if (sleeps) game.Sleep(kAway);
	while (left() > 0) {
		game.Leap(std::min(left(), left() > kAfterwards ? 60.f : 2.f));
		game.Settle();
	}
	Sight sight;
	LookAt(director().scene(), "", sight);
	return sight;
}

void Print(const Sight& sight, FILE* out) {
	for (const std::string& line : sight) std::fprintf(out, "%s\n", line.c_str());
}

Sight Lines(const std::string& text) {
	std::istringstream stream(text);
	Sight lines;
	for (std::string line; std::getline(stream, line);) lines.insert(line);
	return lines;
}

void PrintWhatOnly(const char* who, const Sight& one, const Sight& other, FILE* out) {
	Sight only;
	std::set_difference(one.begin(), one.end(), other.begin(), other.end(), std::inserter(only, only.end()));
	for (const std::string& line : only) std::fprintf(out, "  %s: %s\n", who, line.c_str());
}

// Each answer brings the next question: these stand still while nobody answers.
bool IsDialogue(const TourRow& row) {
	static const std::string_view kNames[] = {"BattleLayer", "DailyQuestionLayer"};
	return std::count(std::begin(kNames), std::end(kNames), row.name);
}

void Compare(const TourRow& row, GameTest& game, FILE* told) {
	if (IsDialogue(row)) return;
	const Watch watch("the tour of " + std::string(row.name) + ", asleep", "");
	row.open(game);
	game.Settle();
	Copy awake([&](FILE* out) { Print(LiveOn(game, false), out); });
	const Sight here = LiveOn(game, true), there = Lines(awake.Listen());
	PrintWhatOnly("awake", there, here, told);
	PrintWhatOnly("after a sleep", here, there, told);
}

}

void WalkAsleep(const std::vector<TourRow>& rows) { WalkInCopies(rows, " looks different after ten minutes:\n", Compare); }
