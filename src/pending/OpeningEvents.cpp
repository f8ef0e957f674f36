/*
 * Drops the event and leaves its stream where it stood.
 */
#include "net/OpeningEvents.h"
#include "engine/Pending.h"

PENDING void ToOpeningWindow(int, qov_Stream&) {}
