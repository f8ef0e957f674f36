/*
 * Returns null instead of a number control, whatever number is passed.
 */
#include "control/ImageNumConsole.h"
#include "engine/Pending.h"

PENDING ImageNumConsole* ImageNumConsole::createWithNumber(int, int, float) { return nullptr; }
