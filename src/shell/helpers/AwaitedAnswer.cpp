#include "shell/helpers/AwaitedAnswer.h"
#include "shell/GameScene.h"
#include "shell/link/OpenQuestions.h"

void AwaitedAnswer::Await(int seconds) {
	const Deadline::Counting fromNow(0);
	m_end = Deadline::In(seconds);
	m_connection = OpenQuestions::Connection();
	m_heartbeat = Beats().sent;
}

void AwaitedAnswer::MayHaveCome() {
	const Deadline::Counting fromNow(0);
	if (m_end.SecondsLeft() > 1) m_end = Deadline::In(1);
	m_connection = kNone;
}

bool AwaitedAnswer::IsDue() const {
	if (m_connection == kNone) return !m_end.IsOver();
	const GameScene* scene = GameScene::Current();
	const Heartbeats& beats = Beats();
	if (m_connection != OpenQuestions::Connection()) return (scene && scene->m_isComingBack) || !beats.IsToldAnew();
	return !m_end.IsOver() || (beats.sent > m_heartbeat && beats.answered <= m_heartbeat);
}
