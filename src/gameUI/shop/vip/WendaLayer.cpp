#include "gameUI/shop/vip/WendaLayer.h"
#include "boot/device/CallJava.h"
#include "data/stores/CAccount.h"
#include "data/stores/CWelfare.h"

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

void WendaLayer::Pay(int button) {
	const auto pay = button == kOnline ? CallJava_goWendaOnlinePay : CallJava_goWendaDianKaPay;
	pay(MyAccount().data.gameAccountId, Welfare().paySerId);
}
