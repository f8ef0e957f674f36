#include "boot/account/CodeCooldown.h"
#include "data/stores/CAccount.h"
#include "data/stores/DataMgr.h"
#include "engine/platform/Clock.h"

using namespace engine;

static const int kSeconds = 60;

void CodeCooldown::Start(MenuItem* button, Node* caption, Color color) {
	m_button = button;
	m_caption = caption;
	End();
	const int64_t left = DataMgr::GetInstance()->GetAccount().phoneCodeTime + kSeconds - wallSeconds();
	if (left < 1 || !caption->parent()) return;
	Wait(true);
	m_timer = TimerLabel::CreateTimer(float(std::min<int64_t>(left, kSeconds)), TimerLabel::kSeconds, 20, color, 0.5f);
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
