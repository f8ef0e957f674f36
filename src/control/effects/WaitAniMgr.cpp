/*
 * Shows one panel with an animation and a text over the scene and takes touches while it is there.
 * SetWaitAniByKey collects keys and builds the panel for the first; RemoveWaitAnimation, a forced
 * removal and the scheduled time all end in Uncover. setLayerTarget has to put the node into a
 * scene for the panel to be seen.
 */
#include "control/effects/WaitAniMgr.h"
#include "control/Style.h"
#include "data/Texts.h"
#include "engine/Director.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "world/UrvaAnim.h"
#include <algorithm>

using namespace engine;

constexpr int kZ = 10000, kPriority = -145;

bool WaitAniMgr::init() {
	setPriority(kPriority);
	return Node::init();
}

void WaitAniMgr::setLayerTarget(Node* scene) {
	setContentSize(director().windowSize());
	if (scene && parent() != scene) scene->addChild(this, kZ);
}

bool WaitAniMgr::IsAwaited(int key) const { return std::find(m_keys.begin(), m_keys.end(), key) != m_keys.end(); }

void WaitAniMgr::SetWaitAniByKey(int key, const std::string& text, int, float seconds) {
	if (!IsAwaited(key)) m_keys.push_back(key);
	// Later requests only add their key; the text and the time of the first stay.
	if (m_panel) return;
	m_panel = Sprite::create("waiting_tip_bg.qelp");
	if (!m_panel) m_panel = Sprite::create();
	const Size window = director().windowSize(), size = m_panel->size();
	m_panel->setPosition(window.width / 2, window.height / 2);
	addChild(m_panel);

	UrvaAnim* circle = UrvaAnim::create();
	circle->initAnimWithName("jiazaiquan.qelp", "jiazaiquan.ani");
	circle->PlayActionRepeat(0, 0.1f, false);
	circle->setScale(0.6f);
	circle->setPosition(size.width / 2, 50);
	m_panel->addChild(circle, 1);

	m_text = Label::create(text, GetGlobalFontName(), Style::kTextSize);
	m_text->setPosition(size.width / 2, size.height - 40);
	m_panel->addChild(m_text, 1);

	setTouchEnabled(true);
	scheduleOnce(&WaitAniMgr::Uncover, seconds);
}

static bool IsOwn(int key) { return key >= kWaitForPets; }

void WaitAniMgr::RemoveWaitAnimation(int key) {
	// With 5 and kWaitForPets awaited, an answer to 5 changes nothing, while kWaitForPets ends
	// both.
	if (!m_panel || !IsAwaited(key) || (!IsOwn(key) && std::any_of(m_keys.begin(), m_keys.end(), IsOwn))) return;
	m_keys.clear();
	Uncover();
}

void WaitAniMgr::ForceRemoveWaitAnimation() { Uncover(); }

void WaitAniMgr::Uncover() {
	// Else the time of this cover could take away the next one early.
	unschedule(&WaitAniMgr::Uncover);
	setTouchEnabled(false);
	if (m_panel) m_panel->removeFromParent();
	m_panel = nullptr;
	// A WaitKey left behind would keep ordinary answers from ending the next cover.
	m_keys.erase(std::remove_if(m_keys.begin(), m_keys.end(), IsOwn), m_keys.end());
}

void WaitAniMgr::UpdateMsg(const std::string& text) {
	if (m_text) m_text->setText(text);
}
