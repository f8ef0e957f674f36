#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// An NPC's shop.
class ShopLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{40, 10};
	static ShopLayer* create();

	void SetShopType(int type);
	void SelectItem(int itemId); // the first of that id; from the thirteenth on the list moves up by 255 points
	void UpdateShopMoney();
};
