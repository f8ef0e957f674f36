// Examples of the daily bosses, the star awards, the bosses between servers and the stage goals. Claims bring nothing.
#include "net/Common.h"
#include "net/Escort.h"
#include "net/Rank.h"
#include "net/ShenQi.h"
#include "sample/server/Battles.h"
#include "sample/server/Records.h"

namespace sample {
namespace {

constexpr int kBosses = 6, kBeaten = 2, kStars = 6, kPrize = 612;
const char* const kNames[kBosses] = {"Grey wolf", "Marsh toad", "Fire fox", "Old bear", "Stone ape", "Sky serpent"};

void ListBosses(Hero& hero, qov_Stream&) {
	Body body = Body().Byte(DailyBossOp::kTask1).Byte(1).Byte(3).Byte(kStars).Zeros(7).Byte(kBosses);
	for (int i = 0; i < kBosses; ++i) body.Byte(i + 1).Byte(i < kBeaten ? 3 : 0).Byte(i % 4 + 1).Word(i + 1).UInt(500 * (i + 1)).Text("").Byte(1).Text("").Byte(i <= kBeaten).Text(kNames[i]);
	hero.Send(Msg::kDailyBoss, body.Byte(0));
}

void Fight(Hero& hero, qov_Stream& request) {
	const int boss = request.ReadByte();
	if (boss >= 1 && boss <= kBosses) StartBattle(hero, {{Boss(1, kNames[boss - 1], hero.level)}, "The daily boss"});
}

void ListStarAwards(Hero& hero, qov_Stream&) {
	Body body = Body().Byte(DailyBossOp::kAwards).Byte(kStars).Byte(5);
	for (int i = 0; i < 5; ++i) body.Byte(3 * (i + 1)).Word(50 * (i + 1)).Byte(i == 0).Byte(1).Add(i == 2 ? Body().Byte(2).Add(PetRecord(MakePet(1))) : Body().Byte(1).Word(kPrize).Byte(i + 1));
	hero.Send(Msg::kDailyBoss, body);
}

void ListContestAwards(Hero& hero, qov_Stream&) {
	Body body = Body().Byte(TournamentAwardOp::kList).Byte(kStars).Byte(4);
	for (int i = 1; i <= 4; ++i) body.Byte(5 * i).UInt(i % 2 ? kPrize : 60000).UInt(10 * i).UInt(100 * i).Byte(i <= 2 ? i : 0);
	hero.Send(Msg::kTournamentAwards, body);
}

template <int Message, int Op> void Grant(Hero& hero, qov_Stream& request) { hero.Send(Message, Body().Byte(Op).Byte(request.ReadByte()).Byte(Result::kDone).Text("")); }

void ListServerBosses(Hero& hero, qov_Stream&) {
	Body body = Body().Byte(ServerBossOp::kBosses);
	for (int i = 0; i < 3; ++i) body.UInt(i + 1).Text("").UInt(2 - i).Text(kNames[i]).UInt(60000).UInt(60006).UInt(kPrize).Add(i == 1 ? Body().Byte(1).Word(1002) : Body().Byte(0));
	hero.Send(Msg::kCrossServerBoss, body);
}

void ListGoals(Hero& hero, qov_Stream&) {
	std::string text;
	for (const char* artifact : {"Jade bell", "Sun mirror", "Moon blade", "Star map"})
		text += std::string("-1|1|") + artifact + "|-21|200|-22|10|-23|100|-4|0|0|-2|Reach level 20|-11|500|0|1|0|-2|Tame a pet|-13|612|2|1|0|-5|";
	hero.Send(Msg::kStageGoals, Body().Byte(GoalOp::kAll).UInt(1).Text(text));
}

template <int Op> void GrantGoal(Hero& hero, qov_Stream& request) {
	const int chapter = request.ReadByte(), goal = request.ReadByte();
	hero.Send(Msg::kStageGoals, Body().Byte(Op).Byte(Result::kDone).Byte(chapter).Byte(goal));
}

const Answers kBossAnswers{
	{Msg::kDailyBoss, DailyBossOp::kList, ListBosses},
	{Msg::kDailyBoss, DailyBossOp::kFight, Fight},
	{Msg::kDailyBoss, DailyBossOp::kAwards, ListStarAwards},
	{Msg::kDailyBoss, DailyBossOp::kTakeAward, Grant<Msg::kDailyBoss, DailyBossOp::kTakeAward>},
	{Msg::kTournamentAwards, TournamentAwardOp::kList, ListContestAwards},
	{Msg::kTournamentAwards, TournamentAwardOp::kTake, Grant<Msg::kTournamentAwards, TournamentAwardOp::kTake>},
	{Msg::kCrossServerBoss, ServerBossOp::kBosses, ListServerBosses},
	{Msg::kCrossServerBoss, ServerBossOp::kJoin, [](Hero& hero, qov_Stream&) { hero.Send(Msg::kCrossServerBoss, Body().Byte(ServerBossOp::kJoin).Byte(Result::kFailed).Text("The sample has one server only.")); }},
	{Msg::kStageGoals, GoalOp::kAll, ListGoals},
	{Msg::kStageGoals, GoalOp::kTakeGoal, GrantGoal<GoalOp::kTakeGoal>},
	{Msg::kStageGoals, GoalOp::kTakeChapter, GrantGoal<GoalOp::kTakeChapter>},
};

}
}
