#include "boot/account/RegisterRealNameLayer.h"
#include "boot/account/YouKeSMBDControl.h"
#include "control/dialogs/InputMsgDialog.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/shop/market/MarketLayer.h"
#include "gameUI/shop/vip/ZhiZunLayer.h"

static const int kPriority = -144; // above the notice

void GameLayer::ShowShiMingOrBinDing() {
	using Control = YouKeSMBDControl;
	const int missing = Control::getInstance()->IsShowWenWangWen();
	if (missing == 1 && !childByTag(Control::kRealNameTag)) {
		auto* page = RegisterRealNameLayer::create();
		if (!page) return;
		page->setType(RegisterRealNameLayer::kMarket);
		page->setPriority(kPriority);
		addChild(page, Control::kZ, Control::kRealNameTag);
	} else if (missing == 2 && !FindWindow<InputMsgDialog>()) {
		auto* dialog = OpenWindow<InputMsgDialog>();
		if (!dialog) return;
		dialog->setMode(InputMsgDialog::kPhone);
		dialog->setPriority(kPriority);
		dialog->setPosition(dialog->position() - engine::Point{0, 5});
	}
}

void GameLayer::CloseModule() {
	const int module = YouKeSMBDControl::YouKeModuleType;
	if (module < YouKeSMBDControl::kMarket || module > YouKeSMBDControl::kLastModule) return;
	if (module == YouKeSMBDControl::kMarket) removeChildByTag(MarketLayer::kPlace.tag);
	if (module == YouKeSMBDControl::kPrivilege) removeChildByTag(ZhiZunLayer::kPlace.tag);
	for (int tag : {InputMsgDialog::kPlace.tag, YouKeSMBDControl::kRealNameTag, YouKeSMBDControl::kNoticeTag}) removeChildByTag(tag);
}
