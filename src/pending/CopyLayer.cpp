/*
 * Yields a null layer; SelectWhenListed remembers no choice for a later LoadMineList.
 */
#include "gameUI/battle/dungeon/CopyLayer.h"
#include "engine/Pending.h"

PENDING CopyLayer* CopyLayer::create() { return nullptr; }
PENDING void CopyLayer::LoadMineList(const std::vector<MineInfo>&, int) {}
PENDING void CopyLayer::SelectWhenListed(int) {}
PENDING void CopyLayer::SetCopyLayerType(int) {}
