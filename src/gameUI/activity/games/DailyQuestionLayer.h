#pragma once
#include "gameUI/activity/games/DailyGame.h"

class qov_Stream;

// The daily quiz: five questions with four answers each, and twenty seconds for each.
class DailyQuestionLayer : public DailyGame {
public:
	static constexpr WindowPlace kPlace{57, 10};
	static DailyQuestionLayer* create();
	bool init() override;

	static void SwitchButton(bool on); // the main menu's, with its flag
	void DEAL_QUESTION_INFO(int op, qov_Stream& body); // a question or its mark
	void DoExitAnswer(); // gives up for today

private:
	void ReadQuestion(qov_Stream& body);
	void ReadMark(qov_Stream& body);
	void EnableAnswers(bool areEnabled);
	void Choose(int button);
	void Answer(int answer); // from 1; 0: none
	void RunOut() { Answer(0); }
	void GoOn();
	void AskForQuestion();

	WIDGET(Menu, m_datiMenu);
	WIDGETS(Label, m_Label, 11);
	WIDGET(Sprite, m_wrongSprite);
	WIDGET(Sprite, m_rightSprite);
	WIDGET(Node, m_spriteIndex);
	engine::RefPtr<engine::Label> m_clock;
	engine::RefPtr<engine::Sprite> m_marker;
	int64_t m_total = 0;
	int m_question = 0, m_answer = 0, m_hits = 0;
	bool m_awaitsAnswer = false, m_isMarked = false;
};
