/*
 * Loads the item table from item.dat and answers lookups by id. LoadItems fills a list sorted by
 * id, for walking and binary search, and a map from id to item, for direct lookup; both hold the
 * same pointers. AddItem puts an item that arrives later into both, so the two have to change
 * together.
 */
#include "data/tables/DataConsts.h"
#include "data/tables/DataFile.h"
#include "data/tables/Tables.h"
#include <algorithm>
#include <memory>

static const int kRoomForNewItems = 200; // that the server describes while the game runs

static bool IsBelow(const CItem* item, int id) { return item->m_id < id; }

void LoadItems(Tables& tables) {
	if (!tables.items.empty()) return;
	DataFile file("item.dat");
	if (!file) return;
	int count = file.Word();
	file.Rows(count, [&] {
		auto item = std::make_unique<CItem>();
		item->m_id = file.Word();
		item->m_type = file.Byte();
		item->m_level = file.Byte();
		item->m_sex = file.Byte() != 0;
		item->m_name = file.Text();
		item->m_pic = file.Word();
		item->Attack = file.UInt();
		item->Recovery = file.UInt();
		item->AddHp = file.UInt();
		item->m_desc = file.Text();
		item->m_from = file.Text();
		item->m_value = file.UInt();
		item->m_ok = true;
		tables.items.push_back(item.release());
	});
	// With 1000 rows in the file the ceiling is 1200, and AddItem refuses whatever comes after
	// that.
	tables.itemMaxNum = int(tables.items.size()) + kRoomForNewItems;
	// Stable, so rows that share an id stay in file order and the binary search lands on the same
	// row that the map keeps.
	std::stable_sort(tables.items.begin(), tables.items.end(), [](const CItem* a, const CItem* b) { return a->m_id < b->m_id; });
	tables.itemOf.reserve(size_t(tables.itemMaxNum));
	for (CItem* item : tables.items) tables.itemOf.emplace(item->m_id, item); // of two rows with one id the first is found
}

int DataConsts::GetItemPlace(int itemId) const {
	const std::vector<CItem*>& items = m_tables->items;
	auto place = std::lower_bound(items.begin(), items.end(), itemId, IsBelow);
	return place != items.end() && (*place)->m_id == itemId ? int(place - items.begin()) : -1;
}

CItem* DataConsts::getCItemByID(int itemId) const {
	const auto item = m_tables->itemOf.find(itemId);
	return item == m_tables->itemOf.end() ? nullptr : item->second;
}

bool DataConsts::AddItem(std::unique_ptr<CItem>&& item) {
	std::vector<CItem*>& items = m_tables->items;
	// The emplace comes last because it changes the map: a null item or a full list is turned away
	// before anything is touched, and an id already known fails here.
	if (!item || int(items.size()) >= m_tables->itemMaxNum || !m_tables->itemOf.emplace(item->m_id, item.get()).second) return false;
	items.insert(std::lower_bound(items.begin(), items.end(), item->m_id, IsBelow), item.release());
	return true;
}

const std::vector<CItem*>& DataConsts::GetItemList() const { return m_tables->items; }
int DataConsts::GetItemMaxNum() const { return m_tables->itemMaxNum; }
