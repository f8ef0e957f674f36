/*
 * Pairs the flowers message with a handler that leaves its body unread.
 */
#include "pending/PendingReplies.h"

static const Replies kGuild = PendingReplies<Msg::kFlowers>();
