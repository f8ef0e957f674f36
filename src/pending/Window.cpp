/*
 * There is no in-game node to be had: the answer is null.
 */
#include "control/Window.h"
#include "engine/Pending.h"

PENDING engine::Node* InGameLayer() { return nullptr; }
