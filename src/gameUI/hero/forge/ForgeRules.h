#pragma once
#include "data/Rules.h"
#include "data/records/Item.h"
#include "engine/Types.h"
#include <cstdint>
#include <vector>

namespace Opr {
// The piece that the forge names by its kind (Forge::kWorn, Forge::kInBag) and position. Null where there is no such slot.
PItem* GetPItem(int kind, int pos);
}

// The rules of forging, without any node.
namespace Forge {

enum {
	kWorn = 1,
	kInBag = 2
};
constexpr int kHighestLevel = 20; // of strengthening
constexpr int kLines = 4; // holes of a piece; also its re-rolled lines

PItem* ItemAt(const DZ_ItemInfo& place); // null also for an empty slot

// ---- The list of pieces

enum class ListKind {
	kNone = -1,
	kToStrengthen = 1,
	kToUpgrade = 3,
	kAll = 4,
	kAllUnchosen = 5 // begins without a chosen row
};
std::vector<DZ_ItemInfo> ListPieces(ListKind kind); // in the order that they are shown in

// ---- Materials

// So many of a stack in the bag. The bag may change while a page remembers it.
struct Stack {
	int pos = -1;
	int id = 0;
	int count = 0;

	static Stack At(int pos, int count); // of what lies there now
	int Stock() const; // what the slot holds of this item now
	bool IsThere() const { return count > 0 && Stock() >= count; }
	DZ_SelItemInfo Selection() const; // for a request; nothing unless it is there
};

enum class Materials {
	kRefiningStones = 1,
	kLuckyCharms = 2, // make strengthening likelier
	kRerollStones = 3
};
std::vector<Stack> StacksOf(Materials materials); // whole and in the bag's order, locked ones too

constexpr int kNoStack = 255;
int GetPackageItemById(int id, bool bound); // the position of an unlocked stack; one that is bound as asked comes first

// ---- What strengthening and upgrading raise

struct Attribute {
	int text;
	int line; // for ItemMgr::GetQiangHuaVal
	int PItem::*value;
	int CItem::*base;

	int BaseOf(const CItem* item) const { return item ? item->*base : 0; }
};
struct Gear {
	int first, last; // item types
	const Attribute* main;
	const Attribute* second = nullptr;
	bool standsLower = false; // its one line stands between the places of two
};
const Gear* GearOf(int type); // null

PItem Strengthened(PItem item, int level); // as it would be
PItem NextTier(PItem item, CItem* next);

struct Recipe {
	int material = 0; // 0: this piece has no recipe
	int count = 0;
	int coins = 0;
};
Recipe RecipeOf(int id); // of the tier that is left

// ---- Refining and re-rolling

int LineQuality(int value, int fullValue); // from 0 to 14
int LineQuality(const ItemAttr& line);
engine::Color QualityColor(int quality);
const char* AttributeName(int type);
int64_t RefiningCost(int stoneId, int count);

}
