#pragma once
#include "control/LayerEx.h"
#include "control/lists/ObjGridScrollView.h"
#include "data/records/Trade.h"

// What the exchange's pages for buying and selling share: the orders, ten to a page, the rules and the player's money.
class OrdersPage : public LayerEx {
public:
	static constexpr int kGridTag = 1;

protected:
	static constexpr const char* kSelector = "touchLayerMenu";
	static constexpr int kOrdersPerPage = 10;

	bool InitOrders(const std::string& layout);
	void ShowOrders(const std::vector<tradeInfo>& orders); // sorted, in place of those before; and the money
	void ShowRule(const std::string& rule, const engine::Node* place);
	void AskCount(int64_t most, const engine::Callback<int, int>& typed);
	void PageBack();
	void PageForward();

	virtual void scrollBack(int index) = 0; // an order was tapped
	virtual void moveCallBack() {} // the page was turned

	WIDGET(Menu, m_pMenu);
	WIDGET(Label, m_pageNum);
	std::vector<tradeInfo> m_orders;
	engine::RefPtr<ObjGridScrollView> m_grid;

private:
	WIDGET(Label, m_haveCoin);
	WIDGET(Label, m_haveYuanbao);
};
