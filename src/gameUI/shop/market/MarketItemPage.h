#pragma once
#include "control/kit/QuantityPicker.h"
#include "data/records/Shop.h"
#include "gameUI/shop/market/GoodsPage.h"

// The goods of one shop, and beside those for ingots up to two offers that are limited in time and stock.
class MarketItemPage : public GoodsPage {
public:
	static constexpr int kTag = -2; // in MarketLayer
	static constexpr int kPaidShop = 5; // for real money. It has an operation of its own: to the server, 5 is the arena's shop.
	static MarketItemPage* create();
	bool init() override;

	void SelectShop(int shopType); // once; asks for its goods
	bool TakesGoodsOf(int shopType) const; // which a list names

	void ReloadGoodsInfo(const std::vector<MarketGoodsInfo>& normal, const std::vector<MarketGoodsInfo>& limited);
	void ShowStocks(const std::vector<int>& stocks); // of the limited offers
	void UpdateYuanBao() override;

	// For other shops too. The kind is a PriceKind (GoodsCell.h).
	static engine::Node* CreateGoodsCell(const MarketGoodsInfo& goods, int priceKind, engine::Size size);
	static engine::Node* CreateGoodsCell(const PItem& item, engine::Size size); // a stack from the bag

private:
	bool IsPaid() const { return m_shopType == kPaidShop; }
	int GetPriceKind() const;
	int64_t Balance() const;
	void ShowAsPaidShop();

	void CallBackShowInfo(int index) override;
	void SelectGoods(int index);
	void Less();
	void More();
	void Type();
	void GetBuyItemNum(int purpose, int quantity);
	void Buy();
	void Recharge();

	void ShowLimitedGoodsInfo();
	void ShowLimitedPanel(bool isShown);
	void EndLimitedOffers();
	void RemainQueryServer();
	void ShowLimitedGoodsDialog(int button);

	WIDGET(Sprite, m_touxiangSprite);
	WIDGET(Sprite, m_hotSprite);
	WIDGET(Sprite, m_xianshiqianggouSprite);
	WIDGET(Sprite, m_shengyushijianSprite);
	WIDGET(Sprite, m_tbao2Sprite);
	WIDGET(Sprite, m_tbao3Sprite);
	WIDGET(Label, m_shengyushijianLabel); // the countdown
	WIDGET(Label, m_wupinmingcheng1Label); // the offers' names
	WIDGET(Label, m_wupinmingcheng2Label);
	WIDGET(Label, m_shengyu1Label);
	WIDGET(Label, m_shengyu2Label);
	WIDGET(Label, m_shengyushuliang1Label); // stocks
	WIDGET(Label, m_shengyushuliang2Label);
	WIDGET(Label, m_yuanbaoshuliang2Label); // prices
	WIDGET(Label, m_yuanbaoshuliang3Label);
	WIDGET(NineSlice, m_ditu1Sprite);
	WIDGET(NineSlice, m_ditu2Sprite);
	WIDGET(NineSlice, m_touxiangdituSprite);

	WIDGET(Sprite, m_yuanbao1); // beside the cost
	WIDGET(Sprite, m_yuanbao2); // beside the balance
	WIDGET(Label, m_inputNum);
	WIDGET(Label, m_costNumLabel);
	WIDGET(Label, m_hadNumLabel);
	WIDGET(Label, m_goodsName);
	WIDGET(Label, m_goodsDescription);

	int m_shopType = 1;
	std::vector<MarketGoodsInfo> m_normalGoods;
	std::vector<MarketGoodsInfo> m_limitGoods; // as long as they are shown
	QuantityPicker m_picker;
};
