/*
 * Holds the state of a points shop: the offers in the grid's order, the shop, the chosen item, and
 * a picker for quantity and price. The buttons for the quantity only pass their work on to that
 * picker.
 */
#pragma once
#include "control/LayerEx.h"
#include "control/kit/QuantityPicker.h"
#include "engine/NineSlice.h"
#include <vector>

class ObjGridScrollView;
struct MarketGoodsInfo;

// A shop that takes points: the arena's, or the guild's.
class CompeteMarket : public LayerEx {
public:
	static constexpr int kArenaTag = 110, kGuildTag = 503; // in those windows
	static CompeteMarket* create();
	bool init() override;

	void SetMarketType(int kind); // 1 the arena's, 2 the guild's; it asks for the goods
	void ReloadGoods(const std::vector<MarketGoodsInfo>& goods);

private:
	// Copies what a purchase needs, so the goods given to ReloadGoods may go after that call.
	struct Offer {
		int itemId, price;
	};
	int Points() const;
	void ShowPoints();
	void CallBackShowInfo(int index);
	void ShowDetails(bool shows);
	void More() { m_picker.More(); }
	void Less() { m_picker.Less(); }
	// The keypad reports through GetBuyItemNum, which hands the typed number to the picker.
	void Type() { m_picker.OpenKeypad(this, {this, &CompeteMarket::GetBuyItemNum}); }
	void GetBuyItemNum(int /*purpose*/, int quantity) { m_picker.Set(quantity); }
	void Buy();

	WIDGET(Menu, m_medalMenu);
	WIDGET(Label, tipLabel);
	WIDGET(Label, goodsName);
	WIDGET(Label, goodsDescribe);
	WIDGET(Label, goodsNum);
	WIDGET(Label, costLabel);
	WIDGET(Label, hadLabel);
	WIDGET(Sprite, m_touxiangSprite);
	WIDGET(NineSlice, describeBg);
	QuantityPicker m_picker;
	std::vector<Offer> m_offers;
	// m_chosenItem changes only when a tapped item is known, so it can outlast the offer it came
	// from; Buy therefore asks the picker first.
	int m_shop = 0, m_chosenItem = 0;
};
