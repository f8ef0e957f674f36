/*
 * Queues short messages and moves them through three stages on the host node. SetCenterTip appends
 * a text, EnterNext builds a band for the front one, Arrive adds it to the settled tips and lets
 * the next enter, and Leave takes it out and fades it away. m_entering keeps a second tip from
 * starting before the first has arrived. Without a host the texts wait in the queue until
 * SetParentTarget gives one.
 */
#include "control/effects/TipsMgr.h"
#include "control/ScreenMgr.h"
#include "control/text/AysLabel.h"
#include "engine/Action.h"
#include "engine/NineSlice.h"
#include <algorithm>

using namespace engine;

namespace {

constexpr Point kPlace{480, 267}; // of a tip that arrives
constexpr float kSlideTime = 0.3f, kLifeTime = 2; // the life counts from the beginning
constexpr size_t kMostSettled = 3;
constexpr int kZ = 200, kTextTag = 1;

}

void TipsMgr::SetParentTarget(Node* scene) {
	if (m_host == scene) return;
	m_host = scene;
	m_settled.clear(); // they went with the old scene
	// Sets m_entering anew, so a tip that was still entering in the old scene can't hold up the
	// queue.
	EnterNext();
}

void TipsMgr::SetCenterTip(const std::string& text) {
	if (text.empty()) return;
	m_queue.push_back(text);
	if (!m_entering) EnterNext();
}

void TipsMgr::SetDelayTips(const std::vector<std::string>& texts) { m_held = texts; }
void TipsMgr::ClearDelayTips() { m_held.clear(); }

void TipsMgr::PlayDelayTips() {
	const std::vector<std::string> held = std::move(m_held);
	m_held.clear();
	for (const std::string& text : held) SetCenterTip(text);
}

void TipsMgr::EnterNext() {
	m_entering = m_host && !m_queue.empty();
	if (!m_entering) return;

	NineSlice* band = NineSlice::create("UI/BattleVectoryBkg1.qelp");
	if (!band) band = NineSlice::create();
	band->setInsets(6, 4, 6, 4);
	const Point place = ScreenMgr::GetInstance()->GetRelativePointByCenterUI(kPlace);
	band->setPosition(place - Point{0, band->size().height});
	band->setOpacity(0);
	m_host->addChild(band, kZ);

	AysLabel* text = AysLabel::create();
	text->transToShadowColor(true);
	RichTextStyle style;
	style.width = Style::kDesignWidth;
	style.fontSize = 24;
	style.color = Style::kWhite;
	style.priority = -130;
	style.shadow = false;
	text->Init(m_queue.front(), style);
	m_queue.pop_front();
	const Size size = text->textRect().size();
	band->setContentSize({size.width + 140, size.height + 13});
	text->setPosition(70, band->size().height - 2);
	text->setOpacity(0);
	band->addChild(text, 1, kTextTag);

	band->runAction(action::sequence({action::moveTo(kSlideTime, place), action::call(this, &TipsMgr::Arrive)}));
	band->runAction(action::sequence({action::delay(kLifeTime), action::call(this, &TipsMgr::Leave)}));
	band->runAction(action::fadeIn(kSlideTime));
	text->runAction(action::fadeIn(kSlideTime));
}

void TipsMgr::Arrive(Node* tip) {
	m_settled.emplace_back(tip);
	for (const WeakPtr<Node>& settled : m_settled)
		if (settled) settled->runAction(action::moveBy(kSlideTime, {0, settled->size().height}));
	// With several texts queued, tips arrive at 0.3, 0.6, 0.9 and 1.2 seconds; the fourth makes
	// the size 4, and the first goes before its 2 seconds are over.
	if (m_settled.size() > kMostSettled) Leave(m_settled.front());
	EnterNext();
}

void TipsMgr::Leave(Node* tip) {
	m_settled.erase(std::remove_if(m_settled.begin(), m_settled.end(), [tip](const WeakPtr<Node>& one) { return !one || one == tip; }), m_settled.end());
	if (!tip) return;
	// Also drops the pending Leave of a tip that goes early, which would otherwise start its exit
	// a second time.
	tip->stopAllActions();
	tip->runAction(action::sequence({action::sineIn(action::moveBy(kSlideTime, {0, tip->size().height})), action::removeSelf()}));
	tip->runAction(action::fadeOut(kSlideTime));
	if (Node* text = tip->childByTag(kTextTag)) text->runAction(action::fadeOut(kSlideTime));
}
