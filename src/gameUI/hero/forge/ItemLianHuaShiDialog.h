#pragma once
#include "control/LayerEx.h"
#include "control/lists/ObjScrollView.h"
#include "gameUI/hero/forge/ForgeRules.h"

// Lets the player pick a stack of materials from the bag, and how many of it.
class ItemLianHuaShiDialog : public LayerEx {
public:
	static constexpr int kTag = 999; // in the page that asks
	static ItemLianHuaShiDialog* create();
	bool init() override;

	void setCallBack(const engine::Callback<int, int>& picked) { m_picked = picked; } // the position in the bag, and the count
	void setGetItemType(Forge::Materials materials); // without any, it says so and leaves

private:
	void ListStacks(Forge::Materials materials);
	void FillRow(ObjScrollCell* row, int index);
	void callBackInfo(int row);
	void GetItemNum(int unused, int count);

	WIDGET(Menu, m_anjianMenu);
	WIDGET(Label, text_title);
	engine::RefPtr<ObjScrollView> m_list;
	engine::Callback<int, int> m_picked;
	std::vector<Forge::Stack> m_stacks;
	Forge::Stack m_touched;
	bool m_asksCount = false;
};
