#include "data/stores/CWorld.h"
#include <algorithm>

CWorld::CWorld() : settings(101) { std::fill(settings.begin() + 36, settings.begin() + 40, 50); }
