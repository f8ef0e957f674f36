#include "pending/PendingReplies.h"

static const Replies kDungeon = PendingReplies<Msg::kDungeon, Msg::kTower>();
static const Replies kDungeon = PendingReplies<Msg::kXiuXian, Msg::kTrial>();
