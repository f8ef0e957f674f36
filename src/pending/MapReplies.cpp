/*
 * Lists raw ids; message 107, for example, logs 107.
 */
#include "pending/PendingReplies.h"

static const Replies kMap = PendingReplies<5, 6, 9, 11, 12, 34, 36, 59, 60, 61, 107, 183, 184, 326>();
