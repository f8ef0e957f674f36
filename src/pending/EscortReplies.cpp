#include "pending/PendingReplies.h"

static const Replies kEscort = PendingReplies<Msg::kDailyBoss, Msg::kEscort, Msg::kCrossServerBoss>();
