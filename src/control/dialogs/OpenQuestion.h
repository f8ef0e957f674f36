#pragma once
#include "control/Window.h"
#include "engine/Callback.h"
#include <string>

class LayerEx;

// Questions lie on top of each other, with their buttons at the same points. So a tap that was meant for one could answer another
// that has just come, or that has just been uncovered. Every dialog that asks holds one of these: while others are open too, it
// takes no tap for its first half second.
class OpenQuestion : public engine::Node {
public:
	static OpenQuestion* AddTo(LayerEx* dialog);
	void MustBeAnswered() { m_isUrgent = true; } // it can't be put off

	void enter() override;
	void exit() override;
	bool touchBegan(const engine::Touch&) override { return true; }

private:
	friend void ShowQuestion(engine::Node* parent, LayerEx* dialog, WindowPlace place);
	void KeepTapsOff();
	void TakeTaps() { setTouchEnabled(false); }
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
bool HasOpenQuestion(int player); // what he asks, not what is asked about him
// Who asks the same again and again would else bring a new one each time, which takes no tap yet.
bool IsAskedAlready(const std::string& text, const engine::Callback<engine::Node*>& ok);
