/*
 * Sends a burst of stars from the middle of the screen to a target point. Both entry points end in
 * Fly, which builds the particles and chains their wait, flight and removal; the one for the pet
 * dungeon also passes a callback that saves the new count when they arrive.
 */
#include "control/effects/ParticleMgr.h"
#include "control/ScreenMgr.h"
#include "control/Style.h"
#include "data/stores/CWorld.h"
#include "engine/Action.h"
#include "engine/Effects.h"
#include "net/battle/Dungeon.h"
#include "net/main/Settings.h"
#include <algorithm>

using namespace engine;

constexpr Point kMiddle{Style::kDesignWidth / 2, Style::kDesignHeight / 2}, kCounter{278, 553};
constexpr int kLastCounted = 4;

// An x outside the design width ends at the nearer corner.
void ParticleMgr::InitParticle(float x) { Fly(kMiddle, {std::clamp(x, 0.f, Style::kDesignWidth), 0}); }

void ParticleMgr::InitParticlePetFB() {
	const ScreenMgr& screen = *ScreenMgr::GetInstance();
	Fly(screen.GetRelativePoint(kMiddle), screen.GetRelativePoint(kCounter), {this, &ParticleMgr::CountStars});
}

void ParticleMgr::CountStars() {
	const int count = WorldStore().settings[kSettingDungeonCount];
	MsgDealMgr::DealMsgSaveSettingInfo(kSettingDungeonCount, count <= kLastCounted ? count + 1 : kLastCounted);
}

void ParticleMgr::Fly(Point from, Point to, const Callback<>& arrived) {
	// The layer is held weakly and may be gone. Then nothing flies, and arrived isn't called
	// either.
	if (!m_layer) return;
	Particles* stars = Particles::createSun();
	// Without the picture the stars keep the texture they came with.
	if (const SpriteFrame* star = findPicture("UI/star001.qelp")) stars->setTexture(star->texture());
	ParticleStyle& style = stars->style();
	style.count = 150;
	style.speed = 40;
	style.speedSpread = 10;
	style.life = 0.12f;
	style.lifeSpread = 0.05f;
	stars->setPosition(from);
	m_layer->addChild(stars, 3);
	// They stay for 0.8 seconds and fly for 0.3. The call comes before the removal, which ends the
	// sequence.
	stars->runAction(action::sequence({action::delay(0.8f), action::moveTo(0.3f, to), action::call(arrived), action::removeSelf()}));
}
