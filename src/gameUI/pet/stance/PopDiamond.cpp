/*
 * Shows a popup list of gems and hands the picked one to its opener. init builds the panel, the
 * close button and an empty list; loadData then supplies the gems and the callback, so it has to
 * come after init. Rows start out blank and are filled through FillRow, while a tap arrives in
 * Pick. Both use the row's number as an index into m_gems, so the vector and the rows must stay in
 * step.
 */
#include "gameUI/pet/stance/PopDiamond.h"
#include "control/kit/Digits.h"
#include "control/kit/Follow.h"
#include "control/kit/Items.h"
#include "control/kit/LazyRows.h"
#include "data/Texts.h"
#include "data/stores/CEquip.h"
#include "gameUI/pet/stance/GemRules.h"
#include "gameUI/pet/window/PetLook.h"

using namespace engine;

namespace {

constexpr int kClose = 108, kListTag = 111, kCountTag = 1;
constexpr int kTextTitle = 27570;
constexpr const char* kSelector = "touchMenu";
constexpr Size kRow{290, 97};

}

PopDiamond* PopDiamond::create() { return Create<PopDiamond>(); }

bool PopDiamond::init() {
	static const Button<PopDiamond> kButtons[] = {{kClose, &PopDiamond::OnTouchMenu}};
	if (!LayerEx::init()) return false;
	SetButtons(kSelector, kButtons);
	setTouchEnabled(true);
	setPriority(-131);
	AddPanel(this, "cm_pop_layer_back.qelp", {312, 456}, {0, 0, Anchor::kBottomLeft});
	AddLabel(this, Str(kTextTitle), {50, 430}, {Style::kTextSize, Style::kCream});
	Menu* menu = Put(this, Menu::create(), {0, 0, Anchor::kBottomLeft});
	AddButton(menu, kSelector, kClose, "bg_close_pop.qelp", {280, 430}, 0);
	FollowPriority(menu);

	m_list = ObjScrollView::spriteWithSize({kRow.width, 400});
	m_list->setCallBack({this, &PopDiamond::Pick});
	m_list->setDelayCreator({this, &PopDiamond::FillRow});
	m_list->setPosition(10, 405);
	addChild(m_list, 0, kListTag);
	FollowPriority(m_list);
	return true;
}

void PopDiamond::loadData(const std::vector<int>& gems, const Callback<int>& picked) {
	m_gems = gems;
	m_picked = picked;
	// The old rows go first, so that row numbers match the indices of the new vector.
	m_list->ClearAll();
	AddLazyRows(m_list, gems.size(), kRow);
}

void PopDiamond::FillRow(ObjScrollCell* cell, int row) {
	const int gem = m_gems[size_t(row)];
	cell->SetDelay(false);
	AddPanel(cell, "bg_3.qelp", {kRow.width, 95}, {0, 0, Anchor::kTopLeft});
	AddPicture(cell, "wupingkuang.qelp", {47, -47});
	AddPicture(cell, ItemPicture(gem), {47, -47});
	// The lambda holds copies of the cell's pointer and the gem's id, so it does not depend on
	// m_gems later.
	Follow(Own::kItems, cell, [=] { ShowDigits(cell, CountInBag(gem), Digits::kPlain, {78, -68, Anchor::kRight, 0, kCountTag}); });
	AddLabel(cell, ItemName(gem), {95, -27, Anchor::kLeft}, {Style::kTextSize, Style::kOrange});
	// A width of 190 from x 95 ends at 285, 5 short of the row's edge at 290.
	AddLabel(cell, GemAttributes(GemOfItem(gem), " "), {95, -66, Anchor::kLeft}, {Style::kTextSize, Style::kText, kRow.width - 100});
}

void PopDiamond::Pick(int row) {
	// The callback runs before the removal, which may destroy the popup and with it m_gems and
	// m_picked.
	m_picked(m_gems[size_t(row)]);
	removeFromParent();
}
