/*
 * Shows no arena screen: the server's answer stays unread, and score and time are discarded.
 */
#include "gameUI/activity/arena/LeiTaiLayer.h"
#include "engine/Pending.h"

PENDING LeiTaiLayer* LeiTaiLayer::create() { return nullptr; }
PENDING void LeiTaiLayer::SERVERINFOBACK(qov_Stream&) {}
PENDING void LeiTaiLayer::setJiFen(int) {}
PENDING void LeiTaiLayer::setTime(int) {}
