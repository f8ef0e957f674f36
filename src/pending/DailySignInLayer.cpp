/*
 * Returns null from create; the sign-in layer cannot be added unchecked.
 */
#include "gameUI/activity/games/DailySignInLayer.h"
#include "engine/Pending.h"

PENDING DailySignInLayer* DailySignInLayer::create() { return nullptr; }
