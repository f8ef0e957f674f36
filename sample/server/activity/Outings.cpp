// What takes the hero out into the world: the treasure map, the trials of cultivation, and the trial of courage.
#include "net/Common.h"
#include "net/activity/TreasureMap.h"
#include "net/battle/Trial.h"
#include "net/battle/XiuXian.h"
#include "sample/server/Battles.h"
#include "sample/server/World.h"
#include "sample/server/activity/Daily.h"
#include <algorithm>
#include <iterator>

namespace sample {

namespace {

// ---- The treasure

constexpr int kSiteScene = 1, kSiteX = 1340, kSiteY = 960;
// Digs in the nonzero mode, counted apart from the daily plays.
constexpr int kSpringDigs = 3;

// Holds one site at a time: it must be dug up before a search is charged again.
struct TreasureMap {
	bool hasSite = false;
	int mode = 0, springUsed = 0;
};

void TellTreasure(Hero& hero, int op) {
	const TreasureMap& map = hero.State<TreasureMap>();
	const int digs = PlaysPerDay(Daily::kTreasure);
	Body body = Body().Byte(op).Byte(Result::kDone).Byte(digs).Byte(digs - PlaysLeft(hero, Daily::kTreasure));
	// Scene 0 stands for no site. The coordinates are sent in either case.
	body.Word(map.hasSite ? kSiteScene : 0).Word(kSiteX).Word(kSiteY);
	hero.Send(Msg::kTreasureMap, body.Byte(AreEventsOn(hero)).Byte(map.mode).Byte(kSpringDigs).Byte(map.springUsed).Byte(0));
}

void Search(Hero& hero, qov_Stream& request) {
	TreasureMap& map = hero.State<TreasureMap>();
	map.mode = request.ReadByte();
	// A site not yet dug up is shown again at no cost. Otherwise a nonzero mode takes a spring dig
	// and mode 0 a daily play. The limit is tested before the increment, so a refused search
	// doesn't count, and the raised count is at least 1 and so reads as true.
	if (!map.hasSite && !(map.mode ? map.springUsed < kSpringDigs && ++map.springUsed : UsePlay(hero, Daily::kTreasure)))
		return hero.Send(Msg::kTreasureMap, Body().Byte(TreasureOp::kSearch).Byte(Result::kFailed).Text("The maps show nothing more today."));
	map.hasSite = true;
	TellTreasure(hero, TreasureOp::kSearch);
}

void Dig(Hero& hero, qov_Stream&) {
	// Clears the site before the award, so a repeated request to dig brings nothing.
	if (!std::exchange(hero.State<TreasureMap>().hasSite, false)) return;
	DigUpTreasure(hero);
	TellTreasure(hero, TreasureOp::kState);
}

// ---- The trials

constexpr const char* kChapters[] = {"Among the bamboo", "In the quarry"};
// Five to a chapter, in order, so the first five belong to the bamboo. A new chapter needs five
// more names here.
constexpr const char* kStages[] = {"Grey wolf", "White fox", "Pond turtle", "Old bear", "The hermit", "Quarry fox", "Stone turtle", "Cave bear", "Dust wolf", "The mason"};
constexpr int kStagesPerChapter = 5, kStageCount = int(std::size(kStages));

struct Trials {
	int cleared = 0;
};

// Cycles through models 1 to 4: stage 4 has model 4, stage 5 model 1, stage 10 model 2.
int ModelOf(int stage) { return 1 + (stage - 1) % 4; }

void ListChapters(Hero& hero, qov_Stream&) {
	const int cleared = hero.State<Trials>().cleared;
	Body body = Body().Byte(XiuXianOp::kChapters).Byte(Result::kDone).Word(int(std::size(kChapters)));
	for (int stage = 1; stage <= kStageCount; ++stage) {
		const int chapter = (stage - 1) / kStagesPerChapter;
		// True for stages 1 and 6, where a chapter's heading goes before its stages.
		if (stage % kStagesPerChapter == 1) body.Word(chapter + 1).Text(kChapters[chapter]).Word(kStagesPerChapter);
		// The third flag locks a stage: with 3 cleared, stage 4 is open and 5 to 10 are locked.
		body.Word(stage).Text(kStages[stage - 1]).Byte(stage <= cleared).Byte(stage <= cleared).Byte(stage > cleared + 1);
		// The last stage of a chapter, 5 or 10, shows a player's head, which takes other fields
		// than a monster's.
		if (stage % kStagesPerChapter == 0)
			body.Byte(XiuXianHead::kPlayer).Byte(1).Byte(0);
		else
			body.Byte(XiuXianHead::kMonster).Word(ModelOf(stage));
	}
	hero.Send(Msg::kXiuXian, body);
}

void FightStage(Hero& hero, qov_Stream& request) {
	const int stage = request.ReadWord();
	// The range is tested before the stage indexes the names. Cleared stages may be fought again,
	// and just one beyond them is open.
	if (stage < 1 || stage > kStageCount || stage > hero.State<Trials>().cleared + 1)
		return hero.Send(Msg::kXiuXian, Body().Byte(XiuXianOp::kFight).Word(stage).Byte(Result::kFailed).Text("Clear the stages before it first."));
	Battle battle{{Boss(ModelOf(stage), kStages[stage - 1], 20 + 4 * stage)}, kStages[stage - 1]};
	battle.exp = 500 * stage;
	// Captures the stage by value, so the handler doesn't depend on this call's variables.
	battle.onEnd = [stage](Hero& fighter, const Outcome& outcome) {
		if (!outcome.IsWon()) return;
		int& cleared = fighter.State<Trials>().cleared;
		// Winning an old stage again must not lower the progress: with 7 cleared, a win at stage 2
		// leaves 7.
		cleared = std::max(cleared, stage);
		fighter.Send(Msg::kXiuXian, Body().Byte(XiuXianOp::kStageResult).Word(stage).Byte(1).Byte(1).Byte(1).Word(stage + 1).Byte(0));
	};
	StartBattle(hero, battle);
}

void ShowRanking(Hero& hero, qov_Stream&) {
	const std::vector<Hero*> crowd = Crowd(*hero.server);
	Body body = Body().Byte(XiuXianOp::kRanking).Word(int(crowd.size()));
	int rank = 0;
	// The comma keeps both steps in the loop, so rank ends as the size of the crowd. The scores
	// fall from 10 by one a place.
	for (const Hero* other : crowd) body.UInt(rank + 1).Text(other->name).UInt(kStageCount - rank), ++rank;
	// The hero is placed right after the crowd, at 6 if it has five, or at 0 with no stage
	// cleared.
	hero.Send(Msg::kXiuXian, body.UInt(hero.State<Trials>().cleared > 0 ? rank + 1 : 0));
}

// ---- The trial of courage: one fight, and a few seconds to look around

constexpr int kTrialScene = 174, kSecondsAfterTrial = 15;

struct Courage {
	bool awaitsFight = false;
};

void BeginTrial(Hero& hero, qov_Stream&) {
	// UsePlay comes last, so a refusal for the scene or a fight costs no play.
	if (hero.scene == kTrialScene || IsFighting(hero) || !UsePlay(hero, Daily::kTrial))
		return hero.Send(Msg::kTrial, Body().Byte(TrialOp::kBegin).Byte(Result::kFailed).Text("No trial waits for you now."));
	// Set before the move, because kTrialBegins looks for it once the scene is shown.
	hero.State<Courage>().awaitsFight = true;
	MoveTo(hero, kTrialScene, 960, 640);
}

const On<SceneShown> kTrialBegins{[](Hero& hero) {
	// The scene is tested first, so that showing another one doesn't use up the flag. Clearing it
	// keeps a second showing from starting a second fight.
	if (hero.scene != kTrialScene || !std::exchange(hero.State<Courage>().awaitsFight, false)) return;
	Battle battle{{Boss(4, "Old bear", 30)}, "Trial of courage"};
	battle.exp = 800;
	// The outcome is ignored: the countdown follows a defeat as well as a win.
	battle.onEnd = [](Hero& fighter, const Outcome&) { fighter.Send(Msg::kTrial, Body().Byte(TrialOp::kCountdown).Word(kSecondsAfterTrial)); };
	StartBattle(hero, battle);
}};

// A veteran finds stage 4 open.
const On<BecameVeteran> kHasTried{[](Hero& hero) { hero.State<Trials>().cleared = 3; }};

const On<EventsStarted> kSpringComes{[](Hero& hero) { TellTreasure(hero, TreasureOp::kState); }};

const Answers kOutings{
	{Msg::kTreasureMap, TreasureOp::kState, [](Hero& hero, qov_Stream&) { TellTreasure(hero, TreasureOp::kState); }},
	{Msg::kTreasureMap, TreasureOp::kSearch, Search},
	{Msg::kTreasureMap, TreasureOp::kDig, Dig},
	{Msg::kXiuXian, XiuXianOp::kChapters, ListChapters},
	{Msg::kXiuXian, XiuXianOp::kFight, FightStage},
	{Msg::kXiuXian, XiuXianOp::kRanking, ShowRanking},
	{Msg::kTrial, TrialOp::kBegin, BeginTrial},
};

}

// Stands outside the unnamed namespace, so other files can call it. It doesn't touch the map's
// state; Dig does that. The tip repeats the amount of coins and must change with it.
void DigUpTreasure(Hero& hero) {
	Give(hero, kCoins, 3000);
	GiveItem(hero, 611);
	hero.Tip("You dig up 3000 coins and a spirit stone.");
}

}
