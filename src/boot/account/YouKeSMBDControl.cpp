#include "boot/account/YouKeSMBDControl.h"
#include "boot/account/RegisterRealNameLayer.h"
#include "control/dialogs/DialogOKCancel.h"
#include "control/dialogs/InputMsgDialog.h"
#include "data/Texts.h"
#include "data/stores/CAccount.h"
#include "gameUI/main/layer/GameLayer.h"

enum {
	kTextTitle = 11801,
	kTextNotice = 27380
};

YouKeSMBDControl* YouKeSMBDControl::getInstance() {
	static YouKeSMBDControl control;
	return &control;
}

void YouKeSMBDControl::DealShiMingMsg(const MarketShiMingInfo& info) { MyAccount().guest = info; }
const MarketShiMingInfo& YouKeSMBDControl::getShiMingInfo() const { return MyAccount().guest; }
void YouKeSMBDControl::setModuleType(int type) { MyAccount().guestModule = type; }
int YouKeSMBDControl::getModuleType() const { return MyAccount().guestModule; }

int YouKeSMBDControl::IsShowWenWangWen() const {
	if (MyAccount().guest.isGuest != 1) return 0;
	return MyAccount().guest.isRealNameReg == 0 ? 1 : 2;
}

void YouKeSMBDControl::ShowShiMingTip() {
	GameLayer* layer = GameLayer::Current();
	if (!layer || IsShowWenWangWen() == 0) return;
	auto* notice = layer->childByTag<DialogOKCancel>(kNoticeTag);
	if (!notice) {
		notice = DialogOKCancel::create();
		if (!notice) return;
		layer->addChild(notice, kZ, kNoticeTag);
	}
	notice->SetText(Str(kTextTitle), Str(kTextNotice));
	notice->SetOKCallBack({layer, &GameLayer::ShowShiMingOrBinDing});
	notice->SetCancelCallBack({layer, &GameLayer::CloseModule});
	notice->SetCloseCallBack({layer, &GameLayer::CloseModule});
	notice->SetDelayRemove(true);
}

void YouKeSMBDControl::DealShiMingSuccess(const MarketShiMing&) {
	MyAccount().guest.isRealNameReg = 1;
	GameLayer* layer = GameLayer::Current();
	if (!layer) return;
	layer->removeChildByTag(RegisterRealNameLayer::kPlace.tag);
	layer->ShowShiMingOrBinDing(); // goes on with the phone
}

void YouKeSMBDControl::DealBindSuccess(const MarketBind&) {
	MyAccount().guest.isBindPhone = 1;
	MyAccount().guest.isGuest = 0;
	if (GameLayer* layer = GameLayer::Current())
		for (int tag : {InputMsgDialog::kPlace.tag, kNoticeTag}) layer->removeChildByTag(tag);
}
