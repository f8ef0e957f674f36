/*
 * Offers two ways to pay and hands the chosen one to StartPayment; it keeps no state and gets no
 * result back.
 */
#include "gameUI/shop/vip/WendaLayer.h"
#include "shell/Recharge.h"

namespace {
enum {
	kClose = 100,
	kOnline,
	kPointCard
};
}

WendaLayer* WendaLayer::create() { return engine::Create<WendaLayer>(); }

bool WendaLayer::init() {
	static const Button<WendaLayer> kButtons[] = {
		{kClose, &WendaLayer::CloseWindow},
		{kOnline, kPointCard, &WendaLayer::Pay},
	};
	SetClickingButtons("touchPayMenu", kButtons);
	return InitWindow("ccb/tishiScreen_pay.ccbi", {-143, false, WindowLook::kPage});
}

// A third button in this range would count as the point card.
void WendaLayer::Pay(int button) { StartPayment(button == kOnline ? PayRoute::kCardOnline : PayRoute::kPointCard); }
