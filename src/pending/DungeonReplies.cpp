#include "pending/PendingReplies.h"

static const Replies kDungeon = PendingReplies<Msg::kXiuXian, Msg::kDungeon, Msg::kTower, Msg::kTrial>();
