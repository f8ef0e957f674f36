#pragma once
#include "gameUI/shop/exchange/OrdersPage.h"

// All players' orders, the cheapest first. The player picks one and buys some or all of its ingots.
class Bag_exchangeBuyLayer : public OrdersPage {
public:
	static Bag_exchangeBuyLayer* create();
	bool init() override;

	void loadBuyListInfo(const exchangeInfo& info);
	void updateBuyListInfo(const std::vector<tradeInfo>& offers); // none is chosen then

private:
	void scrollBack(int index) override;
	void moveCallBack() override;
	void SetCount(int64_t count); // as far as the chosen order goes
	void ShowCost();
	void Less();
	void More();
	void Type();
	void InputNumCallBack(int purpose, int count);
	void Buy();
	void Refresh();

	WIDGET(Node, m_buyRule);
	WIDGET(Label, m_buyNum);
	WIDGET(Label, m_buyCostCoin);
	WIDGET(Label, m_exchangeCost); // the fee

	tradeInfo m_chosen; // has no ingots while there is none
	int m_count = 0;
};
