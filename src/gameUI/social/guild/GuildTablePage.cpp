/*
 * Builds a table of lazily made rows, with an optional pinned row above, and keeps one selection
 * across both. Choosing the pinned row clears the list's selection, and a tap in the list gives
 * the pinned row its plain stripe back. Either way the derived page hears of it last, through
 * PinnedRowSelected or RowTapped.
 */
#include "gameUI/social/guild/GuildTablePage.h"
#include "control/kit/LazyRows.h"

using namespace engine;

static const Point kTableCorner{50, 461};
static const float kTableHeight = 340;

void GuildTablePage::ShowRows(size_t count, bool hasPinnedRow) {
	// The pinned row takes its room from the list: 340 - 50 leaves 290, and the list starts 50
	// lower.
	const float taken = hasPinnedRow ? kRowSize.height : 0;
	ObjScrollView* list = m_list = AddScrollList({kRowSize.width, kTableHeight - taken}, kTableCorner - Point{0, taken}, 9, m_listTag);
	list->setStaySelEffect(true);
	list->setSelEffectFile(GuildLook::kSelectedStripe);
	list->setCallBack({this, &GuildTablePage::ScrollListCallBack});
	list->setDelayCreator({this, &GuildTablePage::CreateCell});
	ResetLazyRows(list, count, kRowSize);

	// The old pinned row goes even when the new table has none.
	removeChildByTag(m_pinnedTag);
	if (!hasPinnedRow) return;
	ObjScrollCell* row = Put(this, ObjScrollCell::spriteWithNULL(), {calPosToUIByOffset(kTableCorner), Anchor::kTopLeft, 10, m_pinnedTag});
	row->setSize(kRowSize);
	FillPinnedRow(row);
	MenuItem* button = AddIdButton(row, "bangpai_liebiaobtn.qelp", {0, 1, Anchor::kTopLeft, 1}, priority(), {this, &GuildTablePage::SelectPinnedRow}, 0);
	FollowPriority(button->parent());
}

void GuildTablePage::SelectPinnedRow() {
	if (auto* row = childByTag<ObjScrollCell>(m_pinnedTag)) ShowStripe(row, GuildLook::kSelectedStripe);
	// -1 is no row's index, so nothing in the list stays selected.
	if (ObjScrollView* list = List()) list->selCell(-1, false);
	PinnedRowSelected();
}

void GuildTablePage::UnselectPinnedRow() {
	if (auto* row = childByTag<ObjScrollCell>(m_pinnedTag)) ShowStripe(row, Stripe(1));
}

void GuildTablePage::ScrollListCallBack(int index) {
	UnselectPinnedRow();
	RowTapped(index);
}

void GuildTablePage::ShowNotice(Label* place, const std::string& notice) {
	place->setText(notice);
	// The layout's label is hidden and only lends its position to the text drawn by ReplaceText.
	place->setVisible(false);
	ReplaceText(this, notice, {160}, calPosToUIByOffset(place->position()), 10, kNoticeTag);
}
