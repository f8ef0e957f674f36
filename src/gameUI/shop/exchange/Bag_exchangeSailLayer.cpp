/*
 * Lets the player set a count and a price, post them as an order and cancel orders he has posted.
 * Buttons, keypad and tapped rows all propose values to Offer, which takes both or neither and
 * redraws the form. Posting and cancelling first put the order into m_asked and ask; the answer's
 * callback sends what stands there. Until loadExchangeInfo brings a reference price above 0 the
 * band is closed, and the form does nothing.
 */
#include "gameUI/shop/exchange/Bag_exchangeSailLayer.h"
#include "control/kit/Digits.h"
#include "control/kit/Money.h"
#include "data/Texts.h"
#include "data/stores/CHero.h"
#include "net/shop/IngotExchange.h"
#include <algorithm>

using namespace engine;

namespace {

enum {
	kLess = 100,
	kType = 101,
	kMore = 102,
	kCheaper = 103,
	kPriceField = 104,
	kDearer = 105,
	kPostPlace = 106,
	kPageBack = 107,
	kPageForward = 108
};
enum {
	kTextHowMany = 11814,
	kTextTooFewIngots = 11815,
	kTextTooManyOrders = 11816,
	kTextAskPost = 11817, // price, count
	kTextAskCancel = 11820, // likewise
	kTextVipTooLow = 28239,
	kTextWorthTooMuch = 28240,
	kTextPost = 28241
};
constexpr int kPostMenuTag = 256;
constexpr float kCancelHeight = 32; // at most: a row is hardly higher

}

Bag_exchangeSailLayer* Bag_exchangeSailLayer::create() { return Create<Bag_exchangeSailLayer>(); }

bool Bag_exchangeSailLayer::init() {
	static const Button<Bag_exchangeSailLayer> kButtons[] = {
		{kLess, &Bag_exchangeSailLayer::Less},
		{kType, &Bag_exchangeSailLayer::Type},
		{kMore, &Bag_exchangeSailLayer::More},
		{kCheaper, &Bag_exchangeSailLayer::Cheaper},
		{kDearer, &Bag_exchangeSailLayer::Dearer},
		{kPageBack, &Bag_exchangeSailLayer::PageBack},
		{kPageForward, &Bag_exchangeSailLayer::PageForward},
	};
	SetButtons(kSelector, kButtons);
	if (!InitOrders("ccb/bag_exchange_sail.ccbi")) return false;
	// No handler belongs to this button, so it is switched off and merely frames the price.
	Item(kPriceField)->setEnabled(false);
	AddPostButton();
	// Empty info closes the price band, so nothing can be offered before the server has answered.
	loadExchangeInfo({});
	MsgDealMgr::QueryExchangeYuanbaoInfo(IngotOp::kMyOrders, 0, 0);
	return true;
}

// It covers the layout's own, whose picture has another caption.
void Bag_exchangeSailLayer::AddPostButton() {
	// The layout's button is placed relative to its menu, the new one relative to the root, so the
	// point goes through window coordinates.
	const Point place = Root()->toNode(m_pMenu->toWindow(Item(kPostPlace)->position()));
	MenuItem* post = AddIdButton(Root(), "uis_btn_ysmall_sel.qelp", {place, Anchor::kCentre, 100, kPostMenuTag}, priority(), {this, &Bag_exchangeSailLayer::Post}, 0);
	post->setTag(kPost);
	AddCaption(post, Str(kTextPost));
	FollowPriority(post->parent(), 2);
}

void Bag_exchangeSailLayer::loadExchangeInfo(const exchangeInfo& info) {
	m_band = PriceBand::Around(info.refPrice);
	// The price starts at the reference itself, even where that is no whole number of steps.
	m_sellPrice = m_band.IsOpen() ? info.refPrice : 0;
	ShowRule(info.rule, m_sailRule);
	updateExchangeInfo(info.trades);
	updateMoneyShow();
}

void Bag_exchangeSailLayer::updateExchangeInfo(const std::vector<tradeInfo>& orders) {
	ShowOrders(orders);
	// The rows exist only after ShowOrders. Each button carries its row as its id, which is also
	// the order's index in m_orders.
	for (int row = 0; row < m_grid->GetCellNum(); ++row) {
		const Spot rowEnd{462, -17.5f, Anchor::kCentre, 10};
		MenuItem* cancel = AddIdButton(m_grid->getCellByIndex(row), "bg_close_pop.qelp", rowEnd, priority(), {this, &Bag_exchangeSailLayer::recordCallBack}, row);
		cancel->setTag(kCancel);
		// Shrinks tall pictures and never enlarges: a height of 40 gives 32 / 40 = 0.8, a height
		// of 20 gives 32 / 32 = 1.
		cancel->setScale(kCancelHeight / std::max(kCancelHeight, cancel->size().height));
		FollowPriority(cancel->parent(), 2);
	}
	// Here the label tells how many of the allowed orders are in use, not the page.
	m_pageNum->setText(Format("%d/%d", int(m_orders.size()), kMostOwnOrders));
}

// ---- Count and price

void Bag_exchangeSailLayer::updateMoneyShow() {
	m_sailNum->setText(std::to_string(m_sellNum));
	m_price->setText(std::to_string(m_sellPrice));
	ShowDigits(m_sailGet, m_sellNum * m_sellPrice);
}

void Bag_exchangeSailLayer::Offer(int64_t count, int64_t price) {
	if (!m_band.IsOpen() || count < 0 || price < 1) return;
	// At a price of 155 a count of 322580 is worth 49999900 and passes; one more makes 50000055
	// and is refused, with the old values kept.
	if (count * price > kMostOrderTotal) return Tip(kTextWorthTooMuch);
	m_sellNum = count;
	m_sellPrice = price;
	updateMoneyShow();
}

void Bag_exchangeSailLayer::scrollBack(int index) { Offer(m_orders[size_t(index)].num, m_orders[size_t(index)].price); }
void Bag_exchangeSailLayer::Less() { Offer(m_sellNum - 1, m_sellPrice); }

void Bag_exchangeSailLayer::More() {
	// With a closed band there is no tip either, as Offer then ignores the call.
	if (m_band.IsOpen() && m_sellNum >= Ingots()) return Tip(kTextTooFewIngots);
	Offer(m_sellNum + 1, m_sellPrice);
}

void Bag_exchangeSailLayer::Type() {
	if (m_band.IsOpen()) AskCount(Ingots(), {this, &Bag_exchangeSailLayer::InputNumCallBack});
}

void Bag_exchangeSailLayer::InputNumCallBack(int, int count) { Offer(count, m_sellPrice); }
void Bag_exchangeSailLayer::InputPriceCallBack(int, int price) { Offer(m_sellNum, m_band.Fit(price)); }

void Bag_exchangeSailLayer::Cheaper() {
	// With a reference of 155 the band is 77 to 232 in steps of 15, so the price goes down as far
	// as 80; 65 would lie below the band.
	if (m_sellPrice - m_band.step >= m_band.lowest) Offer(m_sellNum, m_sellPrice - m_band.step);
}

void Bag_exchangeSailLayer::Dearer() {
	if (m_sellPrice + m_band.step <= m_band.highest) Offer(m_sellNum, m_sellPrice + m_band.step);
}

// ---- Posting and cancelling

void Bag_exchangeSailLayer::Post() {
	if (!m_band.IsOpen()) return;
	if (m_orders.size() >= kMostOwnOrders) return Tip(kTextTooManyOrders);
	if (m_sellNum < 1) return Tip(kTextHowMany);
	if (m_sellNum > Ingots()) return Tip(kTextTooFewIngots);
	if (MyVip().vipLevel < kSellerVipLevel) return Tip(kTextVipTooLow);
	// Both numbers fit an int, because Offer admits no total above 50000000 and no price below 1.
	// The copy holds the values that the question names, even if the form changes before the
	// answer.
	m_asked = {0, 0, int(m_sellNum), int(m_sellPrice)};
	Ask(Str(kTextAskPost, m_asked.price, m_asked.num), {this, &Bag_exchangeSailLayer::SailCallBack});
}

void Bag_exchangeSailLayer::SailCallBack() { MsgDealMgr::QueryYuanBaoSailInfo(IngotOp::kSell, m_asked.num, m_asked.price); }

void Bag_exchangeSailLayer::recordCallBack(int row) {
	if (size_t(row) >= m_orders.size()) return;
	// The whole order is copied, so the id to cancel stays the same if a new list replaces
	// m_orders while the question is open.
	m_asked = m_orders[size_t(row)];
	Ask(Str(kTextAskCancel, m_asked.price, m_asked.num), {this, &Bag_exchangeSailLayer::CancelCallBack});
}

void Bag_exchangeSailLayer::CancelCallBack() { MsgDealMgr::QueryCancelYuanBaoOrderInfo(IngotOp::kCancelOrder, m_asked.orderId); }
