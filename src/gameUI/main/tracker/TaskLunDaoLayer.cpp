/*
 * Shows two groups of tasks, a value for each group and the time until the next boss. init asks
 * the server for the state; ReadLunDaoInfo takes the answer and builds the whole cell anew, and
 * updateTask then changes single labels in place. The two groups run through everything as index 0
 * and 1: in kGroups, in m_groups, in the buttons' ids and in the tags, where the second group's
 * tag is one less.
 */
#include "gameUI/main/tracker/TaskLunDaoLayer.h"
#include "data/Texts.h"
#include "net/Common.h"
#include "net/activity/LunDao.h"
#include "shell/link/qov_Stream.h"
#include <algorithm>
#include <iterator>

using namespace engine;

namespace {

constexpr int kTasks = KunLunTaskLayer::kTasks, kTextsOfTask = 2;
constexpr int kTextDoneCount = 27855, kTextOpen = 27856, kTextAllDone = 27857, kTextNextBoss = 27843;
constexpr Color kPlain{231, 227, 211}, kOpenColor{234, 232, 1}, kDoneColor{40, 234, 28}, kJustDoneColor = Style::kDarkGreen;

// The order must match m_groups, since one index is used for both.
constexpr struct {
	const char* button;
	float buttonY, top;
	int valueText;
} kGroups[] = {
	{"renwu_lundaodi.qelp", -46, 0, 27842},
	{"renwu_lundoaguai.qelp", -140, -92, 27847},
};

// The kinds of a message to updateTask. Those of the two groups are neighbours, so subtracting the
// first gives the group: kind 5 less kFirstTask is 1.
enum Change {
	kFirstValue = 2,
	kSecondValue = 3,
	kFirstTask = 4,
	kSecondTask = 5,
	kTime = 6
};

}

int TaskLunDaoLayer::Group::DoneCount() const {
	return int(std::count_if(tasks.begin(), tasks.end(), [](const KunLunShanTask& task) { return task.isDone; }));
}

TaskLunDaoLayer* TaskLunDaoLayer::create() { return Create<TaskLunDaoLayer>(); }

bool TaskLunDaoLayer::init() {
	if (!InitContest("lundao_titlebg.qelp")) return false;
	MsgDealMgr::QueryLunDaoInfo(LunDaoOp::kInfo, -1);
	return true;
}

// The reads must keep this order, because each one moves the stream on: both values come before
// the times, and the tasks of both groups last.
void TaskLunDaoLayer::ReadLunDaoInfo(qov_Stream& body) {
	// Read only to get past it.
	body.ReadUInt();
	for (Group& group : m_groups) group.value = body.ReadWord();
	m_end = ReadShortDeadline(body);
	m_totalTime = body.ReadWord();
	for (Group& group : m_groups) group.tasks = KunLunTaskLayer::ReadTasks(body, kTextsOfTask);
	ReloadTaskInfo();
}

void TaskLunDaoLayer::ReloadTaskInfo() {
	constexpr int kPanels = 3;
	Node* cell = NewCell(kHeight, false);
	for (int panel = 0; panel < kPanels; ++panel) AddGround(cell, {kWidth, kHeight / kPanels - 2}, -kHeight / kPanels * float(panel));

	for (int group = 0; group < int(std::size(kGroups)); ++group) {
		const auto& look = kGroups[group];
		const int done = m_groups[group].DoneCount();
		// The group goes along as the button's id and comes back as the argument of OpenTasks.
		AddIdButton(cell, look.button, {50, look.buttonY, Anchor::kCentre, 1}, priority(), {this, &TaskLunDaoLayer::OpenTasks}, group);
		Write(kStatus - group, Str(done == kTasks ? kTextAllDone : kTextOpen), {255, look.top - 20}, done == kTasks ? kDoneColor : kOpenColor, Anchor::kRight);
		Write(kDoneCount - group, Str(kTextDoneCount, done), {100, look.top - 43}, kPlain);
		// Made empty here because ShowValue only rewrites a label, as it also does for later
		// updates.
		Write(kValue - group, "", {100, look.top - 70}, kPlain);
		ShowValue(group);
	}

	Node* frame = AddPicture(cell, "wupingkuang.qelp", {50, -230});
	AddPicture(frame, "MonsterHead/MonsterHead31.qelp", Middle(frame))->setScale(0.9f);
	Write(kNoTag, Str(kTextNextBoss), {100, -215}, kPlain);
	AddBar(kBar, {93, -250});
	Write(kClock, "", {173, -250}, Style::kWhite, Anchor::kCentre);
	ShowTime(kBar, kClock, m_end, m_totalTime);
}

void TaskLunDaoLayer::ShowValue(int group) { Rewrite(kValue - group, Str(kGroups[group].valueText, m_groups[group].value)); }

void TaskLunDaoLayer::updateTask(int kind, int value, int index) {
	switch (kind) {
	case kFirstValue:
	case kSecondValue:
		m_groups[kind - kFirstValue].value = value;
		return ShowValue(kind - kFirstValue);
	case kFirstTask:
	case kSecondTask:
		return FinishTask(kind - kFirstTask, index);
	case kTime:
		// The wait begins anew, so the message's value becomes both the full length of the bar and
		// the time left.
		m_end = Deadline::In(m_totalTime = value);
		return ShowTime(kBar, kClock, m_end, m_totalTime);
	}
}

// The index counts from 1.
void TaskLunDaoLayer::FinishTask(int group, int index) {
	// Index 3 marks tasks[2]; 0 or anything above kTasks is dropped before it can reach outside
	// the tasks.
	if (index < 1 || index > kTasks) return;
	m_groups[group].tasks[size_t(index - 1)].isDone = true;
	Rewrite(kDoneCount - group, Str(kTextDoneCount, m_groups[group].DoneCount()));
	auto* status = FindChild<Label>(Cell(), kStatus - group);
	if (index != kTasks || !status) return;
	status->setText(Str(kTextAllDone));
	status->setColor(kJustDoneColor);
}

void TaskLunDaoLayer::OpenTasks(int group) { KunLunTaskLayer::Show(m_groups[group].tasks); }
