/*
 * Shows the quests as a list of rows, marks the main quest with a ring and passes taps on to
 * FollowTappedQuest. ReloadTaskList takes the ordered quests from the store, lets BuildRows
 * replace the rows that differ, and then places all rows from the top down. m_taskList holds a
 * copy of the quest behind each row, so the two must have the same length and order; taps and the
 * ring go by that index. The chosen tab is kept in the menu store and outlives the layer.
 */
#include "gameUI/main/tracker/TaskTrackLayer.h"
#include "control/kit/Once.h"
#include "control/lists/ScrollViewNode.h"
#include "control/text/AysLabel.h"
#include "data/Texts.h"
#include "data/stores/CHero.h"
#include "data/stores/CMainMenu.h"
#include "data/stores/CTask.h"
#include "engine/Log.h"
#include "gameUI/main/tracker/FollowQuest.h"
#include "gameUI/main/tracker/QuestRules.h"
#include "world/UrvaAnim.h"
#include <algorithm>
#include <cmath>
#include <iterator>
#include <tuple>

using namespace engine;
using namespace QuestRules;

namespace {

constexpr int kPriority = -129, kLightTag = 101, kRingTag = 103;
constexpr int kHeadSize = 22;
constexpr float kRowWidth = 260, kGoalWidth = 245;
constexpr float kAreaTop = 215, kShortAreaWidth = 183;
constexpr float kRingRest = 60; // seconds after a tap
constexpr int kLastLevelWithFinger = 20;
constexpr Color kTitleColor{96, 182, 255}, kMainTitleColor{196, 120, 249}, kGoalColor{231, 227, 211};

struct Status {
	int text;
	Color color;
};
constexpr Status kOnOffer{27108, kTitleColor}, kDone{27109, {40, 234, 28}}, kOpen{27110, {234, 232, 1}};

// Null means the row gets no status text. That is so for special entries, and for accepted ones in
// a state not named here.
const Status* StatusOf(const TaskTrackData& quest) {
	constexpr int kDoneByOpening = 10; // a kind of quest
	if (quest._getState == kOffered) return &kOnOffer;
	if (quest._getState != kAccepted) return nullptr;
	if (quest.State == TaskTrackData::kOpensWindow) return quest.TaskType == kDoneByOpening ? &kDone : &kOpen;
	return quest.State == kReached ? &kDone : (quest.State == kUnderWay ? &kOpen : nullptr);
}

// Its height.
float AddGoal(Node* row, const TaskTrackData& quest, Point at) {
	if (quest._getState == kSpecial) return AddLabel(row, quest.Info, {at, Anchor::kTopLeft}, {Style::kTextSize, Style::kRed, kGoalWidth})->size().height;
	return ReplaceText(row, quest.Info, {kGoalWidth, Style::kTextSize, kGoalColor}, at, 0, kNoTag)->textRect().height;
}

bool HasRing(const TaskTrackData& quest) { return quest.TaskType == kMainQuest && quest._getState != kSpecial; }

// These are the fields that MakeRow draws from. One that it comes to use must be added here, or a
// change in it would leave the old row standing.
bool LookAlike(const TaskTrackData& one, const TaskTrackData* other) {
	const auto look = [](const TaskTrackData& quest) { return std::tie(quest._getState, quest.State, quest.TaskType, quest.Name, quest.Info); };
	return look(one) == look(*other);
}

int& StoredTab() { return MenuStore().trackerKind; }

}

TaskTrackLayer* TaskTrackLayer::create() { return Create<TaskTrackLayer>(); }

bool TaskTrackLayer::init() {
	if (!InitTabs(kQuestHead, kPriority, {"renwuIcon_nor.qelp", "renwuIcon_sel.qelp", 256, {270, 10}, kHeadSize, true, false})) return false;
	m_quests = ScrollViewNode::spriteWithSize({kWidth, kListHeight});
	PlaceList(m_quests, kTaskListTag);
	m_quests->setCallBack({this, &TaskTrackLayer::OnTaskListCallBack});
	// Opens on the tab of the last tracker. It also removes the finger, which is why
	// CreateGuideFinger comes at the end.
	SetLayerType(StoredTab());
	ReloadTaskList();
	CreateGuideFinger();
	return true;
}

void TaskTrackLayer::SetLayerType(int tab) {
	StoredTab() = tab;
	RemoveGuideFinger();
	TeamTracker::SetLayerType(tab);
}

void TaskTrackLayer::UpdateTeamView(const std::vector<HeroData>& members) {
	RemoveGuideFinger();
	TeamTracker::UpdateTeamView(members);
}

// The list stays hidden on the team's tab, even when asked to show.
void TaskTrackLayer::setTaskViewVisible(bool visible) { m_quests->setVisible(visible && StoredTab() != kTeam); }

// ---- The quests

void TaskTrackLayer::ReloadTaskList() {
	const CTask& quests = QuestStore();
	BuildRows(InOrder(quests));
	m_quests->ScrollTo(0);
	// A ring still resting from a tap is shown again below at once, so its timer must not fire
	// later.
	unschedule(&TaskTrackLayer::reShowEffectMod);
	m_ringIndex = -1;
	float height = 0;
	for (int index = 0; index < m_quests->GetCellNum(); ++index) {
		Node* row = m_quests->getCell(index);
		row->setPosition(0, -height);
		row->setTag(index + 1);
		row->setZ(index); // children are in the rows' order, too
		// Cut to a whole number so that rows begin on whole positions: a first row 70.6 high puts
		// the second at -71.
		height = std::trunc(height + row->size().height + 1);
		if (!HasRing(m_taskList[size_t(index)])) continue;
		m_ringIndex = index;
		ShowRing(true);
	}
	m_quests->setMaxHeight(int(height));
	// With no rows and nothing on offer, the area stays as it was.
	if (!m_taskList.empty() || !quests.ungetList.empty()) SetTaskArea(AreaOfList(kAreaTop, height, kShortAreaWidth));
}

// Each quest comes with a message of its own. So the rows before and behind what has changed stay.
void TaskTrackLayer::BuildRows(const Rows& quests) {
	if (m_quests->GetCellNum() != int(m_taskList.size())) { // a script has changed them
		m_quests->clearAll();
		m_taskList.clear();
	}
	// Finds the rows that are alike from the front, then from the back. The second search stops
	// where the first ended, so no row counts twice: from A, A to A the front takes one, nothing
	// is left for the back, and one row is removed.
	const auto [oldFirst, first] = std::mismatch(m_taskList.begin(), m_taskList.end(), quests.begin(), quests.end(), LookAlike);
	const auto [oldLast, last] = std::mismatch(m_taskList.rbegin(), std::make_reverse_iterator(oldFirst), quests.rbegin(), std::make_reverse_iterator(first), LookAlike);
	int index = int(first - quests.begin());
	// The index stands still because the rows behind move up with each removal. From A, B, C to A,
	// X, C, B goes at 1 and X comes in at 1.
	for (auto gone = oldFirst; gone != oldLast.base(); ++gone) m_quests->removeCell(index);
	for (auto quest = first; quest != last.base(); ++quest) m_quests->insertCell(index++, MakeRow(**quest));
	m_taskList.resize(quests.size());
	// Kept rows get new copies as well, since LookAlike ignores fields such as the target's place,
	// which a tap needs up to date.
	for (size_t row = 0; row < quests.size(); ++row) m_taskList[row] = *quests[row];
}

Node* TaskTrackLayer::MakeRow(const TaskTrackData& quest) {
	Node* row = Node::create();
	if (const Status* status = StatusOf(quest)) AddLabel(row, Str(status->text), {195, -10, Anchor::kTopLeft}, {kHeadSize, status->color, 60});
	const Color titleColor = quest.TaskType == kMainQuest ? kMainTitleColor : kTitleColor;
	const float titleHeight = AddLabel(row, quest.Name, {2, -10, Anchor::kTopLeft}, {kHeadSize, titleColor})->size().height;
	const float goalHeight = AddGoal(row, quest, {2, -titleHeight - 18});

	// The goal begins 18 below the title's height, and the 30 leaves 12 under it: a title of 22
	// and a goal of 40 make a row of 92, with the goal from 40 to 80.
	const Size size{kRowWidth, titleHeight + goalHeight + 30};
	AddGround(row, size);
	AddPanel(row, "UI/kongkuang.qelp", size, {0, 0, Anchor::kTopLeft, 0, kLightTag})->setVisible(false);
	if (HasRing(quest)) AddRing(row, size, {size.width / 2 - 2, -size.height / 2})->setTag(kRingTag);
	row->setContentSize(size);
	return row;
}

void TaskTrackLayer::OnTaskListCallBack(int row) {
	// A hidden list ignores taps, so they neither remove the finger nor set the hero walking.
	if (!m_quests->isVisible()) return;
	RemoveGuideFinger();
	if (row < 0 || row >= int(m_taskList.size())) return;
	if (row == m_ringIndex) {
		LogInfo("select effect index");
		HideEffectMod();
	}
	FollowTappedQuest(TaskTrackData(m_taskList[size_t(row)])); // what it opens may have the rows made anew
}

// ---- What draws the eye

void TaskTrackLayer::CreateGuideFinger() {
	// Removing the old one first keeps it to a single finger, and takes it away from a hero above
	// level 20.
	RemoveGuideFinger();
	if (MyHero().level <= kLastLevelWithFinger) AddLoop(this, "UI/finger", {220, 110, Anchor::kCentre, 4, kFingerTag}, 0.3f)->setVisible(!IsSlidOut());
}

void TaskTrackLayer::ShowRing(bool shows) {
	if (Node* row = m_quests->getCell(m_ringIndex)) ChildIn(row, kRingTag)->setVisible(shows);
}

// The ring comes back after kRingRest, or sooner if ReloadTaskList runs.
void TaskTrackLayer::HideEffectMod() {
	ShowRing(false);
	scheduleOnce(&TaskTrackLayer::reShowEffectMod, kRingRest);
}
