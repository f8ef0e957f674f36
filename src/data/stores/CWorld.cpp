/*
 * Starts with 101 settings, numbers 0 to 100: 36 to 39 are 50, the others 0.
 */
#include "data/stores/CWorld.h"
#include "data/stores/DataMgr.h"
#include <algorithm>

CWorld& WorldStore() { return DataMgr::GetInstance()->GetWorld(); }

CWorld::CWorld() : settings(101) { std::fill(settings.begin() + 36, settings.begin() + 40, 50); }
