/*
 * Yields a null layer; round limits are not stored, so updatePetSweep has nothing to compare with.
 */
#include "gameUI/battle/dungeon/CopySweepLayer.h"
#include "engine/Pending.h"

PENDING CopySweepLayer* CopySweepLayer::create() { return nullptr; }
PENDING void CopySweepLayer::ReLoadPetCopyInfo(const std::vector<std::string>&) {}
PENDING void CopySweepLayer::SetMaxRound(int, int) {}
PENDING void CopySweepLayer::updatePetSweep(int) {}
