/*
 * Gives no item window: create returns null, and item or buff data goes unread.
 */
#include "gameUI/hero/bag/ItemInfoDialog.h"
#include "engine/Pending.h"

PENDING ItemInfoDialog* ItemInfoDialog::create() { return nullptr; }
PENDING void ItemInfoDialog::reLoadData(const PItem&, int, int, int, int) {}
PENDING void ItemInfoDialog::LoadBuff(int) {}
