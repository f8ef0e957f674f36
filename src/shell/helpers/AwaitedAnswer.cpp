#include "shell/helpers/AwaitedAnswer.h"
#include "shell/GameScene.h"
#include "shell/link/AskedOnce.h"

bool AwaitedAnswer::Begin(int seconds) {
	if (IsDue()) return false;
	Await(seconds);
	return true;
}

void AwaitedAnswer::Await(int seconds) {
	const Deadline::Counting fromNow(0);
	m_end = Deadline::In(seconds);
	m_pauseStart = Deadline::Now();
	m_pause = kPause;
	m_isTappedInVain = false;
	m_connection = AskedOnce::Connection();
}

// Behind a quick answer the pause counts from the tap, so that who taps twice a second loses none.
void AwaitedAnswer::Came() {
	if (m_connection == kNone) return;
	const Deadline::Counting fromNow(0);
	const int64_t now = Deadline::Now(), took = now - m_pauseStart;
	m_pause = took > kQuick ? kToSee : kPause - took;
	m_pauseStart = now;
	m_connection = kNone;
}

bool AwaitedAnswer::IsDue() const {
	const bool isDue = IsComing() || Deadline::Now() < m_pauseStart + (m_isTappedInVain ? kPause : m_pause);
	m_isTappedInVain |= isDue;
	return isDue;
}

bool AwaitedAnswer::IsComing() const {
	if (m_connection == kNone) return false;
	const GameScene* scene = GameScene::Current();
	if (m_connection != AskedOnce::Connection()) return (scene && scene->m_isComingBack) || !AskedOnce::IsToldAnew();
	// Time in which the network stands still doesn't count. A heartbeat on its way doesn't bring back what ended long ago.
	const Deadline::Counting lastHeard(Deadline::Now() - int64_t(scene ? scene->m_heartSilence * 1000 : 0));
	return !m_end.IsOver();
}
