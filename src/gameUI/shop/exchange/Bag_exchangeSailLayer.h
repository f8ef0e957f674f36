#pragma once
#include "gameUI/shop/exchange/ExchangeRules.h"
#include "gameUI/shop/exchange/OrdersPage.h"

// The player's own orders: he posts them at a price around the server's, and cancels them.
class Bag_exchangeSailLayer : public OrdersPage {
public:
	static constexpr int kPost = 201, kCancel = 202; // buttons that the layout lacks; the second stands in each row
	static Bag_exchangeSailLayer* create();
	bool init() override;

	void loadExchangeInfo(const exchangeInfo& info);
	void updateExchangeInfo(const std::vector<tradeInfo>& orders); // count and price stay
	void InputPriceCallBack(int purpose, int price); // for a keypad; the layout opens none

private:
	void AddPostButton();
	void scrollBack(int index) override;
	void Offer(int64_t count, int64_t price); // unless that is worth too much
	void updateMoneyShow();

	void Less();
	void More();
	void Type();
	void InputNumCallBack(int purpose, int count);
	void Cheaper();
	void Dearer();
	void Post();
	void SailCallBack();
	void recordCallBack(int row);
	void CancelCallBack();

	WIDGET(Node, m_sailRule);
	WIDGET(Label, m_sailNum);
	WIDGET(Label, m_price);
	WIDGET(Label, m_sailGet); // the total

	PriceBand m_band;
	int64_t m_sellNum = 0, m_sellPrice = 0;
	tradeInfo m_asked; // the order that the open question names
};
