#pragma once
#include "control/LayerEx.h"

// An item is missing: the player can buy it at once, or go where it is to be had.
class MarketChouQuTip : public LayerEx {
public:
	static MarketChouQuTip* create();

	void loadjumpdata1(const std::string& picture, const std::string& first, const std::string& second, int jump);
	void goBuy(int shopType, int itemId, int count);
	void SetCallback(const engine::Callback<>& callback);
};
