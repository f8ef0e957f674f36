/*
 * Counts and finds items in the bag and the home's storages, and picks better gear to suggest. An
 * id of 0 marks an empty place throughout. CheckEquipPush filters a piece by kind, profession and
 * level, UpdateGotEquip keeps the strongest for each position, and FindBetterEquip compares these
 * with what the hero wears. The candidates are copies, so they stay until a stronger piece or
 * ResetGotEquip replaces or clears them, whatever happens to the bag.
 */
#include "data/stores/CEquip.h"
#include "data/ItemMgr.h"
#include "data/Lists.h"
#include "data/stores/CHero.h"
#include "data/stores/DataMgr.h"
#include "engine/Log.h"
#include <algorithm>

CEquip& ItemStore() { return DataMgr::GetInstance()->GetEquip(); }

static int CountOccupied(const std::vector<PItem>& list) {
	return int(std::count_if(list.begin(), list.end(), [](const PItem& item) { return item.m_id != 0; }));
}
static int CountById(const std::vector<PItem>& list, int id) {
	// Adds up stack sizes, not slots: stacks of 5 and 3 give 8.
	int count = 0;
	for (const PItem& item : list)
		if (item.m_id == id) count += item.m_num;
	return count;
}

// ---- Bag

int CEquip::GetPacSize() const { return CountOccupied(packageList); }
int CEquip::CountItemNumById(int id) const { return CountById(packageList, id); }

bool CEquip::IsPackFull() const {
	// An opened slot beyond the end of the list counts as free. With no slots opened, the bag
	// counts as full.
	for (int slot = 0; slot < MyHero().PackageOpenNum; ++slot)
		if (slot >= int(packageList.size()) || packageList[size_t(slot)].m_id == 0) return false;
	return true;
}

int CEquip::FindPackageItemById(int id) const { return FindBy(&PItem::m_id, id, packageList); }

void CEquip::FindPackageItemById(int low, int high, std::map<int, int>& slots) const {
	slots.clear();
	for (size_t slot = 0; slot < packageList.size(); ++slot) {
		// Empty slots are left out only as long as low is above 0.
		int id = packageList[slot].m_id;
		if (id >= low && id <= high) slots[id] = int(slot);
	}
}

// ---- Home

std::vector<PItem>& CEquip::GetPackageJiaYuanList(int type) { return jiaYuanLists[type == 0 || type == 1 ? type : 2]; }
std::vector<PItem>& CEquip::GetJiaYuanListByTy(int type) { return type >= 0 && type <= 2 ? jiaYuanLists[type] : packageList; }
// Another type falls back to list 0 here, but to list 2 in GetPackageJiaYuanList and to the bag in
// GetJiaYuanListByTy.
static int StorageOf(int type) { return type == 1 || type == 2 ? type : 0; }
int CEquip::GetPacJiaYuanSize(int type) const { return CountOccupied(jiaYuanLists[StorageOf(type)]); }
int CEquip::CountJiaYuanItemNumById(int id, int type) const { return CountById(jiaYuanLists[StorageOf(type)], id); }

// ---- Better pieces

void CEquip::UpdateGotEquip(int pos, const PItem& item) {
	if (!Check(pos >= 0 && pos < int(GotEquipList.size()))) return;
	PItem& got = GotEquipList[size_t(pos)];
	const ItemMgr& items = *ItemMgr::GetInstance();
	// On equal values the piece that came first stays.
	if (got.m_id == 0 || items.CalcFTP(item) > items.CalcFTP(got)) got = item;
}

void CEquip::ResetGotEquip() {
	// Clearing the id is enough, as the readers test it before they use the rest.
	for (PItem& item : GotEquipList) item.m_id = 0;
}

// The position of each group of three kinds, one for each profession.
static const struct {
	int firstKind, pos;
} kGroups[] = {{31, 0}, {34, 1}, {37, 2}, {40, 3}, {43, 5}, {46, 7}, {49, 6}};
static const int kProfessions[] = {1, 2, 5};
static const int kFirstRing = 7, kSecondRing = 8;

// Where a profession wears a kind; -1 for nowhere.
static int PositionOf(int kind, int profession) {
	if (kind >= 1 && kind <= 5) return kind == profession ? HeroData::kWeaponSlot : -1;
	if (kind == 52) return 6; // for everyone
	// Kind 35 falls into the group from 34; 35 - 34 = 1 picks profession 2, so that profession
	// gets position 1 and the others -1.
	for (const auto& group : kGroups)
		if (kind >= group.firstKind && kind < group.firstKind + 3) return kProfessions[kind - group.firstKind] == profession ? group.pos : -1;
	return -1;
}

void CEquip::CheckEquipPush(const PItem& item, int profession, int level) {
	// The table entry must be there before its level is read. A piece of exactly the given level
	// passes.
	if (!item.IsEquip() || !item.m_item || item.m_item->m_level > level) return;
	int pos = PositionOf(item.m_type, profession);
	if (pos < 0) return;
	// The groups name only the first ring place, so the second has to be chosen here.
	if (pos == kFirstRing) {
		// An empty place first; else the place whose ring is weaker than this one, the first place before the second.
		const ItemMgr& items = *ItemMgr::GetInstance();
		const PItem &first = GotEquipList[kFirstRing], &second = GotEquipList[kSecondRing];
		// With rings worth 50 and 30 held, one worth 40 goes to the second place, where
		// UpdateGotEquip lets it replace the 30.
		if (first.m_id != 0 && (second.m_id == 0 || items.CalcFTP(item) <= items.CalcFTP(first))) pos = kSecondRing;
	}
	UpdateGotEquip(pos, item);
}

const PItem* CEquip::FindBetterEquip() const {
	// The order is a ranking: the first position with a better piece ends the search, even if a
	// later one would gain more.
	static const int kOrder[] = {HeroData::kWeaponSlot, kSecondRing, kFirstRing, 6, 5, 1, 3, 0, 2};
	const ItemMgr& items = *ItemMgr::GetInstance();
	for (int pos : kOrder) {
		const PItem &got = GotEquipList[size_t(pos)], &worn = MyHero().equip[pos];
		// The result points into GotEquipList, so a later update or reset changes what the caller
		// sees.
		if (got.m_id != 0 && (worn.m_id == 0 || items.CalcFTP(got) > items.CalcFTP(worn))) return &got;
	}
	return nullptr;
}

// ---- Footprints

void CEquip::EquipFootId(int id, bool equip) {
	// Putting one on takes all others off, so no two are worn after it; taking one off leaves the
	// others alone.
	for (FootItem& foot : FootItemList) {
		if (foot.id == id)
			foot.equipped = equip;
		else if (equip)
			foot.equipped = false;
	}
}

std::vector<PItem>& MyBag() { return DataMgr::GetInstance()->GetEquip().packageList; }
int CountInBag(int itemId) { return DataMgr::GetInstance()->GetEquip().CountItemNumById(itemId); }
