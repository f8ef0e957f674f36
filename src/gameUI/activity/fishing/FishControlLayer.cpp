/*
 * Shows the rod, the basket and the time left. A tap on the rod only sends a request, to stop if
 * m_isCast is set and to cast if not; the picture and the flag change when setYuGanSpr is called.
 */
#include "gameUI/activity/fishing/FishControlLayer.h"
#include "control/kit/Countdown.h"
#include "control/kit/Place.h"
#include "gameUI/activity/fishing/FishBasket.h"
#include "net/activity/Fishing.h"

static constexpr int kRodTag = -2;

FishControlLayer* FishControlLayer::create() { return engine::Create<FishControlLayer>(); }

bool FishControlLayer::init() {
	static const Button<FishControlLayer> kButtons[] = {{100, &FishControlLayer::TapRod}, {101, &FishControlLayer::TapBasket}};
	SetClickingButtons("touchtaMenu", kButtons, engine::kNoTag);
	if (!InitMapPanel("ccb/huodong_diaoyu4.ccbi")) return false;
	setContentSize({400, 72});
	setYuGanSpr(false);
	AddPicture(this, "diaoyu_yulan.qelp", {338, 33, Anchor::kCentre, 10});
	return true;
}

void FishControlLayer::setYuGanSpr(bool isCast) {
	// exchange stores the new state and returns the old one, so the touch code hears only of real
	// changes. The picture is set on every call, which init needs: it passes false while m_isCast
	// is already false.
	if (std::exchange(m_isCast, isCast) != isCast) engine::touches().noteChange();
	AddPicture(this, isCast ? "diaoyu_shouqi.qelp" : "diaoyu_fangxia.qelp", {66, 33, Anchor::kCentre, 10, kRodTag});
}

void FishControlLayer::StartTime(Deadline end) { ShowCountdown(m_shijianLabel, end, MinutesClock); }

void FishControlLayer::TapRod() { AskFishing(m_isCast ? FishingOp::kStop : FishingOp::kCast); }

void FishControlLayer::TapBasket() { FishBasket::OpenOwn(); }
