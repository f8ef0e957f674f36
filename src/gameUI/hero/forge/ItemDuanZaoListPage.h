#pragma once
#include "control/LayerEx.h"
#include "control/lists/ScrollViewCell.h"
#include "gameUI/hero/forge/ForgeRules.h"

// The pieces to choose from, on the left of the forge. It outlives the pages.
class ItemDuanZaoListPage : public LayerEx {
public:
	static constexpr int kTag = -5;
	static ItemDuanZaoListPage* create();
	bool init() override;
	void SetCallBack(const engine::Callback<int, int>& tapped) { m_rows->SetCallBack(tapped); } // the row, and 1

	// True when it held another kind before: it then begins at its top. Else it stays where it is.
	bool LoadItemList(Forge::ListKind kind);
	void UpdateSigleItemInfo(const DZ_ItemInfo& piece); // after it was strengthened
	void MarkRow(int row) { m_rows->ShowSelectEffect(row, 1, false); } // -1: none
	void ScrollToRow(int row) { m_rows->SetTopShow(row, 1); } // and marks it

	int GetSelItemIndex(const DZ_ItemInfo& piece) const; // its row, or -1
	DZ_ItemInfo GetItemInfoByIndex(int row) const; // of kind 0 outside the list

private:
	WIDGET(Node, m_Node);
	engine::RefPtr<ScrollViewCell> m_rows;
	std::vector<DZ_ItemInfo> m_pieces;
	Forge::ListKind m_kind = Forge::ListKind::kNone;
};
