#pragma once
#include "engine/Callback.h"
#include "engine/Types.h"
#include <optional>

class ObjGridScrollView;
struct PItem;
namespace engine {
class Node;
}

// What the bag's pages and the item popup share.

// The grid of items or footprints, on the left of a page. The page gives it its priority.
ObjGridScrollView* AddItemGrid(engine::Node* page, const engine::Callback<int>& selected);
engine::Node* MakeItemFrame(); // a cell's content: what it shows stands in it
void SetGridCell(ObjGridScrollView* grid, int index, engine::Node* frame); // of a cell that is there, or of the next one
engine::Node* GridFrame(const ObjGridScrollView* grid, int index); // null without such a cell

// The kinds of items that are described each in its own way.
enum class ItemSort {
	kWeapon,
	kArmour,
	kJewel,
	kMountGear,
	kMaterial,
	kBlankStone, // can be engraved
	kOther
};
ItemSort SortOf(const PItem& item);
inline bool IsGear(ItemSort sort) { return sort <= ItemSort::kMountGear; }
std::optional<engine::Color> EngravingColor(const PItem& item); // of an engraved stone: for weapons, or for armour

// What the item that founds a guild does. False, with a tip, for a member of one.
bool FoundGuildByItem();
