#include "shell/helpers/AwaitedAnswer.h"
#include "shell/GameScene.h"
#include "shell/link/OpenQuestions.h"

// The server answers in the order in which it was asked: with the last heartbeat, all that went before it.
static bool OwesAnswers() {
	const GameScene* scene = GameScene::Current();
	return scene && (scene->m_isComingBack || scene->m_heartSilence > 0);
}

void AwaitedAnswer::Await() {
	const Deadline::Counting fromNow(0);
	m_end = Deadline::In(kLongest);
	m_connection = OpenQuestions::Connection();
}

void AwaitedAnswer::MayHaveCome() {
	const Deadline::Counting fromNow(0);
	if (m_end.SecondsLeft() > 1) m_end = Deadline::In(1);
	m_connection = kNone;
}

bool AwaitedAnswer::IsDue() const {
	if (m_connection == kNone) return !m_end.IsOver();
	return (m_connection == OpenQuestions::Connection() && !m_end.IsOver()) || OwesAnswers();
}
