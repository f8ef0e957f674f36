/*
 * Returns a null page and ignores which radio button was chosen.
 */
#include "gameUI/social/team/QuickTeamPage.h"
#include "engine/Pending.h"

PENDING QuickTeamPage* QuickTeamPage::create() { return nullptr; }
PENDING void QuickTeamPage::RadioCallBack(int) {}
