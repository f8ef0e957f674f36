#include "gameUI/social/MarriageNode.h"
#include "engine/Pending.h"

PENDING void MarriageNode::updateFace(int) {}
