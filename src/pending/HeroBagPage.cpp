/*
 * Offers a bag page that is never built: create returns null, and the item list passed in is not
 * read.
 */
#include "gameUI/hero/bag/HeroBagPage.h"
#include "engine/Pending.h"

PENDING HeroBagPage* HeroBagPage::create() { return nullptr; }
PENDING void HeroBagPage::ReLoadData(const std::vector<PItem>&) {}
PENDING void HeroBagPage::ShowMyMoney() {}
PENDING void HeroBagPage::ShowOpenedSlots() {}
