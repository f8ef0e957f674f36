/*
 * Discards both numbers: nothing is sent or stored here.
 */
#include "gameUI/hero/character/HeroYaoLing.h"
#include "engine/Pending.h"

PENDING void HeroYaoLing::uploadYaoLingInfo(int, int) {}
