/*
 * Covers the manor and home messages with one logging handler each.
 */
#include "pending/PendingReplies.h"

static const Replies kManor = PendingReplies<Msg::kManor, Msg::kHome>();
