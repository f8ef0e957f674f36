/*
 * Instantiates PendingReplies for the daily boss message as a file-local constant.
 */
#include "pending/PendingReplies.h"

static const Replies kEscort = PendingReplies<Msg::kDailyBoss>();
