/*
 * Tidies the bag in three separate ways: by asking the server, by closing gaps and joining stacks
 * here with a request per step, or by sorting the local copy without telling the server. In the
 * two local ways an item's m_pos has to follow it to its new slot.
 */
#include "control/Page.h"
#include "control/effects/WaitAniMgr.h"
#include "data/ItemMgr.h"
#include "data/stores/CEquip.h"
#include "data/stores/CHero.h"
#include "net/hero/Bag.h"
#include <algorithm>
#include <tuple>

// How the bag is tidied up.

void ItemMgr::NewResetBagItem() const {
	WaitFor(kWaitForSortedBag);
	MsgDealMgr::QuerySortPackage();
}

// The position belongs to the slot and not to the item, so it outlives the item.
static void Clear(PItem& slot) {
	const int pos = slot.m_pos;
	slot = {};
	slot.m_pos = pos;
}

// Every change here is asked from the server, too.
static void MoveToGap(std::vector<PItem>& bag, int from, int gap) {
	PItem &item = bag[size_t(from)], &free = bag[size_t(gap)];
	free = item;
	free.m_pos = gap;
	Clear(item);
	MsgDealMgr::QueryMoveBagItem(from, gap);
}

static void JoinStack(std::vector<PItem>& bag, int from, int to) {
	PItem &item = bag[size_t(from)], &stack = bag[size_t(to)];
	// Only what fits moves: 50 put on a stack of 180 makes it 200 and leaves 30 behind.
	const int moved = std::min(item.m_num, ItemMgr::kMostInStack - stack.m_num);
	stack.m_num += moved;
	item.m_num -= moved;
	if (item.m_num == 0) Clear(item);
	MsgDealMgr::QueryMoveBagItem(from, to);
}

void ItemMgr::ResetBagItem() const {
	std::vector<PItem>& bag = MyBag();
	const int open = MyHero().PackageOpenNum;
	if (open > int(bag.size())) return;

	const auto isFree = [&](int slot) { return bag[size_t(slot)].m_id == 0; };
	for (int slot = 0; slot < open; ++slot) {
		if (isFree(slot)) continue;
		int gap = 0;
		while (gap < slot && !isFree(gap)) ++gap;
		if (gap < slot) { // what lies last fills it
			// The search ends at the latest at slot itself, which is occupied.
			int last = open - 1;
			while (isFree(last)) --last;
			MoveToGap(bag, last, gap);
			// Going back to the gap lets the moved item join the stacks before it; the loop then
			// comes to the skipped slots again.
			slot = gap;
		}
		PItem& item = bag[size_t(slot)];
		if (!IsItemCanPile(item.m_id)) continue;
		for (int stack = 0; stack < slot && item.m_num > 0; ++stack)
			if (IsItemCanPile(item, bag[size_t(stack)])) JoinStack(bag, slot, stack);
	}
}

bool ItemMgr::isNeedSwapItem(const PItem& earlier, const PItem& later) const {
	// Empty slots go last, then less life comes first, then the lower id. Equal items give false,
	// as std::stable_sort demands.
	const auto order = [](const PItem& item) { return std::make_tuple(item.m_id == 0, item.m_id && item.m_item ? item.m_item->AddHp : 0, item.m_id); };
	return order(later) < order(earlier);
}

void ItemMgr::sortItemList() const {
	std::vector<PItem>& bag = MyBag();
	const int open = std::clamp(MyHero().PackageOpenNum, 0, int(bag.size()));
	std::stable_sort(bag.begin(), bag.begin() + open, [this](const PItem& a, const PItem& b) { return isNeedSwapItem(b, a); });
	for (int slot = 0; slot < open; ++slot) bag[size_t(slot)].m_pos = slot;
}
