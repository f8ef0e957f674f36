/*
 * Looks nothing up: any item id gives null, and no id counts as a weapon.
 */
#include "data/ItemMgr.h"
#include "engine/Pending.h"

PENDING CItem* ItemMgr::getItem(int) { return nullptr; }
// The item comes by non-const reference but stays unchanged, and no window is attached to the
// node.
PENDING ItemInfoDialog* ItemMgr::ShowItemInfoLayer(int, PItem&, engine::Point, engine::Node*, int, int) { return nullptr; }
PENDING bool ItemMgr::IsWeapon(int) const { return false; }
