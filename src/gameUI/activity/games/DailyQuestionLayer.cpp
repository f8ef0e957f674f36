/*
 * Runs the daily quiz as a loop. ReadQuestion shows a question and starts the clock, a button or
 * the end of the time sends the answer, ReadMark shows the result, and two seconds later GoOn asks
 * for the next question or ends the quiz. m_awaitsAnswer holds from the arrival of a question
 * until it is answered or marked, and m_isMarked tells that the mark has come. Between them they
 * keep a question from being answered twice and the quiz from ending too early.
 */
#include "gameUI/activity/games/DailyQuestionLayer.h"
#include "control/kit/Countdown.h"
#include "control/kit/Digits.h"
#include "data/Fields.h"
#include "data/Texts.h"
#include "data/stores/CMainMenu.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/MenuButtons.h"
#include "net/activity/Quiz.h"
#include "shell/link/qov_Stream.h"

using namespace engine;

namespace {

constexpr int kClose = 100, kFirstAnswer = 101, kAnswers = 4;
enum Text {
	kTextAnsweredAlready = 21815,
	kTextTotal = 21816,
	kTextBehindSeconds = 25029,
	kTextTitle = 27004,
};
enum LabelIndex {
	// The order is that of the eleven labels in m_Label: the answers take 3 to 6, so kScore is 7
	// and kQuestionValue 10.
	kTitle,
	kClockPlace,
	kQuestion,
	kFirstAnswerText,
	kScore = kFirstAnswerText + kAnswers,
	kTotal,
	kHits,
	kQuestionValue // comes with the question
};
enum Mark {
	kMissed, // the right answer comes with it
	kHit
};
constexpr int kLastQuestion = 5, kSecondsToAnswer = 20, kNumberDigits = 29;
constexpr float kMarkSeconds = 2;
constexpr Point kMarkerPlaces[kAnswers] = {{419, 270}, {820, 270}, {419, 180}, {670, 180}};

std::string SecondsText(int seconds) { return std::to_string(seconds) + Str(kTextBehindSeconds); }

}

DailyQuestionLayer* DailyQuestionLayer::create() { return Create<DailyQuestionLayer>(); }

bool DailyQuestionLayer::init() {
	static const Button<DailyQuestionLayer> kButtons[] = {
		{kClose, &DailyQuestionLayer::CloseWindow},
		{kFirstAnswer, kFirstAnswer + kAnswers - 1, &DailyQuestionLayer::Choose},
	};
	SetClickingButtons("touchDatiMenu", kButtons);
	if (!InitWindow("ccb/dati.ccbi", {-133})) return false;
	m_marker = AddPicture(Root(), "dati_right.qelp", {0, 0, Anchor::kCentre, 10});
	m_marker->setRotation(45);
	ShowAll({m_marker, m_wrongSprite, m_rightSprite}, false);
	m_Label[kClockPlace]->setText("");
	m_clock = AddLabel(Root(), "", {m_Label[kClockPlace]->position() + Point{15, 0}, Anchor::kCentre, 10}, {Style::kSmallSize, Style::kDarkGreen});
	for (int number : {kScore, kTotal, kHits, kQuestionValue}) ShowDigits(m_Label[number], 0);
	PageRequests::AskLater(this, {this, &DailyQuestionLayer::AskForQuestion}); // a mark, or the next one, may have got lost
	return true;
}

void DailyQuestionLayer::SwitchButton(bool on) {
	// The flag is set even when the menu isn't open and there is no button to switch.
	MenuStore().setActive(on, MenuFlag::kQuiz);
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->TurnOnDailyQuestionButton(on);
}

void DailyQuestionLayer::DEAL_QUESTION_INFO(int op, qov_Stream& body) {
	ShowAll({m_marker, m_wrongSprite, m_rightSprite}, false);
	if (op == QuizOp::kBegin) ReadQuestion(body);
	if (op == QuizOp::kAnswer) ReadMark(body);
}

void DailyQuestionLayer::ReadQuestion(qov_Stream& body) {
	// Number, value, question and answers have to be taken from the stream in just this order.
	m_question = body.ReadByte();
	ShowDigits(m_Label[kQuestionValue], body.ReadByte());
	m_Label[kQuestion]->setText(body.ReadString());
	// The added bar ends the last answer like the others: A|B|C|D becomes A|B|C|D|.
	Fields answers(body.ReadString() + '|', '|');
	for (int answer = 0; answer < kAnswers; ++answer) {
		std::string text;
		answers.Read(text);
		m_Label[kFirstAnswerText + answer]->setText(text);
	}

	m_Label[kTitle]->setText(Str(kTextTitle));
	m_spriteIndex->removeAllChildren();
	ShowDigits(m_spriteIndex, m_question, kNumberDigits, {64, 20});
	m_answer = 0;
	m_awaitsAnswer = true;
	EnableAnswers(true);
	touches().noteChange();
	unschedule(&DailyQuestionLayer::GoOn); // it has come unasked
	ShowCountdown(m_clock, Deadline::In(kSecondsToAnswer), SecondsText, {this, &DailyQuestionLayer::RunOut});
}

void DailyQuestionLayer::EnableAnswers(bool areEnabled) {
	for (int answer = 0; answer < kAnswers; ++answer) Item(kFirstAnswer + answer)->setEnabled(areEnabled);
}

void DailyQuestionLayer::Choose(int button) {
	// Buttons 101 to 104 stand for answers 1 to 4.
	if (m_awaitsAnswer) return Answer(button - kFirstAnswer + 1);
	Tip(kTextAnsweredAlready);
	EnableAnswers(false);
}

void DailyQuestionLayer::Answer(int answer) {
	m_answer = answer;
	// With m_isMarked cleared, GoOn can't end the quiz before the last question has its mark.
	m_awaitsAnswer = m_isMarked = false;
	// Otherwise the clock would run out and send 0 as a second answer.
	StopCountdown(m_clock);
	MsgDealMgr::QueryAnswer(answer);
}

void DailyQuestionLayer::ReadMark(qov_Stream& body) {
	const int mark = body.ReadByte();
	// Replaces the player's choice, so that the marker below points at the right answer; after a
	// hit the choice already is the right one.
	if (mark == kMissed) m_answer = body.ReadByte();
	if (mark == kMissed || mark == kHit) {
		const int64_t score = body.ReadUInt();
		m_total += score;
		m_hits += mark == kHit;
		ShowDigits(m_Label[kScore], score);
		ShowDigits(m_Label[kTotal], m_total);
		ShowDigits(m_Label[kHits], m_hits);
	}
	// An answer outside 1 to 4, such as a 0 that no mark has replaced, falls back to the first
	// place.
	m_marker->setPosition(kMarkerPlaces[m_answer >= 1 && m_answer <= kAnswers ? m_answer - 1 : 0]);
	m_marker->setVisible(true);
	m_rightSprite->setVisible(mark == kMissed); // the layouts have these two names the other way round
	m_wrongSprite->setVisible(mark == kHit);
	m_awaitsAnswer = false;
	m_isMarked = true;
	StopCountdown(m_clock);
	scheduleOnce(&DailyQuestionLayer::GoOn, kMarkSeconds);
}

void DailyQuestionLayer::GoOn() {
	// Question 5 ends the quiz only once it is marked; otherwise a question is asked for again.
	if (m_question != kLastQuestion || !m_isMarked) {
		ShowDigits(m_Label[kScore], -1);
		return AskForQuestion();
	}
	Tip(Format("[c4]%s%d[/c4]", Str(kTextTotal), m_total));
	SwitchButton(false);
	removeFromParent();
}

void DailyQuestionLayer::AskForQuestion() { MsgDealMgr::QueryQuestion(QuizOp::kBegin); }

void DailyQuestionLayer::DoExitAnswer() {
	MsgDealMgr::QueryQuestion(QuizOp::kGiveUp);
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->TurnOnDailyQuestionButton(false);
	Finish();
}
