/*
 * Yields a null page, and the battle list passed in is not kept.
 */
#include "gameUI/social/guild/BangPaiBattlePage.h"
#include "engine/Pending.h"

PENDING BangPaiBattlePage* BangPaiBattlePage::create() { return nullptr; }
PENDING void BangPaiBattlePage::loadbpBattleList(const FactionBattleInfo&) {}
