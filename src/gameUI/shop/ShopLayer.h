/*
 * Gives the shop layer its window place and a money update.
 */
#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// An NPC's shop.
class ShopLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{40, 10};

	void UpdateShopMoney();
};
