/*
 * Reports no path for any coordinates, whatever Init or SetCanWalk was given.
 */
#include "world/CAStar.h"
#include "engine/Pending.h"

PENDING bool CAStar::FindPath(int, int, int, int) { return false; }
PENDING void CAStar::Init(int, int, int, float) {}
PENDING void CAStar::SetCanWalk(bool, int, int) {}
