/*
 * Instantiates PendingReplies for the daily refresh message and keeps the result file-local.
 */
#include "pending/PendingReplies.h"

static const Replies kActivity = PendingReplies<Msg::kRefreshDaily>();
