/*
 * Leads from the recharge button to a payment. ChongZhi opens the page with the offers; the chosen
 * amount comes to GetMoneyNum, which starts the payment directly or lets the player choose a
 * service first, whose answer arrives in payCallback. Between these two the amount waits in
 * m_payMoney.
 */
#include "control/dialogs/DialogOKCancel.h"
#include "data/Texts.h"
#include "engine/Log.h"
#include "gameUI/hero/forge/DuanZaoLayer.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/pet/window/PetLayer.h"
#include "gameUI/shop/market/MarketLayer.h"
#include "gameUI/shop/recharge/PayTypeShowLayer.h"
#include "shell/GameScene.h"
#include "shell/Recharge.h"

namespace {

constexpr int kTextOnlyAtHome = 15014;
constexpr int kQuestionZ = 10000, kQuestionTag = 1217;
constexpr int kChoicePriority = -150; // ahead of the buttons of the page that sells

}

// The OK button logs in again without the cross server, which brings the hero back to the server
// last selected.
void GameScene::AskToGoHome() {
	DialogOKCancel* question = DialogOKCancel::create();
	if (!question) return;
	question->SetText("", Str(kTextOnlyAtHome));
	question->SetOKCallBack({this, &GameScene::OnReStartCallBack});
	ReplaceChild(this, question, kQuestionZ, kQuestionTag);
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

void GameScene::GetMoneyNum(int money, const std::string& productId) {
	const PayRoute route = PayRouteOfEdition();
	// MayPay isn't asked here, because StartPayment does so itself. For a choice it is asked below
	// as well, before the window appears.
	if (route.call != PayRoute::kChoice) return StartPayment(route.call, money, productId);
	PayTypeShowLayer* choice = MayPay() ? PayTypeShowLayer::create() : nullptr;
	if (!choice) return;
	// The product id isn't kept: neither service behind the choice uses it.
	m_payMoney = money;
	choice->setCallBack({this, &GameScene::payCallback});
	choice->setPriority(kChoicePriority);
	ReplaceChild(this, choice, PayTypeShowLayer::kZ, PayTypeShowLayer::kTag);
}

void GameScene::payCallback(int service) {
	const bool isOnline = service == PayTypeShowLayer::kOnline;
	if (isOnline) LogInfo("start call charge");
	StartPayment(isOnline ? PayRoute::kOnline : PayRoute::kChatApp, m_payMoney);
}

// Called before a new login, which also resets the pay server that an open choice would rely on.
void GameScene::CloseLoginDialogs() {
	HideDisconnectDialog();
	for (int tag : {PayTypeShowLayer::kTag, kQuestionTag}) removeChildByTag(tag);
}
