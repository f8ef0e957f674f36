/*
 * Fills the picker with the bag's slots and keeps it in step by polling: init draws the bag as it
 * is, asks for it to be put in order, then compares it with m_shown five times a second.
 */
#include "gameUI/social/chat/BagPicker.h"
#include "data/ItemMgr.h"
#include "data/stores/CEquip.h"
#include "gameUI/hero/bag/HeroBagPage.h"
#include <algorithm>

static constexpr float kLookInterval = 0.2f;

bool BagPicker::init() {
	if (!InitGrid({-220, -150, 440, 300}, {400, 270}, {-200, 135})) return false;
	Grid()->setSelCellSize({75, 75});
	FollowBag();
	ItemMgr::GetInstance()->NewResetBagItem();
	schedule(&BagPicker::FollowBag, kLookInterval); // the server is about to move the items
	return true;
}

void BagPicker::FollowBag() {
	const CEquip& equip = ItemStore();
	const std::vector<PItem>& bag = equip.packageList;
	// The stated size may differ from the list's length; the clamp keeps the end inside the list.
	const auto end = bag.begin() + std::clamp(equip.GetPacSize(), 0, int(bag.size()));
	const auto isShown = [](const PItem& item, std::pair<int, int> shown) { return shown == std::pair(item.m_id, item.m_num); };
	// Lengths are compared too, so an added or lost item also leads to a rebuild.
	if (std::equal(bag.begin(), end, m_shown.begin(), m_shown.end(), isShown)) return;
	RemoveCells();
	m_shown.clear();
	for (auto item = bag.begin(); item != end; ++item) {
		const int slot = int(m_shown.size());
		AddCell(HeroBagPage::CreateItemCell(*item, slot), {85, 85}, slot);
		m_shown.emplace_back(item->m_id, item->m_num);
	}
}
