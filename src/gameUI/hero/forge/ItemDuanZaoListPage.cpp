/*
 * Shows the pieces that Forge::ListPieces gives and translates between rows and places. m_pieces
 * and the rows are filled together in the same order, so a row number is also an index into
 * m_pieces; this holds until the next LoadItemList.
 */
#include "gameUI/hero/forge/ItemDuanZaoListPage.h"
#include "gameUI/hero/forge/ForgePage.h"
#include "gameUI/hero/forge/qov_ItemLabelCell.h"
#include <algorithm>
#include <utility>

using namespace engine;

constexpr int kRowsTag = 200;

ItemDuanZaoListPage* ItemDuanZaoListPage::create() { return Create<ItemDuanZaoListPage>(); }

bool ItemDuanZaoListPage::init() {
	if (!InitWindow("ccb/duanzao_dikuang.ccbi", ForgePage::kLook)) return false;
	TakeTouchesIn({});
	adaptPosToUIByOffset(Root(), {50, 98});
	m_Node->setPosition(m_Node->position() + Point{0, 8});
	m_rows = ScrollViewCell::createCellList({216, 460}, ListRow::kPet, ScrollViewCell::kItems);
	m_rows->setPosition(-8, 36);
	m_Node->addChild(m_rows, 1, kRowsTag);
	FollowPriority(m_rows);
	return true;
}

bool ItemDuanZaoListPage::LoadItemList(Forge::ListKind kind) {
	// Stores the new kind and compares it with the old one in one step. The list is scrolled to
	// its top just for a change of kind, so a refill after a result keeps the player's place.
	const bool isOtherKind = std::exchange(m_kind, kind) != kind;
	if (isOtherKind) m_rows->ScrollTo(0);
	m_pieces = Forge::ListPieces(kind);
	const int mode = kind == Forge::ListKind::kToUpgrade ? qov_ItemLabelCell::kColorOfLevel : qov_ItemLabelCell::kStrengthening;
	m_rows->LoadDzCell(int(m_pieces.size()), 1, false);
	int row = 0;
	for (const DZ_ItemInfo& piece : m_pieces) m_rows->AddDzCell(piece.kind, piece.pos, row++, mode, true);
	return isOtherKind;
}

void ItemDuanZaoListPage::UpdateSigleItemInfo(const DZ_ItemInfo& piece) { m_rows->UpdateDZCell(GetSelItemIndex(piece), piece.kind, piece.pos); }

int ItemDuanZaoListPage::GetSelItemIndex(const DZ_ItemInfo& piece) const {
	const auto found = std::find_if(m_pieces.begin(), m_pieces.end(), [&](const DZ_ItemInfo& one) { return one.kind == piece.kind && one.pos == piece.pos; });
	return found == m_pieces.end() ? -1 : int(found - m_pieces.begin());
}

// A row of -1 becomes a huge number as size_t and fails the same test as one past the end.
DZ_ItemInfo ItemDuanZaoListPage::GetItemInfoByIndex(int row) const { return size_t(row) < m_pieces.size() ? m_pieces[size_t(row)] : DZ_ItemInfo{}; }
