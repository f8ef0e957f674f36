#pragma once
#include "engine/Singleton.h"
#include "engine/Types.h"
#include <string>

class ItemInfoDialog;
struct CItem;
struct PItem;
namespace engine {
class Node;
}

// The rules about items that many windows share.
class ItemMgr : public Singleton<ItemMgr> { // tolua_export
public:
	static ItemMgr* GetInstance() { return Singleton::GetInstance(); } // tolua_export
	static void FreeInstance() { Singleton::FreeInstance(); } // tolua_export

	// ---- Configuration
	CItem* getItem(int id) const; // null for an unknown id, whose definition is then asked from the server, once // tolua_export
	int findItem(int id) const; // its place in the table or -1; asks nobody // tolua_export
	std::string GetItemPicFileName(int id) const; // tolua_export
	static std::string PictureFile(int picture); // of a CItem::m_pic, or of a currency
	// Describes the item in a dialog on the parent; the point is one of the design. Null for an unknown id.
	ItemInfoDialog* ShowItemInfoLayer(int id, PItem& item, engine::Point point, engine::Node* parent, int priority, int z) const; // tolua_export

	// ---- What an item is worth
	int CalcFTP(const PItem& item) const; // fight power // tolua_export
	// What strengthening has added to an attribute line (1 to 3) of a kind of gear.
	static int GetQiangHuaVal(int level, int line, int kind); // tolua_export

	// ---- What can be done with it
	static constexpr int kMostInStack = 200;
	bool IsItemCanPile(const PItem& item, const PItem& stack) const; // it can join that stack // tolua_export
	bool IsItemCanPile(int id) const; // tolua_export
	bool CanUse(const PItem& item) const; // tolua_export
	bool CanDiscard(const PItem& item) const; // tolua_export
	bool isNeedShowInputNumDialog(int id) const; // else it is used one at a time
	bool IsBattleBloodItem(int id) const; // tolua_export
	bool IsWeapon(int id) const; // tolua_export
	bool IsGreenItem(int) const { return false; } // tolua_export
	bool IsCanTradeItem(const PItem&) const { return false; } // tolua_export
	engine::Color DecideItemClassColor(int itemClass) const; // tolua_export

	// ---- Several of some items make one of another
	bool IsCompoundItem(const PItem& item) const; // tolua_export
	int GetCompoundItemNum(int id) const; // how many; 0 // tolua_export
	int GetCompoundItemTargetId(const PItem& item) const; // tolua_export

	// ---- The bag
	void NewResetBagItem() const; // the server tidies it up // tolua_export
	void ResetBagItem() const; // here, with a request for each move // tolua_export
	void sortItemList() const; // here alone: by the life that they give
	bool isNeedSwapItem(const PItem& earlier, const PItem& later) const;
}; // tolua_export
