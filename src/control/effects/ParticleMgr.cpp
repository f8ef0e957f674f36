#include "control/effects/ParticleMgr.h"
#include "control/Style.h"
#include "engine/Action.h"
#include "engine/Effects.h"
#include <algorithm>

using namespace engine;

void ParticleMgr::InitParticle(float x) {
	if (!m_layer) return;
	Particles* stars = Particles::createSun();
	if (const SpriteFrame* star = findPicture("UI/star001.qelp")) stars->setTexture(star->texture());
	ParticleStyle& style = stars->style();
	style.count = 150;
	style.speed = 40;
	style.speedSpread = 10;
	style.life = 0.12f;
	style.lifeSpread = 0.05f;
	stars->setPosition(Style::kDesignWidth / 2, Style::kDesignHeight / 2);
	m_layer->addChild(stars, 3);
	stars->runAction(action::sequence({action::delay(0.8f), action::moveTo(0.3f, {std::clamp(x, 0.f, Style::kDesignWidth), 0}), action::removeSelf()}));
}
