/*
 * Sends the quiz's requests and answers, opens or closes its window by the replies and switches
 * its button.
 */
#include "net/activity/Quiz.h"
#include "gameUI/activity/games/DailyQuestionLayer.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "shell/link/Request.h"

namespace MsgDealMgr {
void QueryQuestion(int op) { Request(Msg::kQuiz).Byte(op).Send(); }
void QueryAnswer(int answer) { Request(Msg::kQuiz).Byte(QuizOp::kAnswer).Byte(answer).Send(); }
}

static void DealQuiz(qov_Stream& body) {
	const int op = body.ReadByte();
	// The result is read for kBegin alone. When it isn't a failure, the next branch takes over,
	// and the window reads on from behind that byte.
	if (op == QuizOp::kBegin && body.ReadByte() == Result::kFailed) {
		RemoveWindow<DailyQuestionLayer>();
		if (InGameLayer()) DailyQuestionLayer::SwitchButton(false);
		TipText(body);
	} else if (op <= QuizOp::kAnswer) {
		if (auto* quiz = OpenWindow<DailyQuestionLayer>()) quiz->DEAL_QUESTION_INFO(op, body);
	} else if ((op == QuizOp::kOpens || op == QuizOp::kCloses) && InGameLayer()) {
		// These two need no window, but do nothing outside the game layer.
		DailyQuestionLayer::SwitchButton(op == QuizOp::kOpens);
	}
}

static const Replies kQuiz{{Msg::kQuiz, DealQuiz}};
