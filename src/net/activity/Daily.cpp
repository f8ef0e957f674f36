/*
 * Handles the messages of the daily hub, the quiz and rock, paper, scissors, each with its own row
 * in the table at the end. A hub message goes to the hub's window if that is open, otherwise it
 * only updates the stored list and the mark on the main menu's button. The quiz opens its window
 * by itself, while the guessing game needs one that is already there.
 */
#include "net/activity/Daily.h"
#include "data/stores/CActivity.h"
#include "data/stores/DataMgr.h"
#include "gameUI/activity/daily/DailyTaskLayer.h"
#include "gameUI/activity/daily/DailyTaskPage.h"
#include "gameUI/activity/games/DailyQuestionLayer.h"
#include "gameUI/activity/games/FingerGuessLayer.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/MenuButtons.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "net/activity/Activity.h"
#include "shell/link/Request.h"
#include <algorithm>

// ---- The hub

bool MsgDealMgr::DealMsgActivityList(qov_Stream& body) {
	// Another operation leaves the stored list as it was.
	if (body.ReadByte() != DailyOp::kList) return false;
	std::vector<DailyTaskInfo> activities = ParseDailyList(body.ReadString()).activities;
	const auto open = std::find_if(activities.begin(), activities.end(), [](const DailyTaskInfo& each) { return !each.remaining.empty(); });
	// With remaining "", "", "2", "" the first two are stored and the answer is true. If nothing
	// remains anywhere, the whole list is stored and the answer is false.
	DataMgr::GetInstance()->GetActivity().m_TaskList.assign(activities.begin(), open);
	return open != activities.end();
}

// The hub is usually the scripts' own.
static void DealDailyActivities(qov_Stream& body) {
	if (IsWindowOpen<DailyTaskLayer>()) {
		// The scripts read from a copy, so that body still stands at the operation when the page
		// below reads it.
		qov_Stream forScripts = body;
		GameLayer::Current()->HandleDailyTaskLayerMsg(forScripts);
		const DailyTaskLayer* hub = FindWindow<DailyTaskLayer>();
		// There may be no hub of this class although the window counts as open; then the scripts
		// alone get the message.
		if (hub && hub->Page()) hub->Page()->DealMsgActivityInfo(body);
	} else if (GameMenu* menu = FindWindow<GameMenu>()) {
		menu->addEffectToMenuItem(MenuButton::kDailyActivities, MsgDealMgr::DealMsgActivityList(body), MenuButton::kDot);
	}
}

// ---- The quiz

void MsgDealMgr::QueryAnswer(int answer) { Request(Msg::kQuiz).Byte(QuizOp::kAnswer).Byte(answer).Send(); }

static void DealQuiz(qov_Stream& body) {
	const int op = body.ReadByte();
	// The result byte is read only for kBegin, as the second condition isn't evaluated for other
	// operations. After a success the branches below go on behind that byte.
	if (op == QuizOp::kBegin && body.ReadByte() == Result::kFailed) {
		RemoveWindow<DailyQuestionLayer>();
		if (InGameLayer()) DailyQuestionLayer::SwitchButton(false);
		TipText(body);
	} else if (op <= QuizOp::kAnswer) {
		if (auto* quiz = OpenWindow<DailyQuestionLayer>()) quiz->DEAL_QUESTION_INFO(op, body);
	} else if ((op == QuizOp::kOpens || op == QuizOp::kCloses) && InGameLayer()) {
		DailyQuestionLayer::SwitchButton(op == QuizOp::kOpens);
	}
}

// ---- Rock, paper, scissors

void MsgDealMgr::QueryGuessFist(int stake, bool cheats) {
	constexpr int kPlay = 1, kFairly = 1, kCheating = 2;
	Request(Msg::kFingerGuess).Byte(kPlay).Byte(stake).Byte(cheats ? kCheating : kFairly).Send();
}

// A refusal counts as a draw, so that the player can try again.
void ReadFingerGuess(qov_Stream& body, FingerGuessLayer* game) {
	if (!game) return;
	const bool isPlayed = body.ReadByte() != Result::kFailed;
	// A refusal carries no outcome byte, so none may be read; in both cases the text comes next.
	game->ShowGuessResult(isPlayed ? body.ReadByte() : int(FingerGuess::kDrawn));
	TipText(body);
}

static void DealFingerGuess(qov_Stream& body) {
	body.ReadByte(); // the operation; there is only one
	ReadFingerGuess(body, FindWindow<FingerGuessLayer>());
}

static const Replies kDaily{
	{Msg::kDailyActivities, DealDailyActivities},
	{Msg::kQuiz, DealQuiz},
	{Msg::kFingerGuess, DealFingerGuess},
};
