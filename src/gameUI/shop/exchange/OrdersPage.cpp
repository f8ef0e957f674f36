/*
 * Holds what both order pages need: the grid with its rows, the rule text, the balances and the
 * count keypad. InitOrders has to succeed before the other methods run, as it creates the grid.
 * ShowOrders then fills it from a sorted copy, and taps and page turns reach the derived page
 * through scrollBack and moveCallBack.
 */
#include "gameUI/shop/exchange/OrdersPage.h"
#include "control/kit/Digits.h"
#include "control/kit/Follow.h"
#include "control/kit/Keypad.h"
#include "control/kit/Money.h"
#include "control/kit/Popup.h"
#include "control/kit/ScrollText.h"
#include "data/Texts.h"
#include "gameUI/shop/exchange/ExchangeRules.h"
#include <algorithm>
#include <climits>

using namespace engine;

namespace {

constexpr int kTextIngotsOnOffer = 11819;
constexpr int kRuleTag = 222;
constexpr int kMostPages = 1000; // more than a message can hold
constexpr Size kRowSize{480, 35};

ObjScrollCell* OrderRow(const tradeInfo& order) {
	// A row hangs down from its origin at the top left, so its middle lies at -17.5.
	constexpr float kMiddle = -kRowSize.height / 2;
	constexpr int kZ = 10;
	ObjScrollCell* row = ObjScrollCell::spriteWithSize(kRowSize);
	AddPanel(row, "exchange_tiaoBg.qelp", kRowSize, {0, 0, Anchor::kTopLeft});
	AddLabel(row, Str(kTextIngotsOnOffer), {75, kMiddle, Anchor::kCentre, kZ});
	AddLabel(row, std::to_string(order.num), {232, kMiddle, Anchor::kCentre, kZ});
	AddPicture(row, "tbaoIcon_nor.png", {340, kMiddle, Anchor::kLeft, kZ})->setScale(0.8f);
	AddLabel(row, std::to_string(order.price), {390, kMiddle, Anchor::kLeft, kZ});
	return row;
}

}

bool OrdersPage::InitOrders(const std::string& layout) {
	if (!InitWindow(layout, {-130, false, WindowLook::kPage})) return false;
	// Ten rows of 35 take 350 of the 355 in height, so one page shows them whole.
	m_grid = Put(this, ObjGridScrollView::spriteWithData({480, 355}, kOrdersPerPage, 1, kMostPages), {66, 451, Anchor::kTopLeft, 1, kGridTag});
	m_grid->setStaySelEffect(true, 1);
	m_grid->setSelEffectFile("exchange_selBg.qelp");
	m_grid->setSelCellSize({487, 40});
	m_grid->setSelCellPoint({-3.5f, 3});
	m_grid->setCallBack({this, &OrdersPage::scrollBack});
	m_grid->setPageMoveCallBack({this, &OrdersPage::moveCallBack});
	FollowPriority(m_grid);
	// The function itself is handed over, not its present result, so the balance can be read again
	// later.
	ShowBalance(m_haveCoin, Coins);
	ShowBalance(m_haveYuanbao, Ingots);
	return true;
}

void OrdersPage::ShowOrders(const std::vector<tradeInfo>& orders) {
	m_orders = orders;
	// Sorted before the cells are made, so that a cell's index is also the order's index in
	// m_orders. Both pages rely on this when a row is tapped.
	SortOrders(m_orders);
	m_grid->ClearAll();
	for (const tradeInfo& order : m_orders) m_grid->addCell(OrderRow(order));
}

void OrdersPage::ShowRule(const std::string& rule, const Node* place) {
	// The old text goes first, or a second answer would lay its rule over it. An empty rule leaves
	// the place bare.
	removeChildByTag(kRuleTag);
	// The node only lends its position; the text becomes a child of the page.
	if (!rule.empty()) FollowPriority(AddScrollText(this, {rule}, {300, 135}, {place->position(), Anchor::kTopLeft, 1, kRuleTag}, {290}));
}

void OrdersPage::AskCount(int64_t most, const Callback<int, int>& typed) {
	// The keypad takes an int, so a balance of 3000000000 is cut to 2147483647 rather than
	// wrapping round. Without a keypad nothing opens.
	if (Node* keypad = MakeKeypad(InputNumDialog::kBuy, int(std::clamp<int64_t>(most, 0, INT_MAX)), 0, typed)) ShowPopup(this, keypad, {250, 80});
}

void OrdersPage::PageBack() { m_grid->MoveByPage(-1, true); }
void OrdersPage::PageForward() { m_grid->MoveByPage(1, true); }
