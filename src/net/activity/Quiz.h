#pragma once

// Msg::kQuiz
namespace QuizOp {
enum {
	kBegin = 1, // and each further question
	kAnswer = 2,
	kGiveUp = 3,
	kOpens = 4,
	kCloses = 5,
};
}

namespace MsgDealMgr { // tolua_export
void QueryQuestion(int op); // tolua_export
void QueryAnswer(int answer); // to the quiz's question, from 1; 0: none
} // tolua_export
