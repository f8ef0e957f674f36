// Marriage, with one of the crowd: Hong proposes and books, and the parade goes through the village.
#include "engine/platform/Clock.h"
#include "net/Common.h"
#include "net/activity/Activity.h"
#include "net/social/Marriage.h"
#include "sample/server/Npcs.h"
#include "sample/server/Server.h"
#include "sample/server/World.h"
#include <algorithm>

namespace sample {
namespace {

// Keeps a Marriage record in each hero's state and answers the requests that change it. Hong's
// menu only asks; Decide then sets or clears the spouse, Book needs a spouse, and Begin needs a
// booking and uses it up. The parade's Love and Candy share one rule for uses and waits, and both
// raise happiness. Spouse, guests and other couples are taken from the crowd by fixed places.
constexpr int kCard = 2929, kStone = 611;
// Together these cap the ring at 5 * 10 = 50 raises.
constexpr int kRaiseCoins = 200, kRaisesPerGrade = 10, kGrades = 5;
// kWait is in seconds and runs separately for love and candy.
constexpr int kVowCoins = 1000, kUses = 3, kWait = 20;
constexpr int kVillage = 1;
constexpr int kFirstLevel = 30; // of a spouse

// Decide replaces the record as a whole, so a new field is reset by marriage and divorce alike
// unless it is carried over there.
struct Marriage {
	// Null means unmarried. The hero pointed to belongs to the server, as do the applicants.
	const Hero* spouse = nullptr;
	bool showsTitle = false, isVowClaimed = false, hasAskedForCard = false;
	int raises = 0, happiness = 0;
	// Zero when nothing is booked, else 1 or 2. The buttons and MayBegin depend on it.
	int booked = 0; // the kind of wedding
	std::vector<Hero*> applicants{};
	int loves = kUses, candies = kUses;
	// Times on the server's clock; the zeros allow the first use at once.
	double nextLove = 0, nextCandy = 0;
};

Marriage& Of(Hero& hero) { return hero.State<Marriage>(); }
Body Reply(int op) { return Body().Byte(op); }
void Send(Hero& hero, const Body& body) { hero.Send(Msg::kMarriage, body); }
// Gives the same person for every call with the same hero, so the proposal, the vows and the trial
// agree without storing anything. The crowd must have at least six members.
const Hero& Match(Hero& hero) { return *Crowd(*hero.server)[hero.sex == 0 ? 5 : 2]; } // the two whom no other wedding has

// ---- The couple

void Tell(Hero& hero) {
	const Marriage& marriage = Of(hero);
	// Ten raises make a grade: 0 to 9 give grade 1, 10 gives 2. The cap matters at 50 raises,
	// which would otherwise give 6.
	const int grade = std::min(1 + marriage.raises / kRaisesPerGrade, kGrades);
	// The unmarried get an empty name and grade 0 here.
	Body body = Reply(MarriageOp::kInfo).Byte(marriage.spouse != nullptr).Text(marriage.spouse ? marriage.spouse->name : "").Byte(marriage.showsTitle).Byte(marriage.spouse ? grade : 0);
	// Each pair is the gain so far and the gain at the end of this grade. With 12 raises, grade 2,
	// the first is 600 of 1000, the second 96 of 160, the third 60 of 100.
	for (int gain : {50, 8, 5}) body.UInt(gain * marriage.raises).UInt(gain * grade * kRaisesPerGrade);
	Send(hero, body.UInt(1).UInt(kRaiseCoins).Word(grade).UInt(marriage.happiness));
}

void Raise(Hero& hero, qov_Stream& request) {
	// Cut to what the ring can still take: at 47 raises a request for 10 becomes 3.
	const int times = std::min<int>(request.ReadByte(), kGrades * kRaisesPerGrade - Of(hero).raises);
	if (times == 0) hero.Tip("Your ring has its last grade."); // the answer goes out all the same: the next purchase waits for it
	// The stones are counted before Pay takes the coins, so a lack of stones costs nothing. They
	// are removed only after the payment.
	if (!Of(hero).spouse || CountItems(hero, kStone) < times || !Pay(hero, kCoins, times * kRaiseCoins)) return hero.Tip("Each raise takes a spirit stone and coins.");
	TakeItem(hero, kStone, times);
	Of(hero).raises += times;
	Tell(hero);
}

// Changes nothing itself: it sends one of two questions, and the answer comes back to Decide as
// kProposal or kDivorce.
void Propose(Hero& hero) {
	if (IsTooYoung(hero, kFirstLevel)) return;
	if (Of(hero).spouse) return Send(hero, Reply(MarriageOp::kDivorce).Text("You are married.\nDo you want a divorce?"));
	Send(hero, Reply(MarriageOp::kProposal).Text(Match(hero).name + " asks for your hand.\nWill you marry?"));
}

// Shows or hides all three buttons by whether a wedding is booked. It has to be called after each
// change of booked.
void TellButtons(Hero& hero) {
	hero.Send(Msg::kActivity, Body().Word(ActivityOp::kWeddingCardButton).Byte(Of(hero).booked != 0));
	hero.Send(Msg::kActivity, Body().Word(ActivityOp::kWeddingButton).Byte(Of(hero).booked != 0).UInt(0));
	hero.Send(Msg::kActivity, Body().Word(ActivityOp::kWeddingApplicationsButton).Byte(Of(hero).booked != 0));
}

// One handler for both answers: true marries, false divorces. Anything but an acceptance leaves
// the record alone and sends nothing.
template <bool Marries> void Decide(Hero& hero, qov_Stream& request) {
	if (request.ReadByte() != Consent::kAccept) return;
	// The fields not named fall back to their defaults, so raises, happiness, booking and guests
	// are gone too.
	Of(hero) = {Marries ? &Match(hero) : nullptr};
	Tell(hero);
	TellButtons(hero); // what was booked is off
}

// The assignment inside the call both stores the choice and sends it back.
void ShowTitle(Hero& hero, qov_Stream& request) { Send(hero, Reply(MarriageOp::kShowName).Byte(Of(hero).showsTitle = request.ReadByte() == 1)); }

void ListTasks(Hero& hero, qov_Stream&) {
	static const char* const kTasks[][2] = {{"Two as one", "The ring makes both stronger."}, {"Our vows", "Keep them daily."}, {"In love", "For later days."}, {"At home", "For later days."}, {"The trial", "A dungeon for two."}};
	Body body = Reply(MarriageOp::kTasks).Byte(Result::kDone).Byte(hero.level).Byte(int(std::size(kTasks)));
	// Ids count from 1. The first and the fifth task carry 2 as their last byte, the others 1.
	for (int i = 0; i < int(std::size(kTasks)); ++i) body.Byte(i + 1).Text(kTasks[i][0]).Text(kTasks[i][1]).Byte(i == 0 || i == 4 ? 2 : 1);
	Send(hero, body);
}

void Vows(Hero& hero, qov_Stream& request) {
	// The op is tested first, so merely opening the page doesn't mark the vow as claimed. The
	// exchange then lets the coins through once.
	if (request.ReadByte() == VowOp::kClaimFirst && !std::exchange(Of(hero).isVowClaimed, true)) Give(hero, kCoins, kVowCoins);
	Body body = Reply(MarriageOp::kVows).Byte(Match(hero).level).UInt(StatsOf(Match(hero)).power);
	Send(hero, body.Byte(1).UInt(kVowCoins).Byte(Of(hero).isVowClaimed ? 2 : 1).Byte(0).UInt(2 * kVowCoins).Byte(0));
}

void DescribeTrial(Hero& hero, qov_Stream&) { Send(hero, Reply(MarriageOp::kTrial).UInt(Match(hero).id).Text("Only the two of you, as a team,\nand once a day.").Byte(3).UInt(kStone).UInt(2595).UInt(1903)); }
// Refuses everyone and changes nothing.
void EnterTrial(Hero& hero, qov_Stream&) { Send(hero, Reply(MarriageOp::kEnterTrial).Byte(Result::kFailed).Text("Your spouse won't leave the village.")); }

// ---- Booking, and the cards

void ListKinds(Hero& hero) {
	if (!Of(hero).spouse) return Say(hero, "Marry first. Ask me for a match!");
	// The 2 is the number of kinds that follow; their ids 1 and 2 are the range to which Book
	// clamps.
	Body body = Reply(MarriageOp::kWeddingKinds).Byte(Of(hero).spouse != nullptr).Byte(2);
	Send(hero, body.Word(1).UInt(1).UInt(1903).Text("A quiet wedding,\nwith six bearers.").Word(2).UInt(2).UInt(1073).Text("A fine wedding,\nwith eight bearers."));
}

// The hours that are still to come today, then those of tomorrow.
void ListTimes(Hero& hero, qov_Stream& request) {
	constexpr int kFirst = 10, kHours = 12, kFree = 1, kTaken = 2;
	// The next full hour, held within 10 and 22. At 8 o'clock it is 10, at 14 it is 15. From 21 on
	// it is 22, one past the last hour, which means that today has none left.
	const int next = std::clamp(engine::localTime(engine::wallSeconds()).hour + 1, kFirst, kFirst + kHours);
	Body body = Reply(MarriageOp::kWeddingTimes).Word(request.ReadWord()).Byte(kHours);
	for (int i = 0; i < kHours; ++i) {
		// Starts at next and wraps round: from 15 it runs 15 to 21, then 10 to 14. From 22 the
		// remainder is 0 and the list starts at 10.
		const int hour = kFirst + (next - kFirst + i) % kHours;
		// Takes 11, 14, 17 and 20.
		const bool isTaken = hour % 3 == 2;
		// An hour before next has passed today, so it is tomorrow's. With next at 22 that holds
		// for all twelve.
		const std::string text = (hour < next ? "Tomorrow " : "") + std::to_string(hour) + ":00" + (isTaken ? " (taken)" : "");
		body.Word(hour).Byte(isTaken ? kTaken : kFree).Text(text);
	}
	Send(hero, body);
}

void Book(Hero& hero, qov_Stream& request) {
	// Clamped, so that booked can't become 0, which would mean no booking.
	const int kind = std::clamp<int>(request.ReadWord(), 1, 2);
	const bool isBooked = Of(hero).spouse != nullptr;
	const std::vector<Hero*> crowd = Crowd(*hero.server);
	if (isBooked) Of(hero).booked = kind;
	// Each booking starts with these three again, whoever was answered before.
	Of(hero).applicants = {crowd[0], crowd[1], crowd[3]};
	// The second word of the request is only sent back, not kept.
	Send(hero, Reply(MarriageOp::kBook).Word(kind).Word(request.ReadWord()).Byte(isBooked).Text(isBooked ? "Your wedding is booked." : "Marry first."));
	TellButtons(hero);
}

void ListWeddings(Hero& hero, qov_Stream&) {
	const std::vector<Hero*> crowd = Crowd(*hero.server);
	// Only the first wedding's last byte follows hasAskedForCard; the second always has 2.
	Body body = Reply(MarriageOp::kWeddings).Byte(2).Word(1).Byte(0).Text(crowd[3]->name + " and " + crowd[4]->name).Byte(Of(hero).hasAskedForCard ? 2 : 1);
	Send(hero, body.Word(2).Byte(0).Text(crowd[0]->name + " and " + crowd[1]->name).Byte(2));
}

void Apply(Hero& hero, qov_Stream& request) {
	Of(hero).hasAskedForCard = true;
	Send(hero, Reply(MarriageOp::kApplyForCard).Word(request.ReadWord()).Byte(Result::kDone).Text("They are glad to have you."));
	const std::vector<Hero*> crowd = Crowd(*hero.server);
	// The card comes right after the answer, as a message of its own, and names the couple of the
	// first wedding in the list.
	Body card = Reply(MarriageOp::kCard);
	for (const Hero* one : {crowd[3], crowd[4]}) card.UInt(one->id).Text(one->name).Byte(one->profession);
	Send(hero, card.Text("When the plums blossom"));
}

void ListApplicants(Hero& hero, qov_Stream&) {
	Body body = Reply(MarriageOp::kApplications).Byte(int(Of(hero).applicants.size()));
	for (const Hero* one : Of(hero).applicants) body.UInt(one->id).Text(one->name).Word(one->level).Byte(one->profession).Byte(one->sex);
	Send(hero, body);
}

void AnswerApplicant(Hero& hero, qov_Stream& request) {
	const uint32_t id = request.ReadUInt();
	const int answer = request.ReadByte();
	std::vector<Hero*>& applicants = Of(hero).applicants;
	const auto guest = std::find(applicants.begin(), applicants.end(), FindHero(*hero.server, id));
	const bool isWaiting = guest != applicants.end(); // else a tap before this one has answered
	// The order decides when a card is spent. A guest no longer waiting and a refusal are done
	// without one; only accepting a waiting guest reaches TakeItem.
	const bool isDone = !isWaiting || answer != Consent::kAccept || TakeItem(hero, kCard);
	// Without a card the guest stays in the list and can be answered again.
	if (isWaiting && isDone) applicants.erase(guest);
	Send(hero, Reply(MarriageOp::kAnswerApplication).UInt(id).Byte(answer).Byte(isDone).Text(isDone ? "" : "You have no card."));
}

// ---- The parade. The hero rides alone, and only he sees it.

bool MayBegin(Hero& hero) { return Of(hero).booked != 0 && hero.scene == kVillage; }

// Only a question. Begin checks the same condition again, because the hero may have left the
// village before he answers.
void AskToBegin(Hero& hero, qov_Stream&) { Send(hero, Reply(MarriageOp::kAskToBegin).Byte(MayBegin(hero)).Text(MayBegin(hero) ? "Hong asks: shall the parade begin?\nIt takes ten minutes." : "The parade begins in the village.")); }

void Begin(Hero& hero, qov_Stream&) {
	if (!MayBegin(hero)) return Send(hero, Reply(MarriageOp::kBegin).Byte(Result::kFailed).Text("No wedding is booked here."));
	// Each parade starts with full uses of both.
	Of(hero).loves = Of(hero).candies = kUses;
	// Sends the kind of wedding and clears the booking in one step, so a second Begin is refused
	// and TellButtons below hides the buttons.
	Send(hero, Reply(MarriageOp::kParadeStart).Byte(std::exchange(Of(hero).booked, 0)).UInt(hero.id).UInt(0));
	Send(hero, Reply(MarriageOp::kFlowers));
	TellButtons(hero);
}

void TellUses(Hero& hero, qov_Stream&) {
	const Marriage& wedding = Of(hero);
	const auto wait = [&](double end) { return hero.server->SecondsUntil(end); };
	Send(hero, Reply(MarriageOp::kMenu).Byte(1).UInt(wait(wedding.nextCandy)).Word(wedding.candies).UInt(wait(wedding.nextLove)).Word(wedding.loves));
}

// Adds 4 and sends the new total, not the gain.
void Cheer(Hero& hero) { Send(hero, Reply(MarriageOp::kHappier).UInt(Of(hero).happiness += 4)); }

// Spends one use and starts the wait, or changes nothing and returns false. The references let
// Love and Candy share it with their own counters: a love at second 100 blocks the next until 120,
// but no candy.
bool UseOne(const Hero& hero, int& uses, double& next) {
	if (uses == 0 || hero.server->SecondsUntil(next) > 0) return false;
	--uses;
	next = hero.server->Seconds() + kWait;
	return true;
}

void Love(Hero& hero, qov_Stream&) {
	Marriage& wedding = Of(hero);
	// UseOne leaves nextLove alone when it refuses, so this is the wait that still runs.
	if (!UseOne(hero, wedding.loves, wedding.nextLove)) return Send(hero, Reply(MarriageOp::kLove).Byte(Result::kFailed).UInt(hero.server->SecondsUntil(wedding.nextLove)).Text("Not yet."));
	Send(hero, Reply(MarriageOp::kLove).Byte(Result::kDone).UInt(kWait));
	Send(hero, Reply(MarriageOp::kLoveFlag).UInt(hero.id));
	Cheer(hero);
}

void Candy(Hero& hero, qov_Stream&) {
	Marriage& wedding = Of(hero);
	if (!UseOne(hero, wedding.candies, wedding.nextCandy)) return Send(hero, Reply(MarriageOp::kCandy).Byte(Result::kFailed).Text("Not yet."));
	Send(hero, Reply(MarriageOp::kCandy).Byte(Result::kDone).Word(wedding.candies).UInt(kWait));
	Send(hero, Reply(MarriageOp::kFireworks));
	Cheer(hero);
}

// Ties the ops to their handlers. A request under kInfo is a purchase of raises, and Tell answers
// it under the same op.
const Answers kMarriages{
	{Msg::kMarriage, MarriageOp::kInfo, Raise},
	{Msg::kMarriage, MarriageOp::kVows, Vows},
	{Msg::kMarriage, MarriageOp::kProposal, Decide<true>},
	{Msg::kMarriage, MarriageOp::kDivorce, Decide<false>},
	{Msg::kMarriage, MarriageOp::kShowName, ShowTitle},
	{Msg::kMarriage, MarriageOp::kTasks, ListTasks},
	{Msg::kMarriage, MarriageOp::kTrial, DescribeTrial},
	{Msg::kMarriage, MarriageOp::kEnterTrial, EnterTrial},
	{Msg::kMarriage, MarriageOp::kWeddingTimes, ListTimes},
	{Msg::kMarriage, MarriageOp::kBook, Book},
	{Msg::kMarriage, MarriageOp::kWeddings, ListWeddings},
	{Msg::kMarriage, MarriageOp::kApplyForCard, Apply},
	{Msg::kMarriage, MarriageOp::kApplications, ListApplicants},
	{Msg::kMarriage, MarriageOp::kAnswerApplication, AnswerApplicant},
	{Msg::kMarriage, MarriageOp::kAskToBegin, AskToBegin},
	{Msg::kMarriage, MarriageOp::kBegin, Begin},
	{Msg::kMarriage, MarriageOp::kLove, Love},
	{Msg::kMarriage, MarriageOp::kCandy, Candy},
	{Msg::kMarriage, MarriageOp::kHappiness, [](Hero& hero, qov_Stream&) { Send(hero, Reply(MarriageOp::kHappiness).UInt(Of(hero).happiness)); }},
	{Msg::kMarriage, MarriageOp::kMenu, TellUses},
	{Msg::kMarriage, MarriageOp::kParadeEnd, [](Hero& hero, qov_Stream&) { Send(hero, Reply(MarriageOp::kParadeEnd).UInt(hero.id).UInt(0)); }},
};
// Brings a returning hero's client up to date; without a spouse or a booking there is nothing to
// send.
const On<Entered> kTold{[](Hero& hero) {
	if (Of(hero).spouse) Tell(hero);
	if (Of(hero).booked != 0) TellButtons(hero);
}};
const Npcs kHong{{132, 1, 1760, 790, 3, "Matchmaker Hong", "A red thread for everybody!", {{"About my marriage ...", Propose}, {"Book a wedding.", ListKinds}, {"Not today."}}}};

}
}
