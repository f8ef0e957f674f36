#include "engine/Action.h"
#include "engine/Pending.h"

// The real one stands beside the Progress node, whose percentage it moves.
PENDING engine::Action* engine::action::progress(float time, float, float) { return delay(time); }
