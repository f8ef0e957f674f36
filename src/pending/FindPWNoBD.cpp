/*
 * Returns null from create, so callers must check before switching to it.
 */
#include "boot/FindPWNoBD.h"
#include "engine/Pending.h"

PENDING FindPWNoBD* FindPWNoBD::create() { return nullptr; }
