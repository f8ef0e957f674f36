/*
 * Yields a null layer, and neither the guess type nor the award mode is remembered.
 */
#include "gameUI/activity/games/FingerGuessLayer.h"
#include "engine/Pending.h"

PENDING FingerGuessLayer* FingerGuessLayer::create() { return nullptr; }
PENDING void FingerGuessLayer::SetSpaicialGuessType() {}
PENDING void FingerGuessLayer::SetNoAwardMode(bool) {}
