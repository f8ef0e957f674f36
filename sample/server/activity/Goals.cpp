// The stage goals. Each chapter has the same two, and all are reached.
#include "net/Common.h"
#include "net/activity/ShenQi.h"
#include "sample/server/Server.h"
#include "shell/Format.h"
#include <set>

namespace sample {
namespace {

// Hands out the prizes of the stage goals, and lets one artifact won that way follow the hero. The
// two goal prizes and the artifact of a chapter all pass through Grant, which checks the claim,
// gives the prize and records it in Claims. Both goals open the artifact, and the artifact opens
// Follow. Lists and replies are made from the same record, so it is the one place that tells what
// has been taken.
const char* const kArtifacts[] = {"Jade bell", "Sun mirror", "Moon blade", "Star map"};
constexpr int kChapters = int(std::size(kArtifacts));
constexpr int kCoinPrize = 500, kItemPrize = 612, kItemCount = 2;
enum Prize {
	kArtifact,
	kFirstGoal,
	kSecondGoal
};

struct Claims {
	// Entries are added by Grant and not removed, so an artifact that follows the hero stays his.
	std::set<std::pair<int, int>> taken; // chapter from 1, and prize
	int following = 0; // the chapter of the artifact that goes with the hero; 0: none
	// An int and not a bool, since ListGoals prints it as a number: 1 when taken, 0 when not.
	int Has(int chapter, int prize) const { return int(taken.count({chapter, prize})); }
	int HasGoals(int chapter) const { return Has(chapter, kFirstGoal) && Has(chapter, kSecondGoal); }
};

void ListGoals(Hero& hero, qov_Stream&) {
	const Claims& claims = hero.State<Claims>();
	std::string text;
	for (int chapter = 1; chapter <= kChapters; ++chapter) {
		// The last number grows with the chapter: 200 for the first, 800 for the fourth.
		text += Format("-1|%d|%s|-21|%d|-22|10|-23|100|", chapter, kArtifacts[chapter - 1], 200 * chapter);
		text += Format("-4|%d|%d|", claims.HasGoals(chapter), claims.Has(chapter, kArtifact));
		text += Format("-2|Reach level 20|-11|%d|0|1|%d|", kCoinPrize, claims.Has(chapter, kFirstGoal));
		text += Format("-2|Tame a pet|-13|%d|%d|1|%d|-5|", kItemPrize, kItemCount, claims.Has(chapter, kSecondGoal));
	}
	hero.Send(Msg::kStageGoals, Body().Byte(GoalOp::kAll).UInt(claims.following).Text(text));
}

bool Grant(Hero& hero, int chapter, int prize) {
	Claims& claims = hero.State<Claims>();
	// The chapter is checked here for both kinds of claim, and a prize already taken is refused.
	if (chapter < 1 || chapter > kChapters || prize > kSecondGoal || claims.Has(chapter, prize)) return false;
	if (prize == kArtifact && !claims.HasGoals(chapter)) return false;
	// Comes before the record is made. If the items can't be given, nothing is recorded and the
	// goal can be claimed again.
	if (prize == kSecondGoal && !GiveItem(hero, kItemPrize, kItemCount)) return false;
	if (prize == kFirstGoal) Give(hero, kCoins, kCoinPrize);
	claims.taken.insert({chapter, prize});
	return true;
}

void Send(Hero& hero, int op, const Body& body) { hero.Send(Msg::kStageGoals, Body().Byte(op).Add(body)); }
Body Refusal() { return Body().Byte(Result::kFailed).Byte(1); } // the scripts know what the code means

void ClaimGoal(Hero& hero, qov_Stream& request) {
	const int chapter = request.ReadByte(), goal = request.ReadByte();
	// The artifact has its own request, so prize 0 is turned away here even when both goals are
	// taken.
	if (goal == kArtifact || !Grant(hero, chapter, goal)) return Send(hero, GoalOp::kTakeGoal, Refusal());
	Send(hero, GoalOp::kTakeGoal, Body().Byte(Result::kDone).Byte(chapter).Byte(goal));
	// True right after the second of the two claims, in whichever order they come. Grant refuses
	// repeats, so this is sent once for each chapter.
	if (hero.State<Claims>().HasGoals(chapter)) Send(hero, GoalOp::kChapterReached, Body().Byte(chapter));
}

void ClaimArtifact(Hero& hero, qov_Stream& request) {
	const int chapter = request.ReadByte();
	Send(hero, GoalOp::kTakeChapter, Grant(hero, chapter, kArtifact) ? Body().Byte(Result::kDone).Byte(chapter) : Refusal());
}

void TellFollowing(Hero& hero) { Send(hero, GoalOp::kFollowing, Body().Byte(hero.State<Claims>().following)); }

void Follow(Hero& hero, qov_Stream& request) {
	const int chapter = request.ReadByte();
	Claims& claims = hero.State<Claims>();
	// Chapter 0 sends the artifact away. Other numbers need a recorded artifact, which also rules
	// out chapters that don't exist.
	const bool may = chapter == 0 || claims.Has(chapter, kArtifact);
	if (may) claims.following = chapter;
	Send(hero, GoalOp::kFollow, Body().Byte(may ? Result::kDone : Result::kFailed).Byte(chapter));
}

// Tells a hero who enters which artifact he had, and sends nothing when there is none.
const On<Entered> kStillFollows{[](Hero& hero) {
	if (hero.State<Claims>().following > 0) TellFollowing(hero);
}};

const Answers kGoalAnswers{
	{Msg::kStageGoals, GoalOp::kAll, ListGoals},
	{Msg::kStageGoals, GoalOp::kTakeGoal, ClaimGoal},
	{Msg::kStageGoals, GoalOp::kTakeChapter, ClaimArtifact},
	{Msg::kStageGoals, GoalOp::kFollowing, [](Hero& hero, qov_Stream&) { TellFollowing(hero); }},
	{Msg::kStageGoals, GoalOp::kFollow, Follow},
};

}
}
