#pragma once
#include "control/Window.h"
#include "engine/Callback.h"
#include <string>

class LayerEx;

// A question comes when others want it, and could be answered by a tap that was meant for what lay there before: the map, a button,
// another question. Every dialog that asks holds one of these: it takes no touch for the first half second in which it is seen.
class QuestionToPlayer : public engine::Node {
public:
	static QuestionToPlayer* AddTo(LayerEx* dialog);
	void MustBeAnswered() { m_isUrgent = true; } // it can't be put off

	void enter() override;
	void exit() override;

private:
	friend void ShowQuestion(engine::Node* parent, LayerEx* dialog, WindowPlace place);
	void StepAside();
	void Return();

	bool m_isUrgent = false;
};

// A message may put its question in the place of an open one. What can't be put off waits below and returns; but of two with the
// same answer only the new one stays, as the answer doesn't say which was meant.
void ShowQuestion(engine::Node* parent, LayerEx* dialog, WindowPlace place);

// The server says that the question with this answer is over, wherever it stands.
void EndQuestion(const engine::Callback<engine::Node*>& ok);
void EndEscortNotices(); // the escort is over, and they would lead on to its mine

bool IsNpcWaiting(); // for the answer to a question or a talk
bool HasQuestionToPlayer(int player); // what he asks, not what is asked about him
// Who asks the same again and again would else bring a new one each time, which takes no tap yet.
bool IsAskedAlready(const std::string& text, const engine::Callback<engine::Node*>& ok);
