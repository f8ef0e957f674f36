/*
 * Reads lists of tasks and shows one list in a window of its own. ReadTasks turns part of a
 * message into a fixed array, which the caller keeps; Show later makes a window, adds it to the
 * in-game layer and fills it through LoadTask. Captions get their colour in init, texts and states
 * only with the data.
 */
#include "gameUI/activity/events/KunLunTaskLayer.h"
#include "control/ScreenMgr.h"
#include "control/Window.h"
#include "data/Texts.h"
#include "data/stores/CHero.h"
#include "net/Replies.h"

using namespace engine;

static constexpr int kTextDone = 26517, kTextNotDone = 26512;
static constexpr Color kCaptionColor{248, 232, 49}, kRewardColor = Style::kOchre, kDoneColor = Style::kDarkGreen;

KunLunTaskLayer::Tasks KunLunTaskLayer::ReadTasks(qov_Stream& body, int textsOfEach) {
	Tasks tasks;
	ReadList(body, body.ReadByte(), [&](int index) {
		KunLunShanTask task;
		task.name = body.ReadString();
		// The caller's number must match what the message holds, or every later read is shifted.
		// It may not exceed 3, the size of texts.
		for (int text = 0; text < textsOfEach; ++text) task.texts[text] = body.ReadString();
		task.isDone = body.ReadByte() == 1;
		// A task past the array is still read in full, since more data, such as the second Kunlun
		// list, can follow in the same message.
		if (index < kTasks) tasks[size_t(index)] = task;
	});
	return tasks;
}

void KunLunTaskLayer::Show(const Tasks& tasks) {
	constexpr int kZ = 99;
	// Without an in-game layer there is nothing to hold the window, so none is made.
	KunLunTaskLayer* window = InGameLayer() ? create() : nullptr;
	if (!window) return;
	InGameLayer()->addChild(window, kZ);
	window->LoadTask(tasks);
	ScreenMgr::GetInstance()->ConvertNodePoint(window, {276, 100});
}

KunLunTaskLayer* KunLunTaskLayer::create() { return Create<KunLunTaskLayer>(); }

bool KunLunTaskLayer::init() {
	static const Button<KunLunTaskLayer> kButtons[] = {{100, &KunLunTaskLayer::CloseWindow}};
	SetButtons("touchhuodongMenu", kButtons);
	constexpr int kPriority = -135; // ahead of the buttons that open it, or each tap on them would add one more
	if (!InitWindow("ccb/huodong_kuilunshang_renwu.ccbi", {kPriority, false, WindowLook::kPage})) return false;
	for (const Text& title : m_taskLabel) title->setColor(kCaptionColor);
	for (const TaskLabels& labels : m_labels) {
		for (const Text& caption : labels.captions) caption->setColor(kCaptionColor);
		// A debate's tasks have no third text.
		if (MySceneType() == CHero::kDebate) labels.texts[1]->setPosition(labels.texts[1]->position() + Point{0, -15});
	}
	return true;
}

void KunLunTaskLayer::LoadTask(const Tasks& tasks) {
	for (int index = 0; index < kTasks; ++index) {
		const KunLunShanTask& task = tasks[size_t(index)];
		const TaskLabels& labels = m_labels[index];
		// Skipping leaves the labels as they were. That suits a new window; filling the same one
		// twice could leave an earlier task's texts in this place.
		if (task.name.empty()) continue;
		m_taskLabel[index]->setText("【" + task.name + "】");
		for (size_t text = 0; text < std::size(task.texts); ++text) {
			labels.texts[text]->setText(task.texts[text]);
			labels.texts[text]->setColor(text == 0 ? Style::kRed : kRewardColor);
		}
		labels.state->setText(Str(task.isDone ? kTextDone : kTextNotDone));
		labels.state->setColor(task.isDone ? kDoneColor : Style::kRed);
	}
}
