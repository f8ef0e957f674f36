/*
 * Keeps track of the piece a forge page works on, as a place and an item id rather than a pointer,
 * and looks it up anew whenever Piece is called. A choice from the list or from outside goes
 * through Choose, which hands the piece to the page's PieceChosen. When the items change, ShowAnew
 * holds the page back until the awaited details are in.
 */
#include "gameUI/hero/forge/ForgePage.h"
#include "control/kit/Follow.h"
#include "control/kit/Items.h"
#include "data/stores/CEquip.h"
#include "gameUI/hero/forge/ItemDuanZaoListPage.h"
#include "gameUI/hero/forge/ItemLianHuaShiDialog.h"

using namespace engine;

constexpr int kPickerZ = 20000; // above the list of holes
constexpr int kPickerAhead = 3; // of the window's list too

// ---- The piece

void ForgePage::LoadData(ItemDuanZaoListPage* list, const DZ_ItemInfo& brought) {
	Follow(Own::kSteps, {this, &ForgePage::ShowAnew}); // nothing yet
	m_list = list;
	const bool isOtherKind = list->LoadItemList(Listed());
	if (brought.kind != 0) {
		list->ScrollToRow(list->GetSelItemIndex(brought)); // a locked piece has none
		return Choose(brought);
	}
	// Row 0 is chosen just when the list has changed its kind and that kind allows it; -1 marks
	// none.
	const int row = isOtherKind && Listed() != Forge::ListKind::kAllUnchosen ? 0 : -1;
	list->MarkRow(row);
	GetItemTouchIndex(row);
}

void ForgePage::GetItemTouchIndex(int row) {
	if (m_list) Choose(m_list->GetItemInfoByIndex(row));
}

void ForgePage::Choose(const DZ_ItemInfo& place) {
	const PItem* piece = Forge::ItemAt(place);
	// A refused piece leaves the former choice standing.
	if (!piece || !Takes(*piece)) return;
	// Place and id are set first because PieceChosen may call Piece.
	m_place = place;
	m_pieceId = piece->m_id;
	PieceChosen(*piece);
}

void ForgePage::ChoosePieceAgain() {
	// Emptied at once, so that Piece gives null if nothing is chosen below.
	const DZ_ItemInfo place = std::exchange(m_place, {});
	if (!m_list) return;
	m_list->LoadItemList(Listed());
	const PItem* piece = Forge::ItemAt(place);
	// An upgrade raises the id by one, so piece 2001 is still the same when it comes back as 2002.
	const bool isSame = piece && (piece->m_id == m_pieceId || piece->m_id == m_pieceId + 1);
	const int row = isSame ? m_list->GetSelItemIndex(place) : -1;
	m_list->MarkRow(row);
	GetItemTouchIndex(row);
}

void ForgePage::ShowAnew() {
	if (ItemStore().awaitedDetails > 0) return m_values.Await();
	m_values.Came();
	UpdateLayerItem();
}

// The order matters: Begin starts the wait, and must not while newer values are due.
bool ForgePage::MayWork(AwaitedAnswer& answer) const { return !m_values.IsDue() && answer.Begin(AwaitedAnswer::kLongest); }

const PItem* ForgePage::Piece() const {
	const PItem* piece = Forge::ItemAt(m_place);
	// Another item may have moved into the place, which the id reveals.
	return piece && piece->m_id == m_pieceId ? piece : nullptr;
}

void ForgePage::ShowPiecePopup() {
	if (const PItem* piece = Piece()) ShowItemPopup(this, *piece);
}

void ForgePage::UpdatePieceInList() {
	if (m_list) m_list->UpdateSigleItemInfo(m_place);
}

// ---- Materials

void ForgePage::Pick(Forge::Materials materials, const Callback<int, int>& picked) {
	// A second touch must not open another picker over the first.
	if (childByTag(ItemLianHuaShiDialog::kTag)) return;
	ItemLianHuaShiDialog* picker = ItemLianHuaShiDialog::create();
	if (!picker) return;
	adaptPosToUIByOffset(picker, {350, 100});
	addChild(picker, kPickerZ, ItemLianHuaShiDialog::kTag);
	FollowPriority(picker, kPickerAhead);
	picker->setCallBack(picked);
	picker->setGetItemType(materials);
}
