#pragma once
#include "control/Window.h"
#include "tests/support/GameTest.h"
#include <functional>

// Each window has one row, in a file XxxTour.cpp beside its feature's tests; ./test -R XxxTour walks that file's rows.
//   static const Tour kPets{
//       {"PetLayer", Opens<PetLayer>},
//       {"PetEvoPage", [](GameTest& game) { game.Tap(Opens<PetLayer>(game), kEvoTab); game.Settle(); return FindChild<PetEvoPage>(…); }},
//   };
// The tour (Tour.cpp) looks at the window, opens it on layouts that lack one of their names, presses all its buttons, taps at random
// over a bad network while the map changes, feeds it damaged replies, and sees that nothing is left when it has closed. Its own
// tests are left with its rules and its bytes.
//   SHOTS=folder   saves it, 960 and 1136 points wide
//   TOUR=PetLayer  only the rows with that in their names
//   ROUNDS=20      walks them so many times, with further seeds
struct TourRow {
	using Act = void (*)(GameTest& game);
	static constexpr Act kVeteran = [](GameTest& game) { game.PlayVeteran(); };
	static constexpr Act kNewcomer = [](GameTest& game) { game.Play(); };
	static constexpr Act kAtLogin = [](GameTest& game) { game.Start(); };

	const char* name;
	// Opens it as a player or the server would, and gives the window, or the page in it, or what is always on the screen.
	// The sample's server fills it: game.Settle() waits for that, and game.Play() is its hero. What comes meanwhile is what the tour
	// damages later, so ask again for a list that came at the login. Called anew whenever the window has closed.
	std::function<engine::Node*(GameTest& game)> open;
	Act start = kVeteran; // or one of your own that begins with one of those: once for each game
	Act close = nullptr; // where removing it from its parent isn't how it goes
	bool isKept = false; // a manager keeps its nodes for the next time
	std::vector<int> changing = {}; // see Changes
	const char* stays = nullptr; // see Keeps

	// Pressed again, these buttons rightly ask for something else, or for nothing (UnansweredLap.cpp).
	//   TourRow{"ZhiZunLayer", Opens<ZhiZunLayer>}.Changes({101}, "it turns back to the other page")
	TourRow Changes(std::initializer_list<int> buttons, const char* /*reason*/) const {
		TourRow row = *this;
		row.changing = buttons;
		return row;
	}

	// While it is open, it shows what one that is opened anew would (FollowingLap.cpp), but for texts with that part. "" are all.
	//   TourRow{"CompeteRecord", Records}.Keeps("ago", "that was when it asked")
	TourRow Keeps(const char* part, const char* /*reason*/) const {
		TourRow row = *this;
		row.stays = part;
		return row;
	}
};

class Tour {
public:
	Tour(std::initializer_list<TourRow> rows, const char* file = __builtin_FILE());
	static std::vector<TourRow> Rows(); // those that the environment asks for
};

// ---- Further laps, each in a file of its own
void WalkUnanswered(const std::vector<TourRow>& rows);
void WalkFollowing(const std::vector<TourRow>& rows);
void WalkAsleep(const std::vector<TourRow>& rows);
void WalkEmptied(const std::vector<TourRow>& rows);
void WalkHasty(const std::vector<TourRow>& rows);

template <class Window> Window* Opens(GameTest& game) {
	OpenWindow<Window>();
	game.Settle();
	return FindWindow<Window>();
}

// For a dialog without a place of its own: Shows(NoteDialog0::create()).
template <class Dialog> Dialog* Shows(Dialog* dialog) {
	if (dialog) InGameLayer()->addChild(dialog, 100);
	return dialog;
}
