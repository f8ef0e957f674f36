#include "data/ItemMgr.h"
#include "engine/Pending.h"

PENDING CItem* ItemMgr::getItem(int) { return nullptr; }
