#include "pending/PendingReplies.h"

static const Replies kDungeon = PendingReplies<Msg::kDungeon, Msg::kTower>();
