/*
 * Yields a null screen, and the numbers and texts passed are not kept.
 */
#include "boot/FindPasswordReset.h"
#include "engine/Pending.h"

PENDING FindPasswordReset* FindPasswordReset::create() { return nullptr; }
PENDING void FindPasswordReset::loadData(int, int, const std::string&, const std::string&) {}
