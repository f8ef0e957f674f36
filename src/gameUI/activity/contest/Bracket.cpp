/*
 * Reads one half of the tournament and works out how to draw it, without touching any widget.
 * ReadHalfBracket fills the entrants and the 15 matches from the message. LookOf then derives a
 * line for each slot, a button for each match and the entrants who are out. Both rely on
 * kFirstMatch, which places the rounds one behind the other in a single array.
 */
#include "gameUI/activity/contest/Bracket.h"
#include "data/Texts.h"
#include "net/Replies.h"

namespace {

constexpr int kRounds = 4;
// Round r has the matches from entry r up to, but not including, entry r + 1: round 1 has 8 to 11,
// whose slots are 16 to 23.
constexpr int kFirstMatch[kRounds + 1] = {0, 8, 12, 14, 15}; // of each round

HalfBracket::Match ReadMatch(qov_Stream& body) {
	HalfBracket::Match match;
	match.state = body.ReadByte();
	match.winnerId = int(body.ReadUInt());
	return match;
}

void ReadLooks(qov_Stream& body, Contender& player) {
	player.name = body.ReadString();
	player.profession = body.ReadByte();
	player.sex = body.ReadByte();
}

int PlayerIn(const HalfBracket& half, size_t slot) {
	// The first 16 slots hold the entrants, the later ones the winners of earlier matches: slot 18
	// holds the winner of match 2.
	return slot < half.entrants.size() ? half.entrants[slot].id : half.matches[slot - half.entrants.size()].winnerId;
}

}

Contender ReadContender(qov_Stream& body) {
	Contender player;
	player.id = int(body.ReadUInt());
	if (player.id > 0) ReadLooks(body, player);
	return player;
}

BetButtonLook LookOfBetState(int state) {
	switch (state) {
	case BetState::kView: return {"battle_chankanxinxi.qelp", true};
	case BetState::kOpen: return {"battle_xiazhu_green.qelp", true};
	case BetState::kPlaced: return {"battle_xiazhu_red.qelp", true};
	case BetState::kClosed: return {"battle_xiazhu_gray.qelp", false};
	default: return {nullptr, false};
	}
}

HalfBracket ReadHalfBracket(qov_Stream& body) {
	constexpr int kStillAMatch = 1;
	HalfBracket half;
	half.stage = body.ReadByte();
	ReadList(body, body.ReadByte(), [&](int index) {
		Contender entrant;
		entrant.id = int(body.ReadUInt());
		entrant.name = body.ReadString();
		// Entrants beyond the sixteenth are read but dropped, which keeps the body in step;
		// missing ones keep id 0.
		if (index < HalfBracket::kEntrants) half.entrants[size_t(index)] = entrant;
	});
	for (int round = 0; round < kRounds - 1; ++round)
		ReadList(body, body.ReadByte(), [&](int index) {
			const HalfBracket::Match match = ReadMatch(body);
			const int place = kFirstMatch[round] + index;
			// Matches beyond the round's share are read but dropped, so they can't overwrite the
			// next round.
			if (place < kFirstMatch[round + 1]) half.matches[size_t(place)] = match;
		});
	half.isOver = body.ReadByte() != kStillAMatch;
	if (half.isOver) {
		// Once it is over, the final comes as the winner's id and looks, without a state. The
		// state stays 0, for which LookOfBetState gives a disabled button.
		half.matches.back().winnerId = half.winner.id = int(body.ReadUInt());
		ReadLooks(body, half.winner);
	} else {
		half.matches.back() = ReadMatch(body);
		half.winner.id = half.matches.back().winnerId;
	}
	return half;
}

BracketLook LookOf(const HalfBracket& half) {
	BracketLook look;
	for (int round = 0; round < kRounds; ++round) {
		// Each match has two slots, so the last round, with match 14 alone, covers slots 28 and
		// 29.
		const int first = 2 * kFirstMatch[round], end = 2 * kFirstMatch[round + 1];
		for (int slot = first; slot < end; ++slot) {
			const int player = PlayerIn(half, size_t(slot));
			const int winner = half.matches[size_t(slot / 2)].winnerId;
			const char* tone = player > 0 && player == winner ? "blue_" : "gray_";
			// The winner of the whole half is red along the entire way, in place of the blue of a
			// single won match.
			if (half.winner.Is(player)) tone = "red_";
			// The first half of a round's slots is mirrored, as is the odd slot of each pair. In
			// round 0, slots 0 to 7 are flipped in x, and slot 1 is flipped in y as well.
			look.lines[size_t(slot)] = {Format("%s%d.qelp", tone, round + 1), slot < (first + end) / 2, slot % 2 == 1};
			// Nobody is out while the match is undecided, and its winner is not out either.
			if (winner <= 0 || winner == player) continue;
			for (size_t entrant = 0; entrant < half.entrants.size(); ++entrant)
				if (half.entrants[entrant].Is(player)) look.hasLost[entrant] = true;
		}
	}
	for (size_t match = 0; match < half.matches.size(); ++match) look.buttons[match] = LookOfBetState(half.matches[match].state);
	return look;
}
