#include "control/dialogs/DialogOKCancel.h"
#include "data/Texts.h"
#include "data/stores/CAccount.h"
#include "data/stores/CWelfare.h"
#include "engine/Log.h"
#include "gameUI/hero/forge/DuanZaoLayer.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/pet/window/PetLayer.h"
#include "gameUI/shop/market/MarketLayer.h"
#include "gameUI/shop/recharge/PayTypeShowLayer.h"
#include "shell/GameScene.h"
#include "shell/Recharge.h"

namespace {

enum {
	kTextRechargeClosed = 15003,
	kTextOnlyAtHome = 15014,
	kTextNoPayServer = 15415
};
constexpr int kQuestionZ = 10000;
constexpr int kChoicePriority = -150; // ahead of the buttons of the page that sells

}

bool GameScene::MayRecharge() {
	if (Welfare().rechargeOpen != 1) {
		Tip(kTextRechargeClosed);
		return false;
	}
	if (!IsCrossServer()) return true;
	if (DialogOKCancel* question = DialogOKCancel::create()) {
		question->SetText("", Str(kTextOnlyAtHome));
		question->SetOKCallBack({this, &GameScene::OnReStartCallBack});
		addChild(question, kQuestionZ);
	}
	return false;
}

void GameScene::ChongZhi(engine::Node*) {
	if (!MayRecharge() || !GetGameLayer()) return;
	RemoveWindow<MarketLayer>();
	RemoveWindow<DuanZaoLayer>();
	RemoveWindow<PetLayer>();
	GetGameLayer()->showPayViewFunc();
}

void GameScene::IosOfficialPayPage_onTouchMenu(int money, const std::string& productId) {
	LogInfo("money = %d, productId = %s", money, productId.c_str());
	GetMoneyNum(money, productId);
}

// The end of a payment is told in a later frame (NativeBridge.cpp), so the pause may begin once the page is known to be there.
void GameScene::GetMoneyNum(int money, const std::string& productId) {
	if (!MayRecharge()) return;
	if (Welfare().paySerId == 0) return Tip(kTextNoPayServer);
	const PayRoute route = PayRouteOfEdition();
	if (route.remembers) m_payMoney = money;
	if (route.call != PayRoute::kChoice) {
		if (StartPayment(route.call, money, productId) && route.pauses) m_isPaying = true;
	} else if (PayTypeShowLayer* choice = PayTypeShowLayer::create()) {
		choice->setCallBack({this, &GameScene::payCallback});
		choice->setPriority(kChoicePriority);
		ReplaceChild(this, choice, PayTypeShowLayer::kZ, PayTypeShowLayer::kTag);
	}
}

void GameScene::payCallback(int service) {
	const bool isOnline = service == PayTypeShowLayer::kOnline;
	if (isOnline) LogInfo("start call charge");
	if (StartPayment(isOnline ? PayRoute::kOnline : PayRoute::kChatApp, m_payMoney, "") && PayRouteOfEdition().pauses) m_isPaying = true;
}
