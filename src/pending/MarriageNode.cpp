/*
 * Ignores the face number, so the node's look doesn't change.
 */
#include "gameUI/social/marriage/MarriageNode.h"
#include "engine/Pending.h"

PENDING void MarriageNode::updateFace(int) {}
