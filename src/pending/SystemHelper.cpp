/*
 * Leaves the text unchanged and returns false for any input.
 */
#include "shell/SystemHelper.h"
#include "engine/Pending.h"

PENDING bool SystemHelper::FilterLimitedMsg(std::string&, bool) { return false; }
