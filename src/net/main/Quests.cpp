/*
 * Keeps the hero's quests in step with the server, in lists of the quest store: accepted quests,
 * what the tracker shows of them, quests that use an item, and offers. A list of accepted quests
 * brings names only, so each one is asked for in turn, and its reply fills the tracker's list.
 * Offers come whole or as bare ids, which are asked for in the same way. Changes to single quests
 * edit these lists, and the replies with details or offers redraw the tracker.
 */
#include "net/main/Quests.h"
#include "control/Window.h"
#include "data/Fields.h"
#include "data/Lists.h"
#include "data/stores/CHero.h"
#include "data/stores/CTask.h"
#include "gameUI/hero/bag/ItemOrSkillRecvDialog.h"
#include "gameUI/main/tracker/FollowQuest.h"
#include "gameUI/main/tracker/QuestRules.h"
#include "gameUI/main/tracker/TaskTrackLayer.h"
#include "gameUI/shop/npc/ShopLayer.h"
#include "net/Replies.h"
#include "shell/MsgDealMgr.h"
#include "shell/link/Request.h"

namespace MsgDealMgr {

// ---- Requests

void QueryGotTaskList() { QueryMsgHeader(Msg::kTaskList); }
void QueryGotTaskInfo(int questId) { Request(Msg::kTaskInfo).Word(questId).Send(); }
void QueryUnGetTaskList(int op) { Request(Msg::kOpenTasks).Byte(op).Send(); }
void QueryUnGetTaskInfo(int questId) { Request(Msg::kOpenTasks).Byte(OpenTaskOp::kInfo).Word(questId).Send(); }

// ---- Accepted quests

static void ReloadTracker() {
	if (TaskTrackLayer* tracker = FindWindow<TaskTrackLayer>()) tracker->ReloadTaskList();
}

static void AddAccepted(int questId, const std::string& name) {
	TaskData& quest = QuestStore().tasks.emplace_back();
	quest.taskId = questId;
	quest.name = name;
}

void DealMsgTaskInfo(qov_Stream& body) {
	// The list replaces what was stored. The tracker's list isn't cleared here; its entries are
	// replaced one by one as the details arrive.
	QuestStore().tasks.clear();
	ReadList(body, body.ReadByte(), [&](int) {
		const int questId = body.ReadWord();
		AddAccepted(questId, body.ReadString());
		QueryGotTaskInfo(questId);
	});
}

// "name|goal|state"
static void ReadHeading(qov_Stream& body, TaskTrackData& quest) {
	// The added bar closes the last field, so "A|B|1" is read as "A|B|1|", where the state ends
	// like the fields before it.
	Fields fields(body.ReadString() + '|', '|');
	fields.Read(quest.Name);
	fields.Read(quest.Info);
	fields.Read(quest.State);
}

// Of a quest that opens a window, the window stands in the scene's place, and the rest means nothing.
static void ReadTarget(qov_Stream& body, TaskTrackData& quest) {
	// All fields are read before the state is looked at, so the body is used up the same way for
	// both kinds of quest. The state comes from ReadHeading, which must have run first.
	const int place = body.ReadWord();
	const int x = int(body.ReadUInt());
	const int y = int(body.ReadUInt());
	const int operation = body.ReadByte();
	int firstValue = 0;
	ReadList(body, body.ReadByte(), [&](int index) {
		const int value = body.ReadWord();
		// Only the first value is kept; the others are read to get past them. An empty list gives
		// 0.
		if (index == 0) firstValue = value;
	});
	if (quest.State == TaskTrackData::kOpensWindow) {
		quest.PopLayerIdx = place;
		return;
	}
	quest.SceneId = place;
	quest.PosX = x;
	quest.PosY = y;
	quest.Op = operation;
	quest.OpVal = firstValue;
}

void DealMsgGotTaskTrackInfo(qov_Stream& body) {
	TaskTrackData quest;
	quest.TaskId = body.ReadWord();
	const bool walks = body.ReadByte() == 1;
	// This byte lies between the flag and the heading, so it has to be read before ReadHeading.
	quest.TaskType = body.ReadByte();
	ReadHeading(body, quest);
	ReadTarget(body, quest);
	quest._getTime = body.ReadUInt();
	quest._getState = QuestRules::kAccepted;

	CTask& quests = QuestStore();
	const bool usedItem = FindBy(&TaskTrackData::TaskId, quest.TaskId, quests.useItemList) >= 0;
	// A quest gets into this list when its operation is to use an item. Once there, it is updated
	// even if its operation has changed since. A quest that opens a window leaves the list alone,
	// as ReadTarget sets no operation for it.
	if (quest.State != TaskTrackData::kOpensWindow && (usedItem || quest.Op == TaskTrackData::kUseItem))
		ReplaceOrAppend(&TaskTrackData::TaskId, quest.TaskId, quests.useItemList, quest);
	// Removing before adding keeps one entry for each quest and moves the one just updated to the
	// end.
	RemoveBy(&TaskTrackData::TaskId, quest.TaskId, quests.trackList);
	quests.trackList.push_back(quest);
	// The server decides whether the hero sets off at once, but an open shop holds him back.
	if (walks && !IsWindowOpen<ShopLayer>()) FollowQuestForServer(quest);
}

static void Accept(int questId, const std::string& name) {
	constexpr int kTeamQuest = 506; // its leader has to see it
	AddAccepted(questId, name);
	// An accepted quest is no longer on offer. Its entry for the tracker isn't made here but in
	// DealMsgGotTaskTrackInfo, once the details come.
	RemoveBy(&TaskTrackData::TaskId, questId, QuestStore().ungetList);
	TaskTrackLayer* tracker = FindWindow<TaskTrackLayer>();
	if (tracker && questId == kTeamQuest && MyHero().IsLeader()) tracker->SetLayerType(TaskTrackLayer::kTasks);
}

static void Remove(int questId) {
	CTask& quests = QuestStore();
	// The dialog closes only if this quest was in the list, so one that belongs to another quest
	// stays open.
	if (RemoveBy(&TaskTrackData::TaskId, questId, quests.useItemList)) RemoveWindow<ItemOrSkillRecvDialog>(); // it offers the quest's item
	RemoveBy(&TaskTrackData::TaskId, questId, quests.trackList);
	RemoveBy(&TaskData::taskId, questId, quests.tasks);
	// The offers are asked for afresh, as bare ids. That reply leads to the redraw that this
	// function leaves out.
	QueryUnGetTaskList(OpenTaskOp::kIds);
}

// The replies that follow it redraw the tracker.
static void UpdateTaskTrack(qov_Stream& body) {
	const int change = body.ReadByte();
	const int questId = body.ReadWord();
	if (TaskTrackLayer* tracker = FindWindow<TaskTrackLayer>()) tracker->RemoveGuideFinger();
	// Only an accepted quest has its name in the body, so it is read in this branch alone.
	if (change == TaskChange::kAccepted) return Accept(questId, body.ReadString());
	if (change == TaskChange::kRemoved) return Remove(questId);
	TaskData* quest = FindPtrBy(&TaskData::taskId, questId, QuestStore().tasks);
	// The message has no count, so the goal itself is taken as the number done. A quest that isn't
	// in the list is passed over.
	if (change == TaskChange::kReached && quest) quest->doneNum = quest->targetNum;
}

// ---- Quests on offer

// What follows its id. The special entry has no target when it has no name.
static void ReadOffer(qov_Stream& body, TaskTrackData& quest) {
	quest.TaskType = body.ReadByte();
	quest.Name = body.ReadString();
	quest.Info = body.ReadString();
	quest.Op = TaskTrackData::kTalk;
	// An ordinary offer has this string even when its name is empty; only the special entry may
	// lack it.
	if (quest._getState != QuestRules::kSpecial || !quest.Name.empty()) quest.SetTrackData(body.ReadString());
}

static void ReadOffers(qov_Stream& body, bool areWhole) {
	std::vector<TaskTrackData>& offers = QuestStore().ungetList;
	// Both kinds of reply replace the list, so details loaded earlier are dropped even for quests
	// that are still on offer.
	offers.clear();
	ReadList(body, body.ReadByte(), [&](int) {
		TaskTrackData& quest = offers.emplace_back();
		quest.TaskId = body.ReadWord();
		// A whole entry goes on in the same body. With bare ids the next id follows at once, and
		// the details come later in a reply of their own, matched by id.
		areWhole ? ReadOffer(body, quest) : QueryUnGetTaskInfo(quest.TaskId);
	});
}

static void ReadSpecialEntry(qov_Stream& body) {
	TaskTrackData entry;
	// Set before ReadOffer, which looks at it to decide whether a target follows.
	entry._getState = QuestRules::kSpecial;
	entry.TaskId = body.ReadWord();
	ReadOffer(body, entry);
	// An entry without a name empties the list, and one with a name becomes its only element.
	QuestStore().specialList.assign(entry.Name.empty() ? 0 : 1, entry);
}

int DealMsgUnGetTaskInfo(qov_Stream& body) {
	const int op = body.ReadByte();
	if (op == OpenTaskOp::kList || op == OpenTaskOp::kIds) ReadOffers(body, op == OpenTaskOp::kList);
	if (op == OpenTaskOp::kSpecial) ReadSpecialEntry(body);
	if (op != OpenTaskOp::kInfo) return op;
	// The quest may have left the list between the request and its reply, for example because it
	// was accepted. Its details are then left unread.
	TaskTrackData* quest = QuestStore().FindUngetTaskData(body.ReadWord());
	if (quest) ReadOffer(body, *quest);
	return quest ? op : 0;
}

// The tracker waits until all that is on offer is known.
static void DealOffers(qov_Stream& body) {
	// The reply has to be dealt with first, as the other two tests look at the lists it changes.
	// After three ids the redraw waits for the details; with no ids no details will come, so an
	// empty list redraws at once.
	if (DealMsgUnGetTaskInfo(body) == OpenTaskOp::kSpecial || QuestStore().IsUngetTaskInfo() || QuestStore().ungetList.empty()) ReloadTracker();
}

static void DealTrack(qov_Stream& body) {
	// The quest has to be in the store before the tracker reloads from it.
	DealMsgGotTaskTrackInfo(body);
	ReloadTracker();
}

static const Replies kQuests{
	{Msg::kTaskList, DealMsgTaskInfo},
	{Msg::kTaskTrack, UpdateTaskTrack},
	{Msg::kOpenTasks, DealOffers},
	{Msg::kTaskInfo, DealTrack},
};

}
