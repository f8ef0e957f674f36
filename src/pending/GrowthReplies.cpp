/*
 * Gives both growth messages a handler that logs the id only.
 */
#include "pending/PendingReplies.h"

static const Replies kGrowth = PendingReplies<Msg::kWings, Msg::kMount>();
