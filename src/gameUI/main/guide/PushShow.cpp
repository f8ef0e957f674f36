/*
 * Shows an unlocked feature's icon on a dark stage and then flies it to its place. The stage
 * appears after half a second and goes with a tap or a timer; m_leaves is called at take-off and
 * m_arrived after the flight. The layer doesn't remove itself: that is left to the receiver of
 * m_arrived.
 */
#include "gameUI/main/guide/PushShow.h"
#include "control/ScreenMgr.h"
#include "control/effects/SoundMgr.h"
#include "control/kit/Place.h"
#include "engine/Action.h"
#include "engine/Log.h"
#include "gameUI/main/guide/Spotlight.h"

using namespace engine;

static constexpr int kPriority = -149, kDimming = 125, kSoundUnlocked = 47;
static constexpr float kUntilShown = 0.5f, kLongest = 10, kFlight = 0.5f;
static constexpr float kCaptionedScale = 0.7f;

static Point InPanel(float x, float y) { return ScreenMgr::GetInstance()->GetRelativePointByCenterUI({x, y}); }

PushShow* PushShow::create(const Icon& icon, const Callback<>& leaves, const Callback<>& arrived) { return Create<PushShow>(icon, leaves, arrived); }

bool PushShow::init(const Icon& icon, const Callback<>& leaves, const Callback<>& arrived) {
	if (!Layer::init()) return false;
	m_look = icon;
	m_leaves = leaves;
	m_arrived = arrived;
	setPriority(kPriority);
	setTouchEnabled(true);
	scheduleOnce(&PushShow::setHighLightRect, kUntilShown);
	return true;
}

void PushShow::setHighLightRect() {
	m_stage = Spotlight::create({475, 330, 1, 1}, kDimming);
	addChild(m_stage);
	AddPicture(m_stage, "UI/di.qelp", InPanel(480, 340));
	AddPicture(m_stage, "UI/wenzi.qelp", InPanel(480, 430));
	m_icon = Put(this, Sprite::create(m_look.picture), InPanel(480, 360));
	if (Check(m_icon) && !m_look.caption.empty()) {
		AddPicture(m_icon, m_look.caption, {m_icon->size().width / 2, 0});
		m_icon->setScale(kCaptionedScale);
	}
	SoundMgr::GetInstance()->PlayEffect(kSoundUnlocked);
	// Ends 10 seconds after creation, 9.5 from here.
	scheduleOnce(&PushShow::PlayPushEffect, kLongest - kUntilShown);
}

bool PushShow::touchBegan(const Touch&) {
	// Without a stage, before it appears or during the flight, a tap is swallowed and does
	// nothing.
	if (m_stage) PlayPushEffect();
	return true;
}

void PushShow::PlayPushEffect() {
	// After a tap the timer would otherwise find no stage.
	unschedule(&PushShow::PlayPushEffect);
	m_stage->removeFromParent();
	m_stage = nullptr;
	// Without a picture nothing flies, and m_leaves isn't called.
	if (!m_icon) return m_arrived();
	m_icon->runAction(action::sequence({action::sineInOut(action::moveTo(kFlight, m_look.home)), action::call(m_arrived)}));
	m_leaves();
}
