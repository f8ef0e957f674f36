/*
 * Creates the layer and keeps a weak pointer to it, which Current hands out.
 */
#include "gameUI/main/GameLayer.h"

static engine::WeakPtr<GameLayer> s_current;

GameLayer* GameLayer::create() { return engine::Create<GameLayer>(); }
GameLayer* GameLayer::Current() { return s_current; }

bool GameLayer::init() {
	if (!LayerEx::init()) return false;
	s_current = this;
	return true;
}

void GameLayer::cleanup() {
	LayerEx::cleanup();
	// A newer layer may have taken over already.
	if (Current() == this) s_current = nullptr;
}
