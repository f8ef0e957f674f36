/*
 * Yields a null page, and the score list is dropped without being read.
 */
#include "gameUI/social/guild/BangPaiBattleScorePage.h"
#include "engine/Pending.h"

PENDING BangPaiBattleScorePage* BangPaiBattleScorePage::create() { return nullptr; }
PENDING void BangPaiBattleScorePage::loadbpBattleScoreList(const FactionBattleScoreInfo&) {}
