#pragma once

// Runs the game on a time of its own: as fast as the machine can, but never far ahead of the server. So a busy machine plays
// the same game as an idle one, only later.
class Lockstep {
public:
	Lockstep(); // the wall clock goes with the game's time from now on

	bool Pass(float seconds); // only the last frame is drawn. False: the game has ended
	bool AwaitAnswers(); // time stands still until all that was sent has been answered. False: they don't come

private:
	bool Frame(float seconds);
};
