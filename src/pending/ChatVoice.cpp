#include "gameUI/social/ChatVoice.h"
#include "engine/Pending.h"

PENDING void ChatVoice::SetParentTarget(engine::Node*) {}
