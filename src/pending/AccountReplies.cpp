/*
 * Builds one file-local constant by instantiating PendingReplies with plain message numbers.
 */
#include "pending/PendingReplies.h"

static const Replies kAccount = PendingReplies<1, 2, 3, 4, 47, 102, 206, 233, 308, 312, 330, 400, 501, 502, 503, 505, 506, 508, 600>();
