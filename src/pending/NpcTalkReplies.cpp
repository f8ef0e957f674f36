/*
 * Logs messages 13, 14 and 208 without reading their bodies.
 */
#include "pending/PendingReplies.h"

static const Replies kNpcTalk = PendingReplies<13, 14, 208>();
