#pragma once
#include "control/LayerEx.h"
#include <vector>

struct PItem;

// The items, in the bag window.
class HeroBagPage : public LayerEx {
public:
	static constexpr int kTag = -2; // in the bag window, as the other pages
	static HeroBagPage* create();

	void ReLoadData(const std::vector<PItem>& items);
	void ShowMyMoney();
	void ShowOpenedSlots(); // those that have opened since it looked last, unless its extension prompt found no item
};
