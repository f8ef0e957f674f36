// The dice board. Each hero has one of his own, with three of the crowd for company.
#include "net/activity/DiceBoard.h"
#include "net/Common.h"
#include "sample/server/World.h"
#include "sample/server/activity/Daily.h"
#include "shell/Format.h"
#include <algorithm>
#include <random>

namespace sample {

namespace {

// Plays a board game in which a roll and the walk that follows are two separate requests. Roll
// fixes a target square and starts a rest; Arrive moves the hero there, and either pays the goal's
// prize or makes an offer that depends on the square. Duel and Meet settle that offer, which
// TakeOffer uses up. All of it lives in the hero's Board state, and a play of the day is counted
// at the goal, not at the start.
constexpr int kGoal = 28, kRestSeconds = 12, kOthers = 3;
// EndRest charges seconds * 50 / 180 in whole ingots: 4 seconds give 200 / 180 = 1, but 3 give 150
// / 180 = 0.
constexpr int kLeastRest = 4; // a shorter one would cost less than an ingot to end

struct Board {
	// These differ between a roll and the arrival; equal values mean that no walk is due.
	int square = 0, target = 0;
	int others[kOthers] = {4, 11, 19};
	double restsUntil = 0;
	int offer = 0; // the DiceOp that waits for an answer
	// The fixed seed gives every new board the same sequence of rolls.
	std::mt19937 random{5};
};

void Send(Hero& hero, int op, const Body& body = {}) { hero.Send(Msg::kDiceBoard, Body().Byte(op).Add(body)); }
void Refuse(Hero& hero, int op, const char* why) { Send(hero, op, Body().Byte(Result::kFailed).Text(why)); }
void Report(Hero& hero, bool isGood, const std::string& text) { Send(hero, DiceOp::kReport, Body().Byte(isGood).Text(text)); }
int RestLeft(Hero& hero) { return hero.server->SecondsUntil(hero.State<Board>().restsUntil); }
Body Listed(const Hero& hero, int square) { return Body().UInt(hero.id).Byte(square).Byte(hero.sex).Byte(hero.profession).Byte(hero.level).Text(hero.name); }

void Open(Hero& hero, qov_Stream&) {
	if (PlaysLeft(hero, Daily::kDiceBoard) == 0) return Refuse(hero, DiceOp::kOpen, "You have played enough today.");
	Send(hero, DiceOp::kOpen, Body().Byte(Result::kDone));
}

// The hero comes first, then the crowd's first three, matched by index with Board::others. The
// crowd must have at least that many.
void ListPlayers(Hero& hero) {
	const Board& board = hero.State<Board>();
	Body body = Body().Byte(Result::kDone).Byte(1 + kOthers).Add(Listed(hero, board.square));
	for (size_t other = 0; other < kOthers; ++other) body.Add(Listed(*Crowd(*hero.server)[other], board.others[other]));
	Send(hero, DiceOp::kPlayers, body);
}

// Fires 8 seconds after a roll, when 4 of the 12 remain, and waives them. If the hero paid at
// second 3 and rolled again at once, 7 are left when the first timer fires; it does nothing, and
// the second roll's own timer ends that rest.
void EndLastMoments(Hero& hero) {
	if (const int left = RestLeft(hero); left <= 0 || left > kLeastRest) return; // it was paid for, and he may have rolled again
	hero.State<Board>().restsUntil = 0;
	Send(hero, DiceOp::kEndCooldown, Body().Byte(Result::kDone));
}

void Roll(Hero& hero, qov_Stream&) {
	Board& board = hero.State<Board>();
	if (RestLeft(hero) > 0) return Refuse(hero, DiceOp::kRoll, "Rest a little.");
	const int multiplier = board.random() % 4 == 0 ? 2 : 1;
	// Stops at the goal: from square 20, a doubled 5 would reach 30 and becomes 28. The square
	// itself stays as it is until Arrive.
	board.target = std::min(kGoal, board.square + multiplier * (1 + int(board.random() % 6)));
	board.restsUntil = hero.server->Seconds() + kRestSeconds;
	// The timer holds a reference, so the hero must still exist when it fires.
	hero.server->After(kRestSeconds - kLeastRest, [&hero] { EndLastMoments(hero); });
	Send(hero, DiceOp::kRoll, Body().Byte(Result::kDone).UInt(hero.id).Byte(board.target).Byte(multiplier).Word(kRestSeconds));

	// One of the three others moves two squares with each roll, and is reported by the same
	// operation with no rest.
	const size_t other = board.random() % kOthers;
	board.others[other] = std::min(kGoal, board.others[other] + 2);
	Send(hero, DiceOp::kRoll, Body().Byte(Result::kDone).UInt(Crowd(*hero.server)[other]->id).Byte(board.others[other]).Byte(1).Word(0));
}

void Arrive(Hero& hero, qov_Stream&) {
	constexpr int kAtGoal = 3;
	constexpr int kOffers[] = {0, DiceOp::kFingerGuess, DiceOp::kThief, DiceOp::kBox}; // in turn, square by square
	Board& board = hero.State<Board>();
	// Moves the hero and compares his old square with the target in one step. A repeated arrival
	// finds them equal and brings no second prize or offer.
	if (std::exchange(board.square, board.target) == board.target) return;
	if (board.square == kGoal) {
		// Clears the position, the rest, the offer and the others at once. Square and target are
		// both 0 again, so the next arrival needs a new roll.
		board = {};
		UsePlay(hero, Daily::kDiceBoard);
		Give(hero, kCoins, 10000);
		return Send(hero, DiceOp::kPlayUsed, Body().Byte(kAtGoal).Byte(0).Text("At the goal 10000 coins wait for you."));
	}
	ListPlayers(hero);
	Report(hero, true, Format("You have come to\nsquare %d.", board.square));
	// The remainder picks the offer: square 7 gives 3, the box, and multiples of 4 give none. An
	// offer left unanswered is overwritten here.
	board.offer = kOffers[board.square % 4];
	if (board.offer) Send(hero, board.offer, Body().Byte(board.offer == DiceOp::kFingerGuess ? int(DuelStep::kOffer) : int(EncounterStep::kOffer)).Byte(0));
}

// Clears the offer whether or not it matches, so one offer can't be answered twice.
bool TakeOffer(Hero& hero, int op) { return std::exchange(hero.State<Board>().offer, 0) == op; }

void Duel(Hero& hero, qov_Stream& request) {
	const int step = request.ReadByte();
	if (step == DuelStep::kDecline) return;
	// The offer is checked before the payment, so cheating without one takes no ingots. Without an
	// offer, or without the price, the duel counts as lost.
	const bool isWon = TakeOffer(hero, DiceOp::kFingerGuess) && (step == DuelStep::kCheat ? Pay(hero, kIngots, 10) : hero.State<Board>().random() % 2 == 0);
	if (isWon) Give(hero, kCoins, 1000);
	Send(hero, DiceOp::kFingerGuess, Body().Byte(DuelStep::kOutcome).Byte(Result::kDone).Byte(isWon).Text(isWon ? "You win 1000 coins." : ""));
	Report(hero, isWon, isWon ? "You have won a duel." : "You have lost a duel.");
}

template <int Op> void Meet(Hero& hero, qov_Stream& request) {
	// The offer is taken before the answer is read, so a refusal uses it up too.
	if (!TakeOffer(hero, Op) || request.ReadByte() != Consent::kAccept) return;
	Give(hero, kCoins, 500);
	Send(hero, Op, Body().Byte(EncounterStep::kOutcome).Byte(Result::kDone).Text(Op == DiceOp::kBox ? "It holds 500 coins." : "He runs, and drops 500 coins."));
}

void EndRest(Hero& hero, qov_Stream&) {
	// A full rest costs 12 * 50 / 180 = 3 ingots. The max keeps a negative remainder from making a
	// negative price.
	if (!Pay(hero, kIngots, std::max(0, RestLeft(hero)) * 50 / 180)) return Refuse(hero, DiceOp::kEndCooldown, "You have too few ingots.");
	hero.State<Board>().restsUntil = 0;
	Send(hero, DiceOp::kEndCooldown, Body().Byte(Result::kDone));
}

const Answers kBoard{
	{Msg::kDiceBoard, DiceOp::kOpen, Open},
	{Msg::kDiceBoard, DiceOp::kPlayers, [](Hero& hero, qov_Stream&) { ListPlayers(hero); }},
	{Msg::kDiceBoard, DiceOp::kRoll, Roll},
	{Msg::kDiceBoard, DiceOp::kArrived, Arrive},
	{Msg::kDiceBoard, DiceOp::kFingerGuess, Duel},
	{Msg::kDiceBoard, DiceOp::kBox, Meet<DiceOp::kBox>},
	{Msg::kDiceBoard, DiceOp::kThief, Meet<DiceOp::kThief>},
	{Msg::kDiceBoard, DiceOp::kEndCooldown, EndRest},
	{Msg::kDiceBoard, DiceOp::kCooldown, [](Hero& hero, qov_Stream&) { Send(hero, DiceOp::kCooldown, Body().UInt(RestLeft(hero))); }},
	{Msg::kDiceBoard, DiceOp::kCount, [](Hero& hero, qov_Stream&) { Send(hero, DiceOp::kCount, Body().Byte(PlaysLeft(hero, Daily::kDiceBoard))); }},
};

}

}
