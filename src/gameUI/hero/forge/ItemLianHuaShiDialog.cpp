/*
 * Lists the stacks of one kind of material and reports the chosen position and count through
 * m_picked. The caller sets the callback and then the kind, which fills m_stacks and the rows. A
 * touched row leads to GetItemNum, either at once with a count of 1 or through a keypad, and the
 * dialog then removes itself.
 */
#include "gameUI/hero/forge/ItemLianHuaShiDialog.h"
#include "control/kit/Follow.h"
#include "control/kit/Items.h"
#include "control/kit/Keypad.h"
#include "control/kit/LazyRows.h"
#include "data/Texts.h"
#include "gameUI/hero/forge/ItemLianHuaShiCell.h"
#include <algorithm>
#include <climits>

using namespace engine;
using Forge::Materials;

namespace {

// A title of 0 leaves the layout's text in place. Where no count is asked for, a touch on the row
// settles the choice.
const struct Purpose {
	Materials materials;
	int title; // 0: the layout's
	bool asksCount; // else it is one
} kPurposes[] = {
	{Materials::kRefiningStones, 0, true},
	{Materials::kLuckyCharms, 25031, true},
	{Materials::kRerollStones, 25058, false},
};
constexpr int kTextNoneInBag = 16000;
constexpr int kListTag = 111, kFirstRowTag = 700;
constexpr int kKeypadZ = 4000, kKeypadAhead = 2; // of the list and the close button too
constexpr Color kTitleColor = Style::kPale;

}

ItemLianHuaShiDialog* ItemLianHuaShiDialog::create() { return Create<ItemLianHuaShiDialog>(); }

bool ItemLianHuaShiDialog::init() {
	static const Button<ItemLianHuaShiDialog> kButtons[] = {{INT_MIN, INT_MAX, &ItemLianHuaShiDialog::CloseWindow}};
	SetButtons("touchanjianMenu", kButtons);
	if (!InitWindow("ccb/duanzao_lianhuashiliebiao.ccbi", {-132, false, WindowLook::kNothing})) return false;
	text_title->setColor(kTitleColor);
	m_list = Put(this, ObjScrollView::spriteWithSize({300, 403}), {10, 406, Anchor::kTopLeft, 100, kListTag});
	m_list->setCallBack({this, &ItemLianHuaShiDialog::callBackInfo});
	m_list->setDelayCreator({this, &ItemLianHuaShiDialog::FillRow});
	FollowPriority(m_list);
	return true;
}

void ItemLianHuaShiDialog::setGetItemType(Materials materials) {
	for (const Purpose& purpose : kPurposes) {
		if (purpose.materials != materials) continue;
		if (purpose.title) text_title->setText(Str(purpose.title));
		m_asksCount = purpose.asksCount;
	}
	// The lambda captures materials by value, as it may be called after this method has returned.
	Follow(Own::kItems, this, [=] { ListStacks(materials); });
}

// An empty result ends the dialog with a tip, before any row is made.
void ItemLianHuaShiDialog::ListStacks(Materials materials) {
	m_stacks = Forge::StacksOf(materials);
	if (m_stacks.empty()) {
		Tip(kTextNoneInBag);
		return Withdraw();
	}
	// Higher ids come first. The sort is stable, so stacks of the same id stay in the bag's order.
	// It must precede the rows, whose indexes refer to the sorted vector.
	std::stable_sort(m_stacks.begin(), m_stacks.end(), [](const Forge::Stack& one, const Forge::Stack& other) { return one.id > other.id; });
	ResetLazyRows(m_list, m_stacks.size(), {290, 99});
	for (int index = 0; index < int(m_stacks.size()); ++index) m_list->getCellByIndex(index)->setTag(kFirstRowTag + index);
}

// Called by the list for a row that is to be filled, with the row's index in m_stacks.
void ItemLianHuaShiDialog::FillRow(ObjScrollCell* row, int index) {
	row->SetDelay(false);
	const Forge::Stack& stack = m_stacks[size_t(index)];
	if (auto* cell = Put(row, ItemLianHuaShiCell::create(), {3, -96, Anchor::kTopLeft})) cell->picNameShow(ItemPicture(stack.id), ItemName(stack.id), stack.count);
}

void ItemLianHuaShiDialog::callBackInfo(int row) {
	// A copy, so the choice holds even if m_stacks is filled anew while the keypad is open.
	m_touched = m_stacks[size_t(row)];
	if (!m_asksCount) return GetItemNum(0, 1);
	InputNumDialog* keypad = MakeKeypad(InputNumDialog::kUse, m_touched.count, 0, {this, &ItemLianHuaShiDialog::GetItemNum});
	if (!keypad) return;
	keypad->setPosition(toNode(calPosToUIByOffset({255, 80})));
	addChild(keypad, kKeypadZ);
	FollowPriority(keypad, kKeypadAhead);
}

// The bag may have changed since the rows were made.
void ItemLianHuaShiDialog::GetItemNum(int, int count) {
	// The count is cut to what is left: 5 asked for with 3 in the slot reports 3, and a slot that
	// now holds another item reports 0. The callback runs before the dialog leaves its parent,
	// since m_picked belongs to the dialog.
	m_picked(m_touched.pos, std::min(count, m_touched.Stock()));
	removeFromParent();
}
