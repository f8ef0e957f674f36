// The quiz, rock-paper-scissors, donations, the calendar and the money tree.
#include "net/Common.h"
#include "net/activity/Activity.h"
#include "net/activity/MoneyTree.h"
#include "net/activity/Quiz.h"
#include "net/activity/SignIn.h"
#include "net/shop/Welfare.h"
#include "sample/server/activity/Daily.h"
#include <algorithm>
#include <iterator>

namespace sample {

namespace {

// ---- The quiz

constexpr struct {
	// The answers are one string, parted by bars.
	const char *text, *answers;
	// Counts from 1 in that order: 4 for the die's pips means "21".
	int right;
} kQuestions[] = {
	{"Which village does every road begin in?", "Willow village|Jade city|Old quarry|Snow pass", 1},
	{"What wraps the rock?", "Scissors|Water|Paper|Silk", 3},
	{"Where do the anglers meet?", "At the well|On the Lotus lake|In the quarry|At the gate", 2},
	{"How many pips has a die in all?", "12|18|20|21", 4},
	{"Who tells tales on the village square?", "Hunter Mu|Storyteller Gao|Mason Gu|Herbalist Yun", 2},
};
constexpr int kQuestionCount = int(std::size(kQuestions));

struct Quiz {
	// Also the index of the next question. It moves on with an answer, not with the asking, so
	// asking twice shows the same question.
	int answered = 0;
	bool isAsked = false;
};

void AskQuestion(Hero& hero, qov_Stream&) {
	Quiz& quiz = hero.State<Quiz>();
	Body body = Body().Byte(QuizOp::kBegin);
	// This also guards the index below. The fifth answer uses up the quiz's one play a day, so
	// kQuestions[5] isn't reached; a larger allowance in the hub's table would need answered to be
	// reset.
	if (PlaysLeft(hero, Daily::kQuiz) == 0) return hero.Send(Msg::kQuiz, body.Byte(Result::kFailed).Text("There are no more questions today."));
	quiz.isAsked = true;
	const auto& question = kQuestions[quiz.answered];
	// Sends the question's number from 1 and how many follow it: after one answer, 2 and 3.
	hero.Send(Msg::kQuiz, body.Byte(Result::kDone).Byte(quiz.answered + 1).Byte(kQuestionCount - quiz.answered - 1).Text(question.text).Text(question.answers));
}

void MarkAnswer(Hero& hero, qov_Stream& request) {
	constexpr int kPointsIfRight = 100, kPointsIfWrong = 20;
	Quiz& quiz = hero.State<Quiz>();
	// Takes the question back as it tests it, so an answer sent twice earns experience once.
	if (!std::exchange(quiz.isAsked, false)) return;
	// Must be read before answered is raised below, which would point at the next question.
	const int right = kQuestions[quiz.answered].right;
	const bool isRight = request.ReadByte() == right;
	if (++quiz.answered == kQuestionCount) UsePlay(hero, Daily::kQuiz);
	GiveExp(hero, isRight ? kPointsIfRight : kPointsIfWrong);
	Body body = Body().Byte(QuizOp::kAnswer).Byte(isRight);
	// A wrong answer is told the right one, and still earns 20 points.
	hero.Send(Msg::kQuiz, isRight ? body.UInt(kPointsIfRight) : body.Byte(right).UInt(kPointsIfWrong).Text(""));
}

// ---- Rock, paper, scissors: a draw, a win and a loss in turn

struct Duels {
	int rounds = 0;
};

void GuessFingers(Hero& hero, qov_Stream& request) {
	enum {
		kLost,
		kWon,
		kDrawn
	};
	constexpr int kForCoins = 1, kForExp = 2, kForPotential = 3, kCheating = 2, kCheatPrice = 10;
	// The answer table names no operation for this message, so the first byte is read here and
	// echoed in the reply.
	const int op = request.ReadByte(), stake = request.ReadByte();
	const bool cheats = request.ReadByte() == kCheating;
	Body body = Body().Byte(op);
	// Tested before the cheat's price is paid, so a hero with no plays left loses no ingots.
	if (PlaysLeft(hero, Daily::kFingerGuess) == 0) return hero.Send(Msg::kFingerGuess, body.Byte(Result::kFailed).Text("Enough for today."));
	if (cheats && !Pay(hero, kIngots, kCheatPrice)) return hero.Send(Msg::kFingerGuess, body.Byte(Result::kFailed).Text("You have too few ingots."));
	// The remainders 0, 1 and 2 give 2 (drawn), 1 (won) and 0 (lost). Cheating wins outright and
	// leaves the count of rounds alone, so the turn isn't used up.
	const int outcome = cheats ? kWon : kDrawn - hero.State<Duels>().rounds++ % 3;
	// A draw costs no play, so the hero can go again.
	if (outcome != kDrawn) UsePlay(hero, Daily::kFingerGuess);
	if (outcome == kWon && stake == kForCoins) Give(hero, kCoins, 1000);
	if (outcome == kWon && stake == kForExp) GiveExp(hero, 300);
	if (outcome == kWon && stake == kForPotential) Give(hero, kPotential, 100);
	hero.Send(Msg::kFingerGuess, body.Byte(Result::kDone).Byte(outcome).Text(outcome == kWon ? "The prize is yours." : ""));
}

// ---- Donations

constexpr struct {
	// Donate takes the position in this list, from 1, as the donation's number. Token 0 marks the
	// one that is paid in coins.
	int token, exp;
} kLevels[] = {{2357, 4000}, {2356, 2000}, {2355, 1000}, {2354, 500}, {0, 200}};

// Kept in the server's state and not in a hero's, so all donors fill the same flask.
struct Flask {
	int spirit = 420;
};

void ShowDonations(Hero& hero, qov_Stream&) {
	Body body;
	body.Word(ActivityOp::kLingQi).UInt(hero.server->State<Flask>().spirit).Byte(PlaysLeft(hero, Daily::kDonation));
	for (const auto& level : kLevels) body.Word(level.token).ULongInt(level.exp);
	hero.Send(Msg::kActivity, body);
}

void Donate(Hero& hero, qov_Stream& request) {
	constexpr int kCoinPrice = 500;
	// Brings a number outside the list to its nearest end: 0 becomes 1, and 9 becomes 5.
	const int number = std::clamp<int>(request.ReadByte(), 1, int(std::size(kLevels)));
	const auto& level = kLevels[number - 1];
	Body body = Body().Word(ActivityOp::kDonateLingQi).Byte(number);
	// The plays are tested first, so a hero who has none left gives up neither token nor coins.
	const bool isPaid = PlaysLeft(hero, Daily::kDonation) > 0 && (level.token ? TakeItem(hero, level.token) : Pay(hero, kCoins, kCoinPrice));
	if (!isPaid) return hero.Send(Msg::kActivity, body.Byte(Result::kFailed).Text("You lack what this donation takes."));
	UsePlay(hero, Daily::kDonation);
	GiveExp(hero, level.exp);
	// Better donations have lower numbers: number 1 adds 10 * 5 = 50 spirit, number 5 adds 10. The
	// reply carries the new total.
	hero.Send(Msg::kActivity, body.Byte(Result::kDone).UInt(hero.server->State<Flask>().spirit += 10 * (6 - number)).Text(""));
}

// ---- The calendar

constexpr int kDaysOfMonth = 30, kCoinsId = 60000, kBoundIngotsId = 60001;
constexpr struct {
	// Repeats every seven days. Ids from kCoinsId up are money and the lower ones are items, a
	// split that SignIn relies on.
	int id, count;
} kWeek[] = {{kCoinsId, 2000}, {2354, 2}, {611, 5}, {kBoundIngotsId, 20}, {2355, 1}, {612, 3}, {2356, 1}};

struct Calendar {
	int days = 0;
	bool isSignedToday = false;
};

void SignIn(Hero& hero, qov_Stream& request) {
	Calendar& calendar = hero.State<Calendar>();
	const int op = request.ReadByte();
	Body body = Body().Word(ActivityOp::kSignIn).Byte(op);
	if (op == SignInOp::kPage) {
		body.Byte(calendar.isSignedToday).Byte(calendar.days).Byte(kDaysOfMonth);
		// The bound ingots fall on days 4, 11, 18 and 25, which carry 1 to 4 in the fifth field;
		// the other days carry 0.
		for (int day = 0; day < kDaysOfMonth; ++day) body.Byte(day + 1).UInt(kWeek[day % 7].id).UInt(kWeek[day % 7].count).Byte(day % 7 == 3 ? 1 + day / 7 : 0).Byte(2);
		return hero.Send(Msg::kActivity, body);
	}
	if (op != SignInOp::kSign) return;
	// Tests and sets the flag in one step, so a second signing is refused before the day count
	// moves.
	if (std::exchange(calendar.isSignedToday, true)) return hero.Send(Msg::kActivity, body.Byte(Result::kFailed).Text("You have signed today."));
	// Chosen by the days signed so far, which are counted afterwards. With 8 signed, 8 % 7 = 1
	// gives two of item 2354, and the count becomes 9.
	const auto& award = kWeek[calendar.days++ % 7];
	if (award.id < kCoinsId)
		GiveItem(hero, award.id, award.count);
	else
		Give(hero, award.id == kCoinsId ? kCoins : kBoundIngots, award.count);
	hero.Send(Msg::kActivity, body.Byte(Result::kDone).Text("Signed. See you tomorrow!"));
}

// Starts a veteran part of the way through the calendar, in its second week of awards.
const On<BecameVeteran> kHasSigned{[](Hero& hero) { hero.State<Calendar>().days = 8; }};

// ---- The money tree

struct MoneyTree {
	double restsUntil = 0;
};

void ShakeTree(Hero& hero, qov_Stream& request) {
	constexpr int kPrice = 10, kYield = 5000, kRestSeconds = 10;
	const int op = request.ReadByte();
	Body body = Body().Byte(WelfareEvent::kMoneyTree).Byte(op);
	const bool shakes = op == MoneyTreeOp::kShake;
	// The order matters: a request that just looks stops at the first test, a shake uses a free
	// play if there is one, and ingots are asked for when none is left.
	if (shakes && !UsePlay(hero, Daily::kMoneyTree) && !Pay(hero, kIngots, kPrice)) return hero.Send(Msg::kWelfare, body.Byte(Result::kFailed).Text("You have too few ingots."));
	body.Byte(Result::kDone);
	double& restsUntil = hero.State<MoneyTree>().restsUntil;
	if (shakes) {
		Give(hero, kCoins, kYield);
		restsUntil = hero.server->Seconds() + kRestSeconds;
	} else {
		body.Byte(0);
	}
	// Both kinds of request end with these fields. They are read after the shake, so the reply
	// shows the play already used and the new rest.
	hero.Send(Msg::kWelfare, body.Byte(PlaysLeft(hero, Daily::kMoneyTree)).UInt(hero.server->SecondsUntil(restsUntil)).UInt(kPrice).UInt(kYield));
}

// The operations of Msg::kActivity have two bytes.
const Answers kGames{
	{Msg::kQuiz, QuizOp::kBegin, AskQuestion},
	{Msg::kQuiz, QuizOp::kAnswer, MarkAnswer},
	{Msg::kFingerGuess, GuessFingers},
	{Msg::kActivity, ActivityOp::kLingQi, 0, ShowDonations},
	{Msg::kActivity, ActivityOp::kDonateLingQi, 0, Donate},
	{Msg::kActivity, ActivityOp::kSignIn, 0, SignIn},
	{Msg::kWelfare, WelfareEvent::kMoneyTree, ShakeTree},
};

}

}
