/*
 * Handles the stage goals and the artifacts. The server sends the goals as one text, which is kept
 * in the store, split by ReadGoals into chapters and goals, and then sorted so that awards ready
 * to take stand first. Later replies only set flags on those goals, and a changed goal leads to a
 * new sort. The artifacts have a catalogue of their own, and the one that follows the hero can be
 * set by either message.
 */
#include "net/activity/ShenQi.h"
#include "control/Window.h"
#include "data/Fields.h"
#include "data/stores/CHero.h"
#include "data/stores/CShenQi.h"
#include "gameUI/activity/goals/ShenQiLayer.h"
#include "gameUI/activity/goals/StageGoalLayer.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "shell/link/Request.h"
#include "world/map/GameMap.h"
#include <algorithm>

static const int kMostFollowing = 5;

void LetArtifactFollow(int id) {
	// The id is kept even when no map is open to show the artifact.
	MyHero().ShenQiId = id;
	if (GameMap* map = FindWindow<GameMap>()) map->SetFollowShengQi(id);
}

namespace MsgDealMgr {

// ---- Requests

void QueryShenQiInfo(int op) { Request(Msg::kStageGoals).Byte(op).Send(); }

// The value is sent with kFollow alone.
void QueryShenqiInfo_L(int op, int value) { Request(Msg::kStageGoals).Byte(op).ByteIf(op == GoalOp::kFollow, value).Send(); }
void QueryStageGoalsInfo() { QueryShenQiInfo(GoalOp::kAll); }
void QueryStageGoalInfo_L(int op, int chapter, int goal) {
	Request request(Msg::kStageGoals);
	// Taking a goal sends chapter and goal, taking a chapter just the chapter, and any other
	// operation its byte alone.
	request.Byte(op).ByteIf(op == GoalOp::kTakeGoal || op == GoalOp::kTakeChapter, chapter).ByteIf(op == GoalOp::kTakeGoal, goal).Send();
}

void QueryShenQiInfoNew(int op) { Request(Msg::kShenQi).Byte(op).Send(); }
void QueryShenQiInfoNew(int op, int id) { Request(Msg::kShenQi).Byte(op).UInt(id).Send(); }

// ---- Stage goals

// The goals' text is a row of tokens: numbers below 0 say what the next ones are.
enum {
	kChapter = -1,
	kChapterHurt = -21,
	kChapterDefence = -22,
	kChapterLife = -23,
	kChapterState = -4,
	kChapterEnd = -5,
	kGoal = -2,
	kGoalCoins = -11,
	kGoalIngots = -12,
	kGoalItem = -13
};

// Turns goalText into the store's chapters and goals. For example
// -1|1|Name|-21|50|-4|1|0|-2|Goal|-11|100|0|1|0|-5| gives chapter 0 with a hurt award of 50,
// completed but not taken, and in it goal 1, worth 100 coins, in the same state.
static void ReadGoals(CShenQi& store) {
	const bool isEnded = !store.goalText.empty() && store.goalText.back() == '|'; // the last token may lack its end
	Fields tokens(isEnded ? store.goalText : store.goalText + '|', '|');
	UnitTarget chapter;
	SingleStageTarget nobody; // takes what stands before the first goal
	SingleStageTarget* goal = &nobody;
	bool isInChapter = false;
	int chapterIndex = 0, goalNumber = 1;

	// What is missing at the end leaves the variable alone.
	auto readFlag = [&](bool& flag) {
		// Starts from the flag's present value, so that a missing token keeps it.
		int number = flag;
		tokens.Read(number);
		flag = number != 0;
	};
	auto chapterAward = [&](int kind, int UnitTarget::*value) {
		// The kind tells which of the three fields holds the award: 0 hurt, 1 defence, 2 life.
		chapter.UnitJiangLi = kind;
		tokens.Read(chapter.*value);
	};
	auto goalAward = [&](int kind, int SingleStageTarget::*value, int SingleStageTarget::*second) {
		// Each award has two values in the text. Coins and ingots use the first one, but the
		// second must still be read, or it would be taken for the first flag.
		int unused = 0;
		goal->JiangLi = kind;
		tokens.Read(goal->*value);
		tokens.Read(second ? goal->*second : unused);
		readFlag(goal->IsWancheng);
		readFlag(goal->IsLingqu);
	};

	// Ends when no further tag can be read. A number that isn't a known tag is passed over.
	for (int tag = 0; tokens.Read(tag);) {
		switch (tag) {
		case kChapter:
			// The chapter is built up here and reaches the store only at its end tag, while its
			// goals are added at once. Goals of a chapter that never ends are therefore in the
			// store without it, until SortGoalsByState drops them.
			chapter = {};
			chapter.UnitId = chapterIndex;
			tokens.Read(chapter.UnitNumBig);
			tokens.Read(chapter.UnitName);
			isInChapter = true;
			break;
		case kChapterHurt: chapterAward(0, &UnitTarget::ShangHai); break;
		case kChapterDefence: chapterAward(1, &UnitTarget::FangYu); break;
		case kChapterLife: chapterAward(2, &UnitTarget::QiXue); break;
		case kChapterState:
			readFlag(chapter.UnitWanCheng);
			readFlag(chapter.UnitLingQu);
			break;
		case kChapterEnd:
			// An end without a beginning adds no chapter and must not raise the index, which ties
			// goals to chapters.
			if (!std::exchange(isInChapter, false)) break;
			*store.AddUnit() = chapter;
			++chapterIndex;
			goalNumber = 1;
			break;
		case kGoal:
			// From here on the award tags write to this goal, until the next one begins.
			goal = store.AddTarget();
			goal->UnitId = chapterIndex;
			// Both numbers start out equal. Sorting changes TargetIDForUnit to the place shown,
			// while SenderServerID keeps the number by which the server names the goal.
			goal->TargetIDForUnit = goal->SenderServerID = goalNumber++;
			tokens.Read(goal->TargetName);
			break;
		case kGoalCoins: goalAward(0, &SingleStageTarget::JinBi, nullptr); break;
		case kGoalIngots: goalAward(1, &SingleStageTarget::BangYuan, nullptr); break;
		case kGoalItem: goalAward(2, &SingleStageTarget::ItemID, &SingleStageTarget::ItemNum); break;
		}
	}
}

static void ShowStageAward() {
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->SetAwardFlag();
}

void DealMsgShenqiChapterInfo(int chapter) {
	CShenQi& store = ArtifactStore();
	// ReadGoals only adds, so without this a second reply would double the list.
	store.ClearGoals();
	ReadGoals(store);
	store.chapter = chapter;
	// The server counts chapters from 1 and UnitId from 0: chapter 3 marks the unit with UnitId 2.
	for (UnitTarget* unit : store.GetAllUnit())
		if (unit->UnitId + 1 == chapter) unit->GenSui = true;
	ShowStageAward();
	SortGoalsByState();
}

void SortGoalsByState() {
	CShenQi& store = ArtifactStore();
	const int chapters = int(store.GetAllUnit().size());
	std::vector<SingleStageTarget*> goals = store.GetAllTarget();
	// Leaves out goals whose chapter isn't in the store; with 2 chapters, only UnitId 0 and 1
	// stay.
	goals.erase(std::remove_if(goals.begin(), goals.end(), [&](const SingleStageTarget* goal) { return goal->UnitId < 0 || goal->UnitId >= chapters; }), goals.end());
	// Within a chapter, 0 is reached but not taken, 1 not reached yet, 2 taken. Taken is asked
	// first, so it wins whatever the other flag says.
	auto order = [](const SingleStageTarget* goal) { return std::pair(goal->UnitId, goal->IsLingqu ? 2 : int(!goal->IsWancheng)); };
	// Being stable, the sort leaves goals of the same chapter and state in the order they had.
	std::stable_sort(goals.begin(), goals.end(), [&](const SingleStageTarget* a, const SingleStageTarget* b) { return order(a) < order(b); });
	int number = 0, chapter = -1;
	for (SingleStageTarget* goal : goals) {
		// The numbers start again with each chapter: goals of chapters 0, 0, 1 get 1, 2, 1. The -1
		// at the start matches none of the goals left.
		if (std::exchange(chapter, goal->UnitId) != goal->UnitId) number = 0;
		goal->TargetIDForUnit = ++number;
	}
	store.SetAllTarget(goals);
}

// ---- Replies

// Something was reached, or its award taken. True when it was a goal, which then has another place in its chapter.
static bool UpdateGoals(qov_Stream& body) {
	int op = body.ReadByte();
	if (op < GoalOp::kTakeGoal || op > GoalOp::kChapterReached) return false;
	bool isTaken = op == GoalOp::kTakeGoal || op == GoalOp::kTakeChapter;
	// Only the two taking operations have a result byte; for a goal or chapter reached, the
	// chapter comes next.
	if (isTaken && body.ReadByte() != Result::kDone) {
		int code = body.ReadByte();
		if (GameLayer* layer = GameLayer::Current()) layer->HandleStageGoalError(op, code);
		return false;
	}

	const CShenQi& store = ArtifactStore();
	int chapter = body.ReadByte() - 1;
	if (op == GoalOp::kTakeChapter || op == GoalOp::kChapterReached) {
		// A chapter's flags play no part in the order of the goals, so false spares a new sort.
		for (UnitTarget* unit : store.GetAllUnit())
			if (unit->UnitId == chapter) (isTaken ? unit->UnitLingQu : unit->UnitWanCheng) = true;
		return false;
	}
	int number = body.ReadByte();
	bool isKnown = false;
	for (SingleStageTarget* goal : store.GetAllTarget()) {
		// Looks for the server's number and not TargetIDForUnit, which the last sort may have
		// changed.
		if (goal->UnitId != chapter || goal->SenderServerID != number) continue;
		(isTaken ? goal->IsLingqu : goal->IsWancheng) = true;
		isKnown = true;
	}
	return isKnown;
}

void DealMsgGoalsUpdate(qov_Stream& body) {
	const CShenQi& store = ArtifactStore();
	// Until the goals have come there is nothing to mark, and the body stays unread. Otherwise it
	// must still stand before the operation's byte, which UpdateGoals reads.
	if (store.GetAllUnit().empty() || store.GetAllTarget().empty()) return;
	bool isMoved = UpdateGoals(body);
	ShowStageAward();
	if (isMoved) SortGoalsByState();
}

static void DealStageGoals(qov_Stream& body) {
	GameLayer* layer = GameLayer::Current();
	if (!layer) return;
	int op = body.ReadByte();
	switch (op) {
	case GoalOp::kAll: {
		int chapter = int(body.ReadUInt());
		// Must be stored before the next call, which gets the text from the store and not as an
		// argument.
		ArtifactStore().goalText = body.ReadString();
		DealMsgShenqiChapterInfo(chapter);
		if (ShenQiLayer* artifacts = FindWindow<ShenQiLayer>()) artifacts->ShowListInfo();
		if (StageGoalLayer* window = FindWindow<StageGoalLayer>())
			window->ReLoadUnitList();
		else
			layer->HandleShenQiServerMsg(op, -1, -1);
		break;
	}
	case GoalOp::kFollowing: {
		int id = body.ReadByte();
		// An id above 5 becomes 1, so 7 gives 1 while 5 stays 5.
		LetArtifactFollow(id > kMostFollowing ? 1 : id);
		layer->HandleShenQiServerMsg(op, MyHero().ShenQiId, -1);
		break;
	}
	case GoalOp::kFollow: {
		int result = body.ReadByte(), index = body.ReadByte();
		if (ShenQiLayer* artifacts = FindWindow<ShenQiLayer>()) artifacts->setGenSuiBack(result, index);
		layer->HandleShenQiServerMsg(op, result, index);
		break;
	}
	default:
		// Goes back over the operation's byte, because both readers below expect to find it.
		body.Seek(-1, 0);
		const int start = int(body.Position());
		layer->HandleStageGoalServerMsg(body);
		// Returns to the same start for the second reader, however far the first one got: from 14
		// back to 10 is a step of -4.
		body.Seek(start - int(body.Position()), 0);
		if (StageGoalLayer* window = FindWindow<StageGoalLayer>()) window->DealMsgStageGoalInfo(body);
	}
}

static void DealCatalogue(qov_Stream& body) {
	// Filled on the side and moved into the store when complete, so the new catalogue replaces the
	// old one as a whole.
	std::vector<ServerShenQiList> artifacts;
	ReadList(body, body.ReadUInt(), [&](int) {
		ServerShenQiList one;
		one.Id = int(body.ReadUInt());
		one.Name = body.ReadString();
		one.GetWay = body.ReadString();
		// The order of this list is the order in the body: eight attributes, then ZhanDouLi.
		for (int ServerShenQiList::*value : {&ServerShenQiList::BaseAttr1, &ServerShenQiList::BaseAttr2, &ServerShenQiList::BaseAttr3,
				 &ServerShenQiList::BaseAttr4, &ServerShenQiList::BaseAttr5, &ServerShenQiList::BaseAttr6,
				 &ServerShenQiList::BaseAttr7, &ServerShenQiList::BaseAttr8, &ServerShenQiList::ZhanDouLi})
			one.*value = int(body.ReadUInt());
		one.State = body.ReadByte();
		one.Path = body.ReadByte();
		one.ItemId = int(body.ReadUInt());
		one.NeedNum = int(body.ReadUInt());
		artifacts.push_back(std::move(one));
	});
	Heroes().serverShenQis = std::move(artifacts);
	// Comes after the store has the new catalogue, so that the check can go by it.
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->CheckShenQiRed();
}

static void DealArtifacts(qov_Stream& body) {
	int op = body.ReadByte();
	if (op == ShenQiOp::kCatalogue) DealCatalogue(body);
	// The id is taken as sent, without the limit that the stage goals' reply puts on it.
	if (op == ShenQiOp::kFollowing && InGameLayer()) LetArtifactFollow(body.ReadByte());
}

static const Replies kShenQi{
	{Msg::kStageGoals, DealStageGoals},
	{Msg::kShenQi, DealArtifacts},
};

}
