/*
 * Keeps the bar's drawn width apart from its target and lets Fill move the one towards the other,
 * frame by frame, after StartFilling has started it.
 */
#include "gameUI/main/menu/ExpBar.h"
#include "control/Page.h"
#include "control/effects/ParticleMgr.h"
#include <algorithm>

constexpr float kStarsFlight = 1; // seconds
constexpr float kFillPerSecond = 0.5f;

ExpBar* ExpBar::create() { return engine::Create<ExpBar>(); }

bool ExpBar::init() {
	if (!Sprite::init()) return false;
	setPicture("UI/EXPse.qelp");
	return true;
}

void ExpBar::Show(int level, float fraction) {
	if (m_target < 0) {
		CutBar(this, m_shown = fraction);
	} else if (level != m_level || fraction != m_target) {
		// From level 5 to 7 this adds two whole runs; a fall in level cannot take it below 0.
		m_levelUps = std::max(0, m_levelUps + level - m_level);
		// During a running animation just the target and the runs change, and Fill picks them up.
		if (!m_isAnimating) {
			if (fraction != m_target) ParticleMgr::GetInstance()->InitParticle(m_shown * Style::kDesignWidth);
			scheduleOnce(&ExpBar::StartFilling, kStarsFlight);
		}
		m_isAnimating = true;
	}
	m_level = level;
	m_target = fraction;
}

void ExpBar::StartFilling() {
	unschedule(&ExpBar::StartFilling);
	schedule(&ExpBar::Fill);
}

void ExpBar::Fill(float dt) {
	m_shown += kFillPerSecond * dt;
	// With 0.9 shown, one level-up and a target of 0.2, the bar first runs to 1, drops to 0 and
	// then stops at 0.2. The target must not count while runs are left, or the bar would stop at
	// once.
	if (m_levelUps == 0 && m_shown >= m_target) {
		m_shown = m_target;
		m_isAnimating = false;
		unschedule(&ExpBar::Fill);
	} else if (m_shown >= 1) {
		m_shown = 0;
		--m_levelUps;
	}
	CutBar(this, m_shown);
}
