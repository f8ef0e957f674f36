#pragma once
#include "control/LayerEx.h"
#include "control/lists/ObjGridScrollView.h"
#include "engine/NineSlice.h"

// A page of the market with a grid of goods, and beside it an area that describes the selected one.
class GoodsPage : public LayerEx {
public:
	static constexpr int kGridTag = 222;
	virtual void UpdateYuanBao() = 0; // what the player has, and whether it is enough

protected:
	static constexpr int kNothing = -1;
	static constexpr const char* kSelector = "touchguanbiMenu";

	bool InitGoods(const std::string& layout, engine::Size grid, engine::Point at);
	void AttachDescription(engine::Label* name, engine::Label* description);
	void AddCell(engine::Node* goods);
	virtual void CallBackShowInfo(int index) = 0; // a cell was tapped

	// Frames the cell and describes its item. Of nothing, the area asks the player to choose.
	void Select(int index, int itemId = 0);
	static bool HasRoomInBag(); // if not, it says so

	WIDGET(Menu, m_medalMenu);
	WIDGET(Sprite, beauty);
	engine::RefPtr<ObjGridScrollView> m_grid;
	int m_selIndex = kNothing;

private:
	WIDGET(Label, buyTips);
	WIDGET(NineSlice, buyTipsBg);
	engine::RefPtr<engine::Label> m_name, m_description;
};
