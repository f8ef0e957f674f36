#pragma once
#include "control/lists/ObjScrollView.h"
#include "gameUI/hero/forge/ForgePage.h"

// The four holes of a piece, and beside them a panel that refines the chosen one.
class EquipCuiLianPage : public ForgePage {
public:
	static constexpr int kHolesTag = 100, kPanelTag = 200;
	static EquipCuiLianPage* create();
	bool init() override;

	void setLayerType(int type); // another than 0 explains other things, and begins without a piece
	void UpdateLayerItem() override;

	// For the panel.
	using ForgePage::MayWork;
	using ForgePage::Piece;
	using ForgePage::Place;

private:
	Forge::ListKind Listed() const override { return m_type == 0 ? Forge::ListKind::kAll : Forge::ListKind::kAllUnchosen; }
	void PieceChosen(const PItem& piece) override;
	void ShowHoles(const PItem& piece);
	void EquipHoleIndex(int hole);
	const ItemAttr* ChosenLine() const; // null for an empty hole, or none
	void ShowPanel();
	void ShowExplanation();
	void SetPanel(LayerEx* panel);

	engine::RefPtr<ObjScrollView> m_holes;
	int m_type = 0;
	int m_hole = -1;
};
