/*
 * Lists the tasks of a guild's manor in the tab frame of TeamTracker and asks for the award when a
 * finished one is tapped. ReloadTaskList empties the list, lowers progress to the goal, adds a row
 * for each task and fits the area to their number. A tap comes back as a row number, which is
 * looked up in the guild store, so the tasks must be handed over in the store's order.
 */
#include "gameUI/main/tracker/TaskTrackFactionLayer.h"
#include "control/kit/Place.h"
#include "control/lists/ObjScrollView.h"
#include "data/Texts.h"
#include "data/stores/CFaction.h"
#include "net/social/Manor.h"
#include <algorithm>
#include <iterator>

using namespace engine;

static constexpr int kPriority = -130;
// The height includes kRowGap: 90 for a row leaves 88 for its ground.
static constexpr Size kRow{270, 90};
static constexpr float kRowGap = 2, kAreaTop = 220;
static constexpr int kTextDone = 27118, kTextOpen = 27110, kTextProgress = 27119, kTextTimes = 27120;
static constexpr TextLook kName{Style::kTextSize, Style::kWhite}, kProgress{Style::kTextSize, {96, 182, 255}};
static constexpr TextLook kDone{Style::kTextSize, Style::kLink}, kOpen{Style::kTextSize, {234, 232, 1}};

static std::string IconOf(int taskId) {
	static constexpr const char* kDeeds[] = {"plant", "water", "debug", "steal", "kill"};
	// Ids 1 to 5 pick the name at id - 1, so 3 gives "debug"; any other id falls back to "plant".
	return Format("UI/faction_plant/factiontask_%s.qelp", kDeeds[taskId >= 1 && taskId <= int(std::size(kDeeds)) ? taskId - 1 : 0]);
}

TaskTrackFactionLayer* TaskTrackFactionLayer::create() { return Create<TaskTrackFactionLayer>(); }

bool TaskTrackFactionLayer::init() {
	if (!InitTabs(kSceneHead, kPriority, {"bangpailingdi.qelp", "bangpailingdi_sel.qelp", 230, {10, 10}, Style::kTextSize, false, true})) return false;
	// The list has to be added first, as TaskList finds it by its tag.
	AddList(kListHeight, kTaskListTag)->setCallBack({this, &TaskTrackFactionLayer::OnTaskListCallBack});
	TaskList()->setFlashSelEffect(false);
	SetLayerType(kTasks);
	SlideOut();
	return true;
}

ObjScrollView* TaskTrackFactionLayer::TaskList() const { return ChildIn<ObjScrollView>(this, kTaskListTag); }

void TaskTrackFactionLayer::ReloadTaskList(std::vector<FactionTaskInfo>& tasks) {
	TaskList()->ClearAll();
	for (FactionTaskInfo& task : tasks) {
		// Finished is tested as progress equal to goal, here and in the callback. A progress of 7
		// with a goal of 5 would fail that test, so it becomes 5, and in the caller's own record.
		task.m_progress = std::min(task.m_progress, task.m_goal);
		AddTask(task);
	}
	SetTaskArea(AreaOfList(kAreaTop, kRow.height * float(tasks.size())));
	setVisible(!tasks.empty());
}

void TaskTrackFactionLayer::AddTask(const FactionTaskInfo& task) {
	Node* row = AddRow(TaskList(), kRow, kRowGap);
	const Size ground{kRow.width, kRow.height - kRowGap};
	const bool isDone = task.m_progress == task.m_goal;
	// The ring marks a task that has reached its goal while m_done is not yet set.
	if (isDone && !task.m_done) AddRing(row, ground, {ground.width / 2, -ground.height / 2});

	const float left = AddPicture(row, IconOf(task.m_taskId), {2, -44, Anchor::kLeft})->size().width + 10;
	AddLabel(row, task.m_name, {left, -37, Anchor::kLeft}, kName);
	AddLabel(row, Str(isDone ? kTextDone : kTextOpen), {kRow.width - 10, -13, Anchor::kRight}, isDone ? kDone : kOpen);
	AddLabel(row, Format("%s%d/%d%s", Str(kTextProgress), task.m_progress, task.m_goal, Str(kTextTimes)), {left, -65, Anchor::kLeft}, kProgress);
}

void TaskTrackFactionLayer::OnTaskListCallBack(int row) {
	// A row the store doesn't know gives null and is ignored, as is a task short of its goal.
	const FactionTaskInfo* task = Guilds().GetFactionTaskInfo(row);
	if (task && task->m_progress == task->m_goal) MsgDealMgr::QueryTakeFactionTaskAward(task->m_taskId);
}
