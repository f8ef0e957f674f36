// Everything that takes taps is tapped twice, as a nervous finger does. The second tap may ask for the same again; it never does
// anything else, and answers no question, whether the answer to the first has come by then or comes only afterwards.
#include "control/dialogs/QuestionToPlayer.h"
#include "control/lists/ObjScrollCell.h"
#include "control/widgets/LongPressButton.h"
#include "desktop/Finger.h"
#include "engine/Director.h"
#include "engine/Layer.h"
#include "engine/Menu.h"
#include "tests/support/Copy.h"
#include "tests/support/SampleLink.h"
#include "tests/support/Screen.h"
#include "tests/support/Sent.h"
#include "tests/support/Tour.h"
#include "tests/support/Watch.h"
#include "world/map/GameMap.h"
#include <algorithm>
#include <optional>

using namespace engine;

namespace {

constexpr float kBetween = 0.15f; // of a double tap
constexpr int kMostPlaces = 12, kMostAlike = 2; // in a window

// A second tap rightly asks for something else.
constexpr struct {
	std::string_view row;
	int tag;
} kSwitches[] = {
	{"HeroMedalPage", kNoTag}, {"HeroMedalPage", 102}, // ticks a medal, or takes the tick away
	{"DuanZaoLayer", 203}, // the next stones lie in another place
	{"ZhiZunLayer_recharge", 101}, // turns the page, and back
	{"QuickTeamPage", 101}, // turns the page
	{"SysSetLayer", 108}, {"SysSetLayer", 112}, {"SysSetLayer", 114}, // ticks
	{"BangPaiInfoPage", 107}, {"QuickTeamPage", 102}, {"ShituPage_apprentice", 101}, // likewise
	{"PetStatePage", 103}, // the pet goes out, or rests
	{"FootBagPage", 918}, // puts a footprint on, or off
	{"StageGoalLayer", 103}, // takes a reward, and the next
};

struct Place {
	std::string kind;
	Point at;
};

class HastyFinger {
public:
	HastyFinger(GameTest& game, const Place& place, FILE* told) : m_game(game), m_place(place), m_told(told) {
		m_game.m_network = [this](const qov_NetMsg& message) {
			if (m_isHeld && !IsOfTheWorld(IdOf(message))) m_held.push_back(message);
			return !m_isHeld || IsOfTheWorld(IdOf(message));
		};
	}

	void TapTwice() {
		const std::string first = Ask();
		if (!first.empty()) std::fputs(Copy([&](FILE* told) { HastyFinger(m_game, m_place, told).TapAroundLateAnswer(first); }).Listen().c_str(), m_told);
		Again(first, "after the answer");
	}

private:
	void TapAroundLateAnswer(const std::string& first) {
		m_isHeld = true;
		Again(first, "before the answer");
		m_isHeld = false;
		for (qov_NetMsg& message : m_held) NetMsgMgr::addRecvMsg(std::move(message));
		Again(first, "just after a late answer");
	}

	// What the tap itself asks for.
	std::string Ask() {
		Requests();
		m_game.TapAtOnce(m_place.at);
		return Requests();
	}

	static std::string Requests() {
		std::string all;
		while (const std::optional<qov_NetMsg> message = g_nextSent())
			if (!IsOfTheWorld(IdOf(*message))) {
				all += (all.empty() ? "" : "; ") + std::to_string(IdOf(*message)) + ':';
				for (const char byte : message->bytes.substr(4)) all += ' ' + std::to_string(uint8_t(byte));
			}
		return all;
	}

	void Again(const std::string& first, const char* when) {
		m_game.Step(kBetween);
		std::vector<WeakPtr<Node>> questions;
		ForEachNode(director().scene(), [&](Node* node) {
			if (dynamic_cast<QuestionToPlayer*>(node) && node->isShown()) questions.emplace_back(node);
		});
		const std::string second = Ask();
		const auto tell = [&](const std::string& what) { std::fprintf(m_told, "  %s at %d,%d, tapped again %s, %s\n", m_place.kind.c_str(), int(m_place.at.x), int(m_place.at.y), when, what.c_str()); };
		if (!second.empty() && second != first) tell("asks for <" + second + ">, at first for <" + first + '>');
		if (std::any_of(questions.begin(), questions.end(), [](const WeakPtr<Node>& question) { return !question || !question->isRunning(); })) tell("answers a question");
	}

	GameTest& m_game;
	const Place& m_place;
	FILE* const m_told;
	std::vector<qov_NetMsg> m_held;
	bool m_isHeld = false;
};

bool IsSwitch(const TourRow& row, int tag) {
	return std::count(row.changing.begin(), row.changing.end(), tag) || std::any_of(std::begin(kSwitches), std::end(kSwitches), [&](const auto& one) { return one.row == row.name && one.tag == tag; });
}

std::vector<Place> PlacesIn(Node* window, const TourRow& row) {
	std::vector<Place> places;
	const Rect screen({}, director().windowSize());
	ForEachNode(window, [&](Node* node) {
		const auto* button = dynamic_cast<MenuItem*>(node);
		const auto* cell = dynamic_cast<ObjScrollCell*>(node);
		if (!(button && button->isEnabled()) && !cell && !dynamic_cast<LongPressButton*>(node)) return;
		const Point at = cell ? cell->toWindow({cell->getSize().width / 2, -cell->getSize().height / 2}) : finger::middle(node);
		const std::string kind = Describe(node);
		const auto count = [&](const auto& isCounted) { return int(std::count_if(places.begin(), places.end(), isCounted)); };
		if (!node->isShown() || !screen.contains(at) || int(places.size()) == kMostPlaces || IsSwitch(row, node->tag())) return;
		if (count([&](const Place& place) { return place.at == at; }) == 0 && count([&](const Place& place) { return place.kind == kind; }) < kMostAlike) places.push_back({kind, at});
	});
	return places;
}

void TapEach(const TourRow& row, GameTest& game, FILE* told) {
	const Watch watch("the tour of " + std::string(row.name) + ", hasty", "");
	Node* window = row.open(game);
	game.Leap(0.6f); // what slides comes to rest
	game.Settle();
	touches().cancelAll(); // the taps that have opened it are long over
	if (!window || !window->isRunning() || !game.IsPlaying()) return;
	if (GameMap* map = FindWindow<GameMap>()) map->StopHeroMove();
	for (const Place& place : PlacesIn(window, row)) std::fputs(Copy([&](FILE* out) { HastyFinger(game, place, out).TapTwice(); }).Listen().c_str(), told);
}

}

void WalkHasty(const std::vector<TourRow>& rows) { WalkInCopies(rows, ":\n", TapEach); }
