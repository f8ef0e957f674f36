#pragma once
#include "control/Page.h"
#include "control/kit/Place.h"
#include "engine/Sprite.h"

// What shines at the end of a bar.
struct BarGlow {
	const char* picture;
	engine::Point offset;
	float height; // as a share of the bar's
};

inline void ShowGlowingBar(engine::Sprite* bar, float ratio, const BarGlow& glow) {
	constexpr int kGlowTag = 1;
	CutBar(bar, ratio);
	const engine::Point end = engine::Point{bar->textureRect().width, bar->textureRect().height * glow.height} + glow.offset;
	if (engine::Node* shown = bar->childByTag(kGlowTag)) return shown->setPosition(end);
	AddPicture(bar, glow.picture, {end, Anchor::kCentre, 1, kGlowTag});
}
