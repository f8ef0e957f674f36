/*
 * A base for pages that list goods in a grid of three columns and describe the chosen one.
 * InitGoods builds the window and the grid, and AttachDescription then hands over the two labels,
 * which Select needs. Select keeps the stored index, the grid's frame and the texts in step.
 */
#include "gameUI/shop/market/GoodsPage.h"
#include "control/kit/Follow.h"
#include "control/kit/Place.h"
#include "data/ItemMgr.h"
#include "data/records/Item.h"
#include "data/stores/CEquip.h"

using namespace engine;

constexpr int kTextBagIsFull = 11635;
constexpr int kColumns = 3;
constexpr Size kPlaceSize{200, 130}, kFrameSize{200, 123};

bool GoodsPage::InitGoods(const std::string& layout, Size grid, Point at) {
	if (!InitWindow(layout, {-130, false, WindowLook::kPage})) return false;
	m_grid = Put(this, ObjGridScrollView::spriteWithData(grid, kColumns), {at, Anchor::kTopLeft, 1, kGridTag});
	m_grid->setStaySelEffect(true, 1);
	m_grid->setSelEffectFile("UI/yaopin_sel.qelp");
	m_grid->setSelCellSize(kFrameSize);
	FollowPriority(m_grid);
	Follow(Own::kValues, {this, &GoodsPage::UpdateYuanBao});
	return true;
}

void GoodsPage::AttachDescription(Label* name, Label* description) {
	m_name = name;
	m_description = description;
	Select(kNothing);
}

void GoodsPage::AddCell(Node* goods) {
	ObjScrollCell* cell = ObjScrollCell::spriteWithSize(kPlaceSize);
	cell->addChild(goods);
	m_grid->addCell(cell);
}

void GoodsPage::Select(int index, int itemId) {
	m_selIndex = index;
	m_grid->setCallBack({}); // it would report this as a tap
	m_grid->setSelectByIndex(index);
	m_grid->setCallBack({this, &GoodsPage::CallBackShowInfo});

	ShowAll({beauty, buyTips, buyTipsBg}, index == kNothing);
	// An index whose item is unknown hides both texts as well, but the hint to choose stays hidden
	// too, since that depends on the index and not on the item.
	const CItem* item = index == kNothing ? nullptr : ItemMgr::GetInstance()->getItem(itemId);
	m_name->setVisible(item);
	m_description->setVisible(item);
	if (!item) return;
	m_name->setText("【" + item->m_name + "】");
	m_description->setText(item->m_desc);
}

bool GoodsPage::HasRoomInBag() {
	const bool isFull = ItemStore().IsPackFull();
	if (isFull) Tip(kTextBagIsFull);
	return !isFull;
}
