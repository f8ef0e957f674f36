#include "boot/account/CodeCooldown.h"
#include "data/stores/CAccount.h"

using namespace engine;

void CodeCooldown::Answered(bool isSent) { MyAccount().phoneCodePause = Deadline::In(isSent ? 60 : 0); }

void CodeCooldown::Start(MenuItem* button, Node* caption, Color color) {
	m_button = button;
	m_caption = caption;
	End();
	const int left = MyAccount().phoneCodePause.SecondsLeft();
	if (left == 0 || !caption->parent()) return;
	Wait(true);
	m_timer = TimerLabel::CreateTimer(float(left), TimerLabel::kSeconds, 20, color, 0.5f);
	m_timer->StartTiming(6, 1);
	m_timer->SetCallBack({this, &CodeCooldown::End});
	m_timer->setPosition(caption->position());
	caption->parent()->addChild(m_timer, 10, 100);
}

void CodeCooldown::Wait(bool waits) {
	m_button->setEnabled(!waits);
	m_button->setGrey(waits);
	m_caption->setVisible(!waits);
}

void CodeCooldown::End() {
	if (m_timer) m_timer->removeFromParent();
	m_timer = nullptr;
	Wait(false);
}
