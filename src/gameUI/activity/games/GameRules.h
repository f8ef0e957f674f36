#pragma once
#include "engine/Types.h"
#include <array>
#include <vector>

// What the small games work out, apart from their windows.

namespace DiceBoard {
constexpr int kSquares = 34;
constexpr engine::Point kOrigin{58, 31}; // of the board's picture, in the design
inline bool IsSquare(int square) { return square >= 0 && square < kSquares; }
engine::Point PlaceOf(int square); // in the design
engine::Point FacingOn(int square); // towards the next one: -1, 0 or 1 each
std::vector<int> SquaresOfMove(int from, int to); // with both
int FaceOfMove(int from, int to, int multiplier); // 1 to 6
int PriceOfWaiting(int seconds); // the ingots that end it
}

// Five balls on five places; place 0 is the front. A turn moves each ball to the next place.
namespace DonationRing {
constexpr int kBalls = 5, kTokens = 4; // the last ball costs no token
inline int PlaceOf(int ball, int turns) { return (ball + turns) % kBalls; }
inline int FrontAfter(int turns) { return (kBalls - turns % kBalls) % kBalls; }
int FirstTurns(const std::array<int, kTokens>& tokens); // bring the best ball that can be paid to the front

struct Water {
	float height; // of what is seen of it
	float waveHeight, waveScale; // the flask is round
};
Water WaterOf(int spirit);
int NextVipStep(int vipLevel); // that brings more donations
}

namespace FingerGuess {
enum Hand {
	kPaper,
	kRock,
	kScissors
};
enum Outcome {
	kLost,
	kWon,
	kDrawn
};
Hand NpcHand(Hand own, int outcome); // the server tells only the outcome
}
