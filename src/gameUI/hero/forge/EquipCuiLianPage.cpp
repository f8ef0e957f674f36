/*
 * Lists the holes of the chosen piece and shows beside them either the panel for a hole or an
 * explanation. m_hole is the chosen row, -1 for none, and ChosenLine() turns it into the attribute
 * there, or null for a hole without one. Both panels go through SetPanel() under one tag, so that
 * one takes the other's place.
 */
#include "gameUI/hero/forge/EquipCuiLianPage.h"
#include "control/kit/Place.h"
#include "data/Texts.h"
#include "data/tables/DataConsts.h"
#include "gameUI/hero/forge/EquipCuiLianCell.h"
#include "gameUI/hero/forge/EquipCuiLianDecPage.h"
#include "gameUI/hero/forge/EquipLianhuaNumerPage.h"

using namespace engine;

namespace {

enum {
	kTextOpensHole = 16012, // behind the colour of a tier
	kTextBeforeColor = 16013,
	kTextAfterColor = 16014
};
constexpr Size kRowSize{220, 100}, kRowBackSize{219, 94};
constexpr int kPanelZ = 10, kHolesZ = 10001;

// Each tier opens a hole.
std::string TierOf(int hole) { return DataConsts::GetInstance()->GetColorNameByIndex(hole + 1); }

}

EquipCuiLianPage* EquipCuiLianPage::create() { return Create<EquipCuiLianPage>(); }

bool EquipCuiLianPage::init() {
	if (!InitWindow("ccb/duanzao_mingwen.ccbi", kLook)) return false;
	m_holes = AddScrollList({225, 400}, {275, 445}, kHolesZ, kHolesTag);
	m_holes->setCallBack({this, &EquipCuiLianPage::EquipHoleIndex});
	m_holes->setSelEffectFile("bg_4.qelp");
	m_holes->setSelCellSize(kRowBackSize);
	m_holes->setStaySelEffect(true);
	setLayerType(0);
	return true;
}

void EquipCuiLianPage::setLayerType(int type) {
	m_type = type;
	ShowExplanation();
}

// ---- The holes

void EquipCuiLianPage::PieceChosen(const PItem& piece) {
	// The old index belongs to another piece, so it is reset before ShowPanel() reads it through
	// ChosenLine().
	m_hole = -1;
	ShowHoles(piece);
	ShowPanel();
}

void EquipCuiLianPage::UpdateLayerItem() {
	const PItem* piece = Piece();
	if (piece)
		ShowHoles(*piece);
	else
		m_holes->ClearAll();
	// The rows have just been rebuilt or cleared, so the selection has to be set anew.
	m_holes->selCell(m_hole, true);
	// The panel is shown if no hole is chosen or the chosen one has a line; a chosen hole without
	// one, or a missing piece, brings the explanation.
	if (piece && (m_hole < 0 || ChosenLine()))
		ShowPanel();
	else
		ShowExplanation();
}

void EquipCuiLianPage::ShowHoles(const PItem& piece) {
	m_holes->ClearAll();
	for (int hole = 0; hole < Forge::kLines; ++hole) {
		EquipCuiLianCell* cell = EquipCuiLianCell::create();
		if (!cell) return;
		// With two lines, holes 0 and 1 show theirs, while hole 2 asks TierOf(2), which looks up
		// colour index 3.
		if (hole < piece._addCuiLianAttrNum)
			cell->ShowLine(piece.m_cuiLian[hole]);
		else
			cell->ShowEmpty(TierOf(hole) + Str(kTextOpensHole));
		ObjScrollCell* row = ObjScrollCell::spriteWithSize(kRowSize);
		AddPanel(row, "bg_3x.qelp", kRowBackSize, {0, 0, Anchor::kTopLeft});
		Put(row, cell, {5, -95, Anchor::kBottomLeft, 10});
		m_holes->addCell(row);
	}
}

void EquipCuiLianPage::EquipHoleIndex(int hole) {
	m_hole = hole;
	if (!Piece()) return;
	if (!ChosenLine()) Tip(Format("[c1]%s%s%s[/c1]", Str(kTextBeforeColor), TierOf(hole), Str(kTextAfterColor)));
	ShowPanel();
}

const ItemAttr* EquipCuiLianPage::ChosenLine() const {
	const PItem* piece = Piece();
	// Points into the piece itself, so it must not be kept longer than the piece.
	return piece && m_hole >= 0 && m_hole < piece->_addCuiLianAttrNum ? &piece->m_cuiLian[m_hole] : nullptr;
}

// ---- Beside them

void EquipCuiLianPage::ShowPanel() {
	EquipLianhuaNumerPage* panel = EquipLianhuaNumerPage::create();
	SetPanel(panel);
	if (const ItemAttr* line = ChosenLine(); line && panel) panel->SetKongData(this, m_hole, *line);
}

void EquipCuiLianPage::ShowExplanation() {
	EquipCuiLianDecPage* panel = EquipCuiLianDecPage::create();
	SetPanel(panel);
	if (!panel) return;
	panel->setPosition(495, 5);
	panel->setExplainType(m_type);
}

void EquipCuiLianPage::SetPanel(LayerEx* panel) {
	ReplaceChild(this, panel, kPanelZ, kPanelTag);
	FollowPriority(panel, 0);
}
