/*
 * Opens the prompt that YouKeSMBDControl reports as due, and takes the prompts down again together
 * with the window of the module that asked for them.
 */
#include "boot/account/RegisterRealNameLayer.h"
#include "boot/account/YouKeSMBDControl.h"
#include "control/dialogs/InputMsgDialog.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/shop/market/MarketLayer.h"
#include "gameUI/shop/vip/ZhiZunLayer.h"

static const int kPriority = -144; // above the notice

void GameLayer::ShowShiMingOrBinDing() {
	// The answer 1 leads to the real-name window and 2 to the phone dialog; with another value, or
	// with that window already up, nothing happens.
	const int missing = YouKeSMBDControl::getInstance()->IsShowWenWangWen();
	if (missing == 1 && !IsWindowOpen<RegisterRealNameLayer>()) {
		auto* page = OpenWindow<RegisterRealNameLayer>();
		if (!page) return;
		page->setType(RegisterRealNameLayer::kMarket);
		page->setPriority(kPriority);
	} else if (missing == 2 && !FindWindow<InputMsgDialog>()) {
		auto* dialog = OpenWindow<InputMsgDialog>();
		if (!dialog) return;
		dialog->setMode(InputMsgDialog::kPhone);
		dialog->setPriority(kPriority);
		dialog->setPosition(dialog->position() - engine::Point{0, 5});
	}
}

void GameLayer::CloseModule() {
	const int module = YouKeSMBDControl::getInstance()->getModuleType();
	// A module out of this range leaves even the prompts and the notice standing; one within it
	// always closes those three, whichever shop window goes with them.
	if (module < YouKeSMBDControl::kMarket || module > YouKeSMBDControl::kLastModule) return;
	if (module == YouKeSMBDControl::kMarket) RemoveWindow<MarketLayer>();
	if (module == YouKeSMBDControl::kPrivilege) RemoveWindow<ZhiZunLayer>();
	for (int tag : {InputMsgDialog::kPlace.tag, RegisterRealNameLayer::kPlace.tag, YouKeSMBDControl::kNoticeTag}) removeChildByTag(tag);
}
