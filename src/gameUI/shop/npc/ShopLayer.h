#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"
#include "control/kit/QuantityPicker.h"
#include "control/lists/ObjGridScrollView.h"
#include "engine/NineSlice.h"
#include <vector>

struct PItem;

// An NPC's shop. Whether the player can pay is for the server to say.
class ShopLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{40, 10};
	static constexpr int kGridTag = 111;
	static ShopLayer* create();
	bool init() override;

	void SetShopType(int type); // its title
	void ReLoadData(const std::vector<PItem>& list); // the selection stays only among the same goods
	void SelectItem(int itemId); // the first of that id; from the thirteenth on the list moves up by 255 points
	void UpdateShopMoney();

private:
	struct Goods {
		int position, itemId;
		int64_t price;
		bool costsCoins; // else ingots
		bool operator==(const Goods& other) const;
	};
	static engine::Node* CreateGoodsCell(const Goods& goods);
	const Goods* Selected() const { return size_t(m_selected) < m_goods.size() ? &m_goods[size_t(m_selected)] : nullptr; }
	void ShowItemDetailInfo(int index); // -1: none

	void Less() { m_picker.Less(); }
	void More() { m_picker.More(); }
	void Type();
	void Buy() { GetBuyItemNum(0, m_picker.Quantity()); }
	void GetBuyItemNum(int purpose, int count);

	WIDGET(Menu, m_Menu);
	WIDGET(Label, shangdianTitle);
	WIDGET(Label, yaoming); // the name
	WIDGET(Label, jieShao); // the description
	WIDGET(Label, shuliang); // the quantity
	WIDGET(Label, jinbi); // the total
	WIDGET(Label, had);
	WIDGET(Sprite, costType);
	WIDGET(Sprite, hadType);
	WIDGET(Sprite, beauty);
	WIDGET(NineSlice, buyTipsBg);
	WIDGET(Label, buyTips);
	engine::RefPtr<ObjGridScrollView> m_grid;
	QuantityPicker m_picker;
	engine::WeakPtr<engine::Node> m_keypad; // its OK buys, so it goes with the selection
	std::vector<Goods> m_goods;
	int m_selected = -1;
	int64_t m_money = 0; // of both kinds
};
