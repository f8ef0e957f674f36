#pragma once
#include "control/LayerEx.h"
#include "control/lists/ObjScrollView.h"

// The gems of the bag that fit an empty slot. It closes after a pick.
class PopDiamond : public LayerEx {
public:
	static PopDiamond* create();
	bool init() override;

	void loadData(const std::vector<int>& gems, const engine::Callback<int>& picked); // ids of items; the callback gets one of them

private:
	void FillRow(ObjScrollCell* cell, int row);
	void Pick(int row);
	void OnTouchMenu() { removeFromParent(); }

	engine::RefPtr<ObjScrollView> m_list;
	std::vector<int> m_gems;
	engine::Callback<int> m_picked;
};
