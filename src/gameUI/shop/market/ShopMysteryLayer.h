#pragma once
#include "data/records/Shop.h"
#include "gameUI/shop/market/GoodsPage.h"

// Goods that the server picks anew from time to time, bought one by one. Some slots open only to VIP levels.
class ShopMysteryLayer : public GoodsPage {
public:
	static constexpr int kTag = -7; // in MarketLayer
	static ShopMysteryLayer* create();
	bool init() override;

	void SetMysteryInfo(const ShopMysteryInfo& shop);
	void UpdateCountByIndex(int index, int count);
	void UpdateLayer();
	void UpdateYuanBao() override;

private:
	void AskAnew();
	void AskForGoods();
	void CallBackShowInfo(int index) override;
	void SelectSlot(int index);
	void OfferPrivileges(int vipLevel);
	void OpenPrivileges();
	void Refresh();
	void Buy();

	WIDGET(Label, myMoneyText);
	WIDGET(Label, leftTimeText);
	WIDGET(Label, m_refreshNeed);
	WIDGET(Label, numLabel);
	WIDGET(Label, costLabel);
	WIDGET(Label, goodsName);
	WIDGET(Label, goodsDescribe);

	std::vector<SMItemInfo> m_slots; // they stay on the page when the store has dropped them
	bool m_hasState = false;
};
