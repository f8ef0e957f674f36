/*
 * Returns null from create, so there is no screen to show.
 */
#include "boot/FindPasswordAcc.h"
#include "engine/Pending.h"

PENDING FindPasswordAcc* FindPasswordAcc::create() { return nullptr; }
