/*
 * Shows no tip for either overload, by number or text.
 */
#include "control/Page.h"
#include "engine/Pending.h"

PENDING void Tip(int) {}
PENDING void Tip(const std::string&) {}
