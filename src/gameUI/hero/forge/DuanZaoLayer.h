#pragma once
#include "control/TabWindow.h"
#include "control/Window.h"
#include "data/records/Item.h"

class ItemDuanZaoListPage;

// The forge: a list of pieces, and a page that works on the chosen one. Scripts open it, choose its page, read the server's
// answers and say what has changed (net/hero/Forge.cpp).
class DuanZaoLayer : public TabWindow { // tolua_export
public:
	static constexpr WindowPlace kPlace{39, 10};
	enum Page {
		kStrengthen,
		kUpgrade,
		kRefine,
		kReroll
	};
	static DuanZaoLayer* create(); // without a page // tolua_export
	bool init() override;

	void LoadLayerWithItemPos(int kind, int pos); // to strengthen this piece // tolua_export
	void GetItemTouchIndex(int row, int unused); // tolua_export
	void UpdateLayerItem(int unused); // after a result // tolua_export
	void UpdateEnforceEquipInfo(int successRate, int unusedMain, int newMain, int unusedLife, int newLife, int cost); // tolua_export

	// Only scripts know what these two numbers mean.
	void SetCuiLianNum(int first, int second); // tolua_export
	void GetXiLianNum(int& first, int& second) const; // tolua_export
	void RemoveActionSender(engine::Node* sender); // tolua_export

protected:
	bool MayOpen(int page) override { return page != GetSelectedPage() && TabWindow::MayOpen(page); }
	void PageShown(int page) override;
	void CloseWindow() override;

private:
	ItemDuanZaoListPage* List(); // made when it is first needed; null without its layout

	DZ_ItemInfo m_brought; // what the page that is being made begins with
	int m_scriptNumbers[2] = {};
}; // tolua_export
