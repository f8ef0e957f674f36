/*
 * The event's ranking window: RankPopup does the work, and init only gives it this window's
 * numbers and column places.
 */
#pragma once
#include "control/Window.h"
#include "control/kit/Place.h"
#include "gameUI/activity/RankPopup.h"

// Who leads in the Kunlun event.
class KunLunRankLayer : public RankPopup {
public:
	static constexpr WindowPlace kPlace{22, 99};
	static KunLunRankLayer* create() { return engine::Create<KunLunRankLayer>(); }
	bool init() override { return InitRanking(-130, {Anchor::kCentre, 50, 190, 342}); }
};
