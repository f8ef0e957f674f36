#include "data/tables/DataConsts.h"
#include "data/tables/DataFile.h"
#include "data/tables/Tables.h"
#include <algorithm>
#include <memory>

static const int kRoomForNewItems = 200; // that the server describes while the game runs

static bool IsBelow(const CItem* item, int id) { return item->m_id < id; }

static void Index(Tables& tables, CItem* item) {
	const size_t id = size_t(item->m_id);
	if (tables.itemOf.size() <= id) tables.itemOf.resize(id + 1);
	if (!tables.itemOf[id]) tables.itemOf[id] = item; // of two rows with one id the first is found
}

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
	tables.itemMaxNum = int(tables.items.size()) + kRoomForNewItems;
	std::stable_sort(tables.items.begin(), tables.items.end(), [](const CItem* a, const CItem* b) { return a->m_id < b->m_id; });
	for (CItem* item : tables.items) Index(tables, item);
}

int DataConsts::GetItemPlace(int itemId) const {
	const std::vector<CItem*>& items = m_tables->items;
	auto place = std::lower_bound(items.begin(), items.end(), itemId, IsBelow);
	return place != items.end() && (*place)->m_id == itemId ? int(place - items.begin()) : -1;
}

CItem* DataConsts::getCItemByID(int itemId) const {
	const std::vector<CItem*>& items = m_tables->itemOf;
	return size_t(itemId) < items.size() ? items[size_t(itemId)] : nullptr;
}

bool DataConsts::AddItem(std::unique_ptr<CItem>&& item) {
	std::vector<CItem*>& items = m_tables->items;
	if (!item || int(items.size()) >= m_tables->itemMaxNum || getCItemByID(item->m_id)) return false;
	Index(*m_tables, item.get());
	items.insert(std::lower_bound(items.begin(), items.end(), item->m_id, IsBelow), item.release());
	return true;
}

const std::vector<CItem*>& DataConsts::GetItemList() const { return m_tables->items; }
int DataConsts::GetItemMaxNum() const { return m_tables->itemMaxNum; }
