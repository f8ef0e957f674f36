#pragma once
#include <array>
#include <string>

class qov_Stream;

// The tournament's bracket, apart from what draws it. A player's id of 0 or less is nobody's.

struct Contender {
	int id = 0;
	std::string name;
	int profession = 0, sex = 0;
	bool Is(int playerId) const { return id > 0 && id == playerId; }
};
Contender ReadContender(qov_Stream& body); // of nobody, only the id is sent

// What a match's button offers.
namespace BetState {
enum {
	kView = 1,
	kOpen = 2,
	kPlaced = 3,
	kClosed = 4
};
}
struct BetButtonLook {
	const char* picture; // null: the layout's
	bool isEnabled;
};
BetButtonLook LookOfBetState(int state);

// Sixteen players in four rounds. Slots 2n and 2n + 1 meet in match n, whose winner takes slot 16 + n.
struct HalfBracket {
	static constexpr int kEntrants = 16, kMatches = 15, kSlots = 2 * kMatches;
	struct Match {
		int winnerId = 0;
		int state = 0; // BetState
	};
	int stage = 0; // 0 to 5
	std::array<Contender, kEntrants> entrants;
	std::array<Match, kMatches> matches;
	bool isOver = false; // the winner stands in place of the last match
	Contender winner;
};
HalfBracket ReadHalfBracket(qov_Stream& body);

struct BracketLook {
	struct Line { // from a slot to its match
		std::string picture;
		bool flipX = false, flipY = false;
	};
	std::array<Line, HalfBracket::kSlots> lines;
	std::array<bool, HalfBracket::kEntrants> hasLost{};
	std::array<BetButtonLook, HalfBracket::kMatches> buttons{};
};
BracketLook LookOf(const HalfBracket& half);
