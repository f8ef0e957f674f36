#pragma once
#include "control/Window.h"
#include "tests/support/GameTest.h"
#include <functional>

// Each window has one row, in a file XxxTour.cpp beside its feature's tests; ./test -R XxxTour walks that file's rows.
//   static const Tour kPets{
//       {"PetLayer", Opens<PetLayer>},
//       {"PetEvoPage", [](GameTest& game) { game.Tap(Opens<PetLayer>(game), kEvoTab); game.Settle(); return FindChild<PetEvoPage>(…); }},
//   };
// The tour (Tour.cpp) looks at the window, presses all its buttons, taps at random over a bad network, feeds it damaged replies,
// closes it, and sees that nothing is left. The window's own tests are left with its rules and its bytes.
//   SHOTS=folder   saves it, 960 and 1136 points wide
//   TOUR=PetLayer  only the rows with that in their names
//   ROUNDS=20      so many times as long, with further seeds
struct TourRow {
	enum Start {
		kVeteran, // GameTest::PlayVeteran
		kNewcomer, // Play
		kOwn // the row calls Play(prepare), or Start() for what comes before the game
	};

	const char* name;
	// Opens it as a player or the server would, and gives the window, or the page in it. The sample's server fills it:
	// game.Settle() waits for that, game.Play() is its hero. Called again whenever the window has closed.
	std::function<engine::Node*(GameTest& game)> open;
	Start start = kVeteran;
};

class Tour {
public:
	Tour(std::initializer_list<TourRow> rows, const char* file = __builtin_FILE());
	static std::vector<TourRow> Rows(); // those that the environment asks for
};

template <class Window> Window* Opens(GameTest& game) {
	OpenWindow<Window>();
	game.Settle();
	return FindWindow<Window>();
}
