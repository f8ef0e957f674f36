#pragma once
#include "data/records/Item.h"
#include "data/stores/TakenItems.h"
#include <map>
#include <vector>

// The player's items, except what the hero wears.
class CEquip { // tolua_export
public:
	std::vector<PItem> packageList; // the bag by slot
	int awaitedDetails = 0; // items of the bag whose values haven't come yet
	TakenItems taken; // by requests that haven't been answered
	std::vector<PItem> jiaYuanLists[3]; // of the home: 0 seeds, 2 furniture
	std::vector<std::vector<PItem>> FurnitureLists; // by position of a room
	std::vector<PItem> ShopItemList; // of the open NPC shop
	std::vector<PItem> GotEquipList = std::vector<PItem>(10); // by position: better pieces to suggest
	std::vector<FootItem> FootItemList;

	int GetPacSize() const; // tolua_export
	bool IsPackFull() const; // tolua_export
	int CountItemNumById(int id) const; // tolua_export
	// Slot by id for all ids from low to high; the last slot of an id wins.
	void FindPackageItemById(int low, int high, std::map<int, int>& slots) const; // tolua_export
	// Its first slot, or -1.
	int FindPackageItemById(int id) const; // tolua_export

	std::vector<PItem>& GetPackageJiaYuanList(int type); // tolua_export
	int GetPacJiaYuanSize(int type) const; // tolua_export
	int CountJiaYuanItemNumById(int id, int type) const; // tolua_export
	std::vector<PItem>& GetJiaYuanListByTy(int type); // the bag for another type
	void GetJiaYuanZZItemById(std::map<int, int>& slots) const { slots.clear(); }

	std::vector<PItem>* GetJiajuListByPos(int pos); // null outside the lists
	std::vector<PItem>* GetFurnListByTypeLua(int pos) { return GetJiajuListByPos(pos); }
	int getFurnPosById(int id) const;
	void SortRoonFurniture();

	void UpdateGotEquip(int pos, const PItem& item); // tolua_export
	void ResetGotEquip(); // tolua_export
	void CheckEquipPush(const PItem& item, int profession, int level); // tolua_export
	// One that beats what the hero wears; null when none does.
	const PItem* FindBetterEquip() const;

	void EquipFootId(int id, bool equip);

	std::vector<PItem>& GetPackageList() { return packageList; } // tolua_export
}; // tolua_export

CEquip& ItemStore();
// The player's bag: what most code wants of the whole store.
std::vector<PItem>& MyBag(); // by slot
int CountInBag(int itemId); // in all its stacks
