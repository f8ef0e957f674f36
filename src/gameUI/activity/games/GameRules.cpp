/*
 * Works out numbers for three small games without touching a window: places and moves on the dice
 * board, turns and water of the donation ring, and the NPC's hand. The results depend on the
 * arguments and constants alone.
 */
#include "gameUI/activity/games/GameRules.h"
#include <algorithm>
#include <cmath>
#include <cstdint>

using engine::Point;

namespace DiceBoard {

// clang-format off
static constexpr Point kPlaces[kSquares] = {
	{76, 418}, {156, 358}, {213, 325}, {159, 292}, {106, 259}, {160, 223}, {108, 189}, {163, 156}, {217, 190}, {272, 225},
	{326, 257}, {381, 289}, {435, 327}, {373, 362}, {313, 395}, {256, 428}, {307, 459}, {366, 426}, {425, 392}, {485, 359},
	{544, 324}, {495, 290}, {553, 255}, {494, 224}, {558, 187}, {507, 152}, {451, 119}, {399, 150}, {324, 97}, {538, 176},
	{492, 146}, {446, 117}, {395, 147}, {335, 136}};
// clang-format on

static float Sign(float value) { return float((value > 0) - (value < 0)); }

Point PlaceOf(int square) { return kOrigin + kPlaces[std::clamp(square, 0, kSquares - 1)]; }

Point FacingOn(int square) {
	// The last square has no next one, so it takes the direction from the square before it.
	const int from = std::min(square, kSquares - 2);
	const Point way = PlaceOf(from + 1) - PlaceOf(from);
	return {Sign(way.x), Sign(way.y)};
}

std::vector<int> SquaresOfMove(int from, int to) {
	std::vector<int> squares{from};
	while (squares.back() != to) squares.push_back(squares.back() + (to > from ? 1 : -1));
	return squares;
}

// Divides rounding up: from 3 to 13 at a multiplier of 2 gives 1 + 9 / 2 = 5.
int FaceOfMove(int from, int to, int multiplier) { return 1 + std::clamp((to - from - 1) / std::max(multiplier, 1), 0, 5); }

int PriceOfWaiting(int seconds) { return int(int64_t(seconds) * 50 / 180); }

}

namespace DonationRing {

int FirstTurns(const std::array<int, kTokens>& tokens) {
	// With no tokens the search ends at 4, the free ball, which one turn brings to the front.
	const auto best = std::find_if(tokens.begin(), tokens.end(), [](int count) { return count != 0; });
	return (kBalls - int(best - tokens.begin())) % kBalls;
}

Water WaterOf(int spirit) {
	constexpr int kFull = 999;
	constexpr float kRadius = 85;
	const float shown = float(std::clamp(spirit, 0, kFull)), wave = shown * 0.17f;
	// waveScale is half the flask's width at that height over its radius: a spirit of 500 gives a
	// wave of 85 and a scale of 1.
	return {shown * 2 * kRadius / kFull, wave, std::sqrt(wave * (2 * kRadius - wave)) / kRadius};
}

int NextVipStep(int vipLevel) {
	for (int step : {2, 6, 10, 14})
		if (vipLevel < step) return step;
	return 15;
}

}

FingerGuess::Hand FingerGuess::NpcHand(Hand own, int outcome) {
	if (outcome == kWon) return Hand((own + 1) % 3);
	return outcome == kLost ? Hand((own + 2) % 3) : own;
}
