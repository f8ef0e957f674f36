/*
 * Lets the player choose an order from the list, set how many of its ingots to take and send the
 * purchase. A tapped row, the buttons and the keypad all end in SetCount, which bounds the count
 * and has ShowCost redraw count, cost and fee. A new list drops the choice, because the chosen
 * order may no longer be in it.
 */
#include "gameUI/shop/exchange/Bag_exchangeBuyLayer.h"
#include "control/kit/Digits.h"
#include "control/kit/Follow.h"
#include "control/kit/Money.h"
#include "data/stores/CWelfare.h"
#include "gameUI/shop/exchange/ExchangeRules.h"
#include "net/shop/IngotExchange.h"
#include "shell/Format.h"
#include <algorithm>

namespace {

enum {
	kPageBack = 100,
	kPageForward = 101,
	kLess = 102,
	kType = 103,
	kMore = 104,
	kBuy = 105,
	kRefresh = 106
};
constexpr int kTextChooseFirst = 11818;

}

Bag_exchangeBuyLayer* Bag_exchangeBuyLayer::create() { return engine::Create<Bag_exchangeBuyLayer>(); }

bool Bag_exchangeBuyLayer::init() {
	static const Button<Bag_exchangeBuyLayer> kButtons[] = {
		{kPageBack, &Bag_exchangeBuyLayer::PageBack},
		{kPageForward, &Bag_exchangeBuyLayer::PageForward},
		{kLess, &Bag_exchangeBuyLayer::Less},
		{kType, &Bag_exchangeBuyLayer::Type},
		{kMore, &Bag_exchangeBuyLayer::More},
		{kBuy, &Bag_exchangeBuyLayer::Buy},
		{kRefresh, &Bag_exchangeBuyLayer::Refresh},
	};
	SetButtons(kSelector, kButtons);
	if (!InitOrders("ccb/bag_exchange_buy.ccbi")) return false;
	updateBuyListInfo({});
	// The cost is drawn again when the player's own values change, as its digits depend on his
	// coins.
	Follow(Own::kValues, {this, &Bag_exchangeBuyLayer::ShowCost});
	Refresh();
	return true;
}

void Bag_exchangeBuyLayer::loadBuyListInfo(const exchangeInfo& info) {
	ShowRule(info.rule, m_buyRule);
	updateBuyListInfo(info.trades);
}

void Bag_exchangeBuyLayer::updateBuyListInfo(const std::vector<tradeInfo>& offers) {
	ShowOrders(offers);
	moveCallBack();
	m_chosen = {};
	SetCount(0);
}

void Bag_exchangeBuyLayer::moveCallBack() {
	// Rounds up: 23 orders give (23 + 9) / 10 = 3 pages. An empty list gives 0, which is shown as
	// 1.
	const int pages = (int(m_orders.size()) + kOrdersPerPage - 1) / kOrdersPerPage;
	m_pageNum->setText(Format("%d/%d", m_grid->GetCurPage() + 1, std::max(pages, 1)));
}

void Bag_exchangeBuyLayer::scrollBack(int index) {
	m_chosen = m_orders[size_t(index)];
	SetCount(m_chosen.num);
}

void Bag_exchangeBuyLayer::SetCount(int64_t count) {
	// The inner max keeps the upper bound from falling below 0, which clamp does not allow.
	m_count = int(std::clamp<int64_t>(count, 0, std::max(m_chosen.num, 0)));
	ShowCost();
}

void Bag_exchangeBuyLayer::ShowCost() {
	// 3 ingots at 150 cost 450, and the fee is 450 / 20 = 22. The fee's digits are judged by the
	// sum of both, so 460 coins cover the cost but not the fee.
	const int64_t cost = int64_t(m_count) * m_chosen.price, fee = FeeOf(cost);
	m_buyNum->setText(std::to_string(m_count));
	ShowDigits(m_buyCostCoin, cost, Digits::ForCost(cost, Coins()));
	ShowDigits(m_exchangeCost, fee, Digits::ForCost(cost + fee, Coins()));
}

void Bag_exchangeBuyLayer::Less() { SetCount(m_count - 1); }
// Widened before the addition, so that a count at the top of int does not overflow; SetCount then
// bounds it.
void Bag_exchangeBuyLayer::More() { SetCount(int64_t(m_count) + 1); }
void Bag_exchangeBuyLayer::Type() { AskCount(m_chosen.num, {this, &Bag_exchangeBuyLayer::InputNumCallBack}); }
void Bag_exchangeBuyLayer::InputNumCallBack(int, int count) { SetCount(count); }

// Whether the coins suffice is for the server to say. It adds the fee itself.
void Bag_exchangeBuyLayer::Buy() {
	if (m_count < 1) return Tip(kTextChooseFirst);
	if (Welfare().purchase.Begin(AwaitedAnswer::kLongest)) MsgDealMgr::QueryExchangeYuanbaoInfo(IngotOp::kBuy, m_chosen.orderId, m_count);
}

void Bag_exchangeBuyLayer::Refresh() {
	SetCount(0);
	MsgDealMgr::QueryExchangeYuanbaoInfo(IngotOp::kOffers, 0, 0);
}
