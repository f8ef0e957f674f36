#pragma once
#include "control/LayerEx.h"

struct PItem;

// One item, with what can be done with it there.
class ItemInfoDialog : public LayerEx {
public:
	enum Context {
		kView = 7
	};
	static ItemInfoDialog* create();

	void reLoadData(const PItem& item, int slot, int context, int x, int y);
	void LoadBuff(int buffId); // in place of an item
};
