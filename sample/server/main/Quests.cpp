// A short chain of quests: a talk with a story, a collect and a fight. It brings a pet and a weapon, each with its tutorial, and two levels.
#include "net/main/Quests.h"
#include "data/records/Task.h"
#include "net/main/NpcTalk.h"
#include "sample/server/Npcs.h"
#include "sample/server/hero/Gear.h"
#include <iterator>
#include <utility>

namespace sample {

namespace {

// Leads each hero through kChain one quest at a time, with the hero's Progress as the shared
// state. A talk reaches JoinTalk, which shows a quest page or starts a collecting; AnswerPage then
// accepts the quest or hands it in. In between, Collected and BattleWon events go through Count.
// After a change, the tracker and the marks over the NPCs are sent anew from Progress.
constexpr int kCourier = 119, kHunter = 201, kCutter = 219;
constexpr int kMainQuest = 1;
constexpr int kSpecialEntry = 900, kSkillsWindow = 18;
constexpr int kPetsPush = 100, kForgePush = 108; // each leads into its tutorial
constexpr int kAdviceMessage = 699; // the scripts' own (sample/lua/advice.lua)
constexpr int kGreyWolf = 1, kSnowFox = 2;
constexpr int kLevelPill = 834, kWhetstone = 851;

struct Task {
	TaskTrackData::Operation way; // kTalk: only find who takes it back; kWalk: collect at an NPC
	int target = 0; // that NPC, or a monster
	// 0 for a mere talk, which makes IsReached true from the moment the quest is accepted.
	int count = 0;
	const char* text = "";
	int x = 0, y = 0; // from where the hero looks for the monsters, in the taker's scene
};

struct Quest {
	int id;
	const char* name;
	int giver, taker;
	const char *request, *thanks;
	Task task;
	int exp, coins;
	std::vector<Line> story{}; // told before it is handed in
	// Called by HandIn after coins and experience; may be null.
	void (*surprise)(Hero& hero) = nullptr;
};

void Present(Hero& hero, int feature) { hero.Send(Msg::kGuide, Body().Word(feature)); }

// The pet and its pills are handed over before the push, so they are there when the tutorial
// opens.
void GiveFox(Hero& hero) {
	GivePet(hero, MakePet(kSnowFox, 10));
	GiveItem(hero, kLevelPill, 6);
	Present(hero, kPetsPush);
}

void GiveWeapon(Hero& hero) {
	GiveItem(hero, PlainWeapon(hero));
	GiveItem(hero, kWhetstone, 3);
	Present(hero, kForgePush);
}

void GiveSkillPoints(Hero& hero) { Give(hero, kPotential, 500); } // the tracker asks him to practise next

// The order is the order of play, and Progress::step is an index into it: step 0 is the quest with
// id 1. The givers and takers must also be listed in TellMarks.
const Quest kChain[] = {
	{1, "A damp letter", kCourier, kHunter, "This letter fell into the well.\nTake it to Hunter Mu on the bamboo path\nbefore it falls apart.",
		"The little fox has followed you here.\nKeep it: it has chosen.", {TaskTrackData::kTalk}, 9000, 300,
		{
			{Line::kNpc, 2, "Hunter Mu", "A letter, and for me?\nI can hardly read it: [c3]wolves[/c], it says."},
			{Line::kHero, 0, "", "It has been down the well.\nWhat about the wolves?"},
			{Line::kMonster, kSnowFox, "Snow fox", "(It hides behind your boots.)"},
			{Line::kNpc, 2, "Hunter Mu", "They drive the foxes from their dens.\nWe shall need arrows."},
		},
		GiveFox},
	{2, "Straight shafts", kHunter, kHunter, "Cutter Shu has the best bamboo.\nPick two straight shafts from her pile.", "These will fly well.\nTake this weapon, and have it whetted.",
		{TaskTrackData::kWalk, kCutter, 2, "Pick shafts"}, 20000, 500, {}, GiveWeapon},
	{3, "The grey pack", kHunter, kHunter, "Now for the wolves.\nThey lie in wait beyond the stream.", "The path is quiet again.\nYou have grown.",
		{TaskTrackData::kFight, kGreyWolf, 3, "Beat grey wolves", 1560, 680}, 145000, 2000, {}, GiveSkillPoints},
};

// The hero is either offered the quest at step or has accepted it, so OnOffer and Accepted are
// never both set. Past the end of the chain all three getters return null. The count in done
// belongs to the current quest and starts again at 0 with the next one.
struct Progress {
	size_t step = 0;
	bool isAccepted = false;
	int done = 0;
	bool isCollecting = false;

	const Quest* Current() const { return step < std::size(kChain) ? &kChain[step] : nullptr; }
	const Quest* OnOffer() const { return isAccepted ? nullptr : Current(); }
	const Quest* Accepted() const { return isAccepted ? Current() : nullptr; }
	bool IsReached() const { return Accepted() && done >= Current()->task.count; }
	// False once the count is reached, so further wolves or shafts don't raise done above it.
	bool Wants(TaskTrackData::Operation way, int target) const { return Accepted() && !IsReached() && Current()->task.way == way && Current()->task.target == target; }
};

// ---- What the tracker shows

struct Target {
	std::string text;
	TaskTrackData::Operation way;
	int value, scene, x, y;
};

// The spot lies 64 to the left of the NPC, so that the hero stops beside it: Cutter Shu's x of
// 1130 becomes 1066. FindNpc's result is used unchecked, so the id must belong to an existing NPC.
Target Beside(int npcId, TaskTrackData::Operation way = TaskTrackData::kTalk) {
	constexpr int kStep = 64;
	const Npc& npc = *FindNpc(npcId);
	return {std::string("Talk to [c3]") + npc.name + "[/c]", way, npcId, npc.scene, npc.x - kStep, npc.y};
}

// Picks where the hero has to go next: to the giver before accepting, to the taker when all is
// done, and to the task in between. Current must not be null, so callers check for a quest first.
Target TargetOf(const Progress& progress) {
	const Quest& quest = *progress.Current();
	if (!progress.isAccepted) return Beside(quest.giver);
	if (progress.IsReached()) return Beside(quest.taker);
	const Task& task = quest.task;
	// Monsters have no NPC to stand beside, so the place comes from the task and the scene from
	// the quest's taker.
	Target target = task.way == TaskTrackData::kFight ? Target{"", task.way, task.target, FindNpc(quest.taker)->scene, task.x, task.y} : Beside(task.target, task.way);
	// The task's own text replaces "Talk to", as in "Pick shafts (1/2)".
	target.text = task.text + (" (" + std::to_string(progress.done) + "/" + std::to_string(task.count) + ")");
	return target;
}

// Sends the accepted quest to the tracker and does nothing without one. With walks set the hero is
// to set off by himself, which Count asks for when the task is done.
void TellTrack(Hero& hero, bool walks = false) {
	const Progress& progress = hero.State<Progress>();
	const Quest* quest = progress.Accepted();
	if (!quest) return;
	const Target target = TargetOf(progress);
	Body body;
	// Name, goal and a flag for done share one text: "Straight shafts|Pick shafts (0/2)|0".
	body.Word(quest->id).Byte(walks).Byte(kMainQuest).Text(quest->name + ("|" + target.text) + (progress.IsReached() ? "|1" : "|0"));
	body.Word(target.scene).UInt(target.x).UInt(target.y).Byte(target.way).Byte(1).Word(target.value);
	hero.Send(Msg::kTaskInfo, body.UInt(quest->id)); // when it was taken
}

void ListAccepted(Hero& hero, qov_Stream&) {
	const Quest* quest = hero.State<Progress>().Accepted();
	hero.Send(Msg::kTaskList, quest ? Body().Byte(1).Word(quest->id).Text(quest->name) : Body().Byte(0));
}

void ListOffers(Hero& hero, qov_Stream&) {
	const Progress& progress = hero.State<Progress>();
	const Body start = Body().Byte(OpenTaskOp::kIds);
	hero.Send(Msg::kOpenTasks, Body().Add(start).Add(progress.OnOffer() ? Body().Byte(1).Word(progress.OnOffer()->id) : Body().Byte(0)));
	// Null here means that the chain is finished; just then the special entry is added, which
	// points to the skills window with "-1,18".
	if (progress.Current()) return;
	Body special;
	special.Byte(OpenTaskOp::kSpecial).Word(kSpecialEntry).Byte(kMainQuest).Text("The long road").Text("Practise your skills.");
	hero.Send(Msg::kOpenTasks, special.Text("-1," + std::to_string(kSkillsWindow)));
}

void TellOffer(Hero& hero, qov_Stream& request) {
	const Progress& progress = hero.State<Progress>();
	const Quest* quest = progress.OnOffer();
	// Answers only for the quest on offer now; a request for an accepted or past one is dropped.
	if (!quest || request.ReadWord() != quest->id) return;
	const Target target = TargetOf(progress);
	std::string way = std::to_string(target.scene);
	// Gives "scene,x,y,npc". The quest isn't accepted yet, so TargetOf has chosen its giver.
	for (int number : {target.x, target.y, target.value}) way += ',' + std::to_string(number);
	hero.Send(Msg::kOpenTasks, Body().Byte(OpenTaskOp::kInfo).Word(quest->id).Byte(kMainQuest).Text(quest->name).Text(target.text).Text(way));
}

// ---- The marks over the NPCs' heads

void TellMark(Hero& hero, int npc) {
	enum {
		kNoMark,
		kHasQuest,
		kWaits,
		kTakesItBack
	};
	const Progress& progress = hero.State<Progress>();
	int mark = kNoMark;
	if (progress.OnOffer() && progress.OnOffer()->giver == npc) mark = kHasQuest;
	// Can't overwrite the mark above, since a quest is either on offer or accepted. The taker
	// waits until the task is done.
	if (progress.Accepted() && progress.Accepted()->taker == npc) mark = progress.IsReached() ? kTakesItBack : kWaits;
	// Sent for kNoMark too, which takes away a mark from before.
	hero.Send(Msg::kNpcState, Body().Word(npc).Word(0).Byte(mark));
}

void TellMarks(Hero& hero) {
	// These two are the givers and takers in kChain. Another NPC added there has to be added here,
	// or its mark won't change along with the quest.
	for (int npc : {kCourier, kHunter}) TellMark(hero, npc);
}

// ---- Taking and handing in

void ShowQuest(Hero& hero) {
	const Progress& progress = hero.State<Progress>();
	const Quest* quest = progress.Current();
	if (!quest) return;
	// One page serves both ends of a quest. JoinTalk comes here for an accepted quest only when it
	// can be handed in, so isAccepted is enough to tell them apart.
	const bool isHandedIn = progress.isAccepted;
	const Npc& npc = *FindNpc(isHandedIn ? quest->taker : quest->giver);
	const std::string goal = quest->task.count > 0 ? quest->task.text : std::string("Find ") + FindNpc(quest->taker)->name;
	// The parts are split by bars: the flag, the NPC's name, an empty part, the speech, the goal
	// and the rewards. For the second quest the page ends in "Pick shafts|1,20000;7,500;".
	std::string page = isHandedIn ? "1|" : "0|";
	page += npc.name + std::string("||") + (isHandedIn ? quest->thanks : quest->request) + "|" + goal + "|";
	page += "1," + std::to_string(quest->exp) + ";7," + std::to_string(quest->coins) + ";";
	hero.Send(Msg::kNpcTalk, Body().Byte(NpcOp::kQuest).Byte(0).Word(npc.model).UInt(quest->id).Text(quest->name).Text(page));
}

void BeginCollect(Hero& hero, int npc) {
	constexpr int kGathering = 1, kSeconds = 2;
	// Tells this collecting from others when the Collected event comes; CountCollected clears it.
	hero.State<Progress>().isCollecting = true;
	hero.Send(Msg::kNpcTalk, Body().Byte(NpcOp::kCollect).Byte(kGathering).Word(npc).Word(npc).UInt(kSeconds));
}

// Gives quests the first say in a talk. An offer, a finished task with its story, or a collecting
// takes the talk over; in any other case it returns before isTaken is set, and the talk stays as
// it was.
void JoinTalk(Hero& hero, Talk& talk) {
	const Progress& progress = hero.State<Progress>();
	const int npc = talk.npc.id;
	if (progress.OnOffer() && progress.OnOffer()->giver == npc)
		ShowQuest(hero);
	else if (progress.IsReached() && progress.Accepted()->taker == npc)
		Narrate(hero, progress.Accepted()->story, ShowQuest);
	else if (progress.Wants(TaskTrackData::kWalk, npc))
		BeginCollect(hero, npc);
	else
		return;
	talk.isTaken = true;
}

void HandIn(Hero& hero, const Quest& quest) {
	Progress& progress = hero.State<Progress>();
	// Moves on to the next quest and resets the other fields to their defaults. The quest itself
	// lies in kChain, so the reference stays valid for the rewards below.
	progress = {progress.step + 1};
	hero.Send(Msg::kTaskTrack, Body().Byte(TaskChange::kRemoved).Word(quest.id));
	Give(hero, kCoins, quest.coins);
	GiveExp(hero, quest.exp);
	if (quest.surprise) quest.surprise(hero);
}

// The same answer accepts a quest or hands it in, depending on Progress. The id must be that of
// the current quest, so a second answer for quest 1 after its handing in doesn't touch quest 2.
void AnswerPage(Hero& hero, qov_Stream& request) {
	request.ReadWord(); // one value follows, a number
	Progress& progress = hero.State<Progress>();
	const Quest* quest = progress.Current();
	if (!quest || request.ReadUInt() != uint32_t(quest->id)) return;
	if (progress.IsReached()) {
		// HandIn changes what progress refers to, so nothing but the marks may follow it here.
		HandIn(hero, *quest);
	} else if (!std::exchange(progress.isAccepted, true)) {
		hero.Send(Msg::kTaskTrack, Body().Byte(TaskChange::kAccepted).Word(quest->id).Text(quest->name));
		TellTrack(hero);
	}
	TellMarks(hero);
}

// ---- On the way

// Who has done all that was asked is sent back at once.
void Count(Hero& hero, TaskTrackData::Operation way, int target) {
	Progress& progress = hero.State<Progress>();
	if (!progress.Wants(way, target)) return;
	++progress.done;
	if (progress.IsReached()) hero.Send(Msg::kTaskTrack, Body().Byte(TaskChange::kReached).Word(progress.Current()->id));
	// With the second of two shafts the quest is reached: the target is now the taker, and the
	// hero is told to walk there.
	TellTrack(hero, progress.IsReached());
	TellMarks(hero);
}

void CountCollected(Hero& hero, int npc) {
	// Clears the flag whatever comes next, so a collecting counts once; Count still checks that it
	// was the right NPC.
	if (std::exchange(hero.State<Progress>().isCollecting, false)) Count(hero, TaskTrackData::kWalk, npc);
}

const Npcs kPeople{
	{kCourier, 1, 1420, 700, 4, "Courier Fang", "No more letters today.", {{"How do I grow stronger?", [](Hero& hero) { hero.Send(kAdviceMessage); }}, {"Good day."}}},
	{kCutter, 2, 1130, 600, 3, "Cutter Shu", "Mind the splinters.", {{"I will."}}},
};

const On<Talking> kTalks{JoinTalk};
const On<Collected> kCollects{CountCollected};
const On<BattleWon> kFights{[](Hero& hero, int monster) { Count(hero, TaskTrackData::kFight, monster); }};

const Answers kQuests{
	{Msg::kTaskList, ListAccepted},
	{Msg::kTaskInfo, [](Hero& hero, qov_Stream&) { TellTrack(hero); }},
	{Msg::kOpenTasks, OpenTaskOp::kIds, ListOffers},
	{Msg::kOpenTasks, OpenTaskOp::kInfo, TellOffer},
	{Msg::kNpcTalk, NpcOp::kQuest, AnswerPage},
	{Msg::kNpcState, [](Hero& hero, qov_Stream& request) { TellMark(hero, request.ReadWord()); }},
};

}

}
